using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Cinderlot.Proto.Tests.Save;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Cinderlot.Proto.Tests.Messages;

public class WireFormatTests
{
    private static readonly MessageDescriptor[] GameMessages =
    [
        .. from type in typeof(Brassfold.Cinderlot.Lib.AssemblyProvider).Assembly.GetTypes()
           where type.IsAssignableTo(typeof(IMessage)) && type.Namespace != nameof(Data)
           select ((IMessage)Activator.CreateInstance(type)!).Descriptor,
    ];

    // Peers speak these messages, and callers build them field by field.
    private static readonly string[] Released =
    [
        "admin 02540E08", "analytics 01A0CB7F", "arena C7CE58AA", "avanpost 98233FA0", "battle_analyzer 4E541D39", "battle ADDE4C83",
        "common 1351856E", "daily_quest 33F9F524", "decimal 666A5881", "downtown E4C7544A", "expedition BCB2312B", "hero 78F427A5",
        "hospital 4EC622B6", "manor 02AF8360", "map ED272644", "nested A54B5F6B", "promocode 77D1EFC7", "quests CAB6F1C7",
        "reward F7CC264C", "services FE4FDF1D", "shop 2CCCF65C", "tactics 731D16F4", "tavern A48C4C68", "timer BABEF95F",
        "timers B6CB238A", "trial_store F294DA0F", "tutorial BA3D73D0", "warehouse 78DB656D", "workshop E5965432",
    ];

    [Fact]
    public void The_marker_leads_to_the_messages_and_each_has_a_payload_name_in_the_game_package()
    {
        string[] payloadNames = [.. GameMessages.Select(type => $"{type.File.Package}/{type.Name}")];

        Assert.Contains("Msg/PlayerInitData", payloadNames);
        Assert.All(payloadNames, name => Assert.StartsWith("Msg/", name));
        Assert.Distinct(payloadNames);
    }

    [Fact]
    public void A_released_schema_keeps_its_messages() => SaveFormatTests.AssertNone(
        from schema in GameMessages.Select(type => type.File).Distinct()
        let name = Path.GetFileNameWithoutExtension(schema.Name)
        let line = $"{name} {Fingerprint.Of(schema)}"
        where !Released.Contains(line)
        select Released.Any(known => known.StartsWith($"{name} "))
            ? $"{schema.Name}: put what is new into a schema of its own. Where that cannot be, renew the line to \"{line}\""
            : $"{schema.Name} is new: add \"{line}\" to {nameof(Released)}");

    [Fact]
    public void Every_message_survives_the_round_trip() =>
        Assert.All(GameMessages, type =>
        {
            IMessage sent = new RecordFiller().Fill(type);
            Assert.Equal(sent, type.Parser.WithDiscardUnknownFields(true).ParseFrom(sent.ToByteArray()));
        });

    [Fact]
    public void Every_message_can_be_built_from_its_fields_in_declaration_order() =>
        Assert.All(GameMessages, type =>
        {
            IMessage expected = new RecordFiller().Fill(type);
            Assert.Equal(expected, Rebuild(expected, type.Fields.InDeclarationOrder()));
        });

    [Fact]
    public void Every_constructor_is_listed_so_that_the_build_misses_it()
    {
        string listed = File.ReadAllText("PublicAPI.Shipped.txt");
        SaveFormatTests.AssertNone(
            from message in GameMessages
            let own = message.ClrType.GetConstructors().Length - 2 // beside the empty message and the copy
            where own > Regex.Count(listed, $@"\.{message.Name}\(")
            select $"{message.Name}: run proto/msg/list-constructors.sh");
    }

    [Theory]
    [InlineData(nameof(BattleWin), nameof(BattleWin.LeavesLoot))]
    [InlineData(nameof(QuestsResponse), nameof(QuestsResponse.Finished))]
    public void A_message_that_has_grown_is_still_built_as_before(string message, string newField)
    {
        MessageDescriptor type = GameMessages.Single(type => type.Name == message);
        IMessage expected = new RecordFiller().Fill(type);
        type.FindFieldByName(newField).Accessor.Clear(expected);

        Assert.Equal(expected, Rebuild(expected, type.Fields.InDeclarationOrder().Where(field => field.Name != newField)));
    }

    [Fact]
    public void The_fieldwise_constructor_takes_null_for_anything_but_a_text()
    {
        Assert.Empty(new RewardResponse(null, null, null, null, null).ToByteArray());
        Assert.Equal("value", Assert.Throws<ArgumentNullException>(() => new AffixItem("sharp", null!)).ParamName);
    }

    [Fact]
    public void The_fieldwise_constructor_shares_messages_but_not_the_list_they_came_in()
    {
        List<PriceUnitMessage> units = [new PriceUnitMessage(0.99m)];
        var discount = new DiscountMessage(0.25f);

        var price = new PriceMessage(units, discount);
        units.Add(new PriceUnitMessage());

        Assert.Same(units[0], Assert.Single(price.PriceUnits));
        Assert.Same(discount, price.Discount);
    }

    [Fact]
    public void A_field_from_a_newer_peer_is_passed_on_unchanged()
    {
        byte[] withField17 = Convert.FromHexString("1007" + "88012A");

        Item item = Item.Parser.ParseFrom(withField17);

        Assert.Equal(7ul, item.Id);
        Assert.Equal(withField17, item.Clone().ToByteArray());
    }

    [Theory]
    [InlineData("10")]                       // a tag without its value
    [InlineData("10072A056162")]             // a text cut short
    [InlineData("1007620308")]               // a nested message cut short
    [InlineData("10FFFFFFFFFFFFFFFFFFFF01")] // a number that does not end
    [InlineData("10070001")]                 // field number 0
    public void Damaged_bytes_give_an_error_and_no_message(string hex) =>
        Assert.Throws<InvalidProtocolBufferException>(() => Item.Parser.ParseFrom(Convert.FromHexString(hex)));

    // These are kept as JSON, so their member names are a stored format.
    [Fact]
    public void Stored_records_keep_their_json_names()
    {
        Assert.Equal(
            """{ "entities": [ { "key": "bar", "counter": 2, "type": 1 } ] }""",
            JsonFormatter.Default.Format(new NewNotifications([new NewNotificationEntity("bar", 2, 1)])));
        Assert.Equal(
            """{ "HeroesTactics": [ { "ClassKey": "medic", "Id": 3 } ] }""",
            JsonFormatter.Default.Format(new TacticsMessage([new HeroTacticMessage("medic", "", 3, null)])));
        Assert.Equal(
            """{ "TargetNodeID": 4, "LocalID": 9 }""",
            JsonFormatter.Default.Format(new Data.Transition { TargetNodeID = 4, LocalID = 9 }));
    }

    [Fact]
    public void An_access_token_travels_but_is_not_printed()
    {
        var request = new BindServiceRequest(serviceType: 1, "someone", "hunter2", isOverwrite: false);

        Assert.Equal("""{ "ServiceType": 1, "UserID": "someone" }""", request.ToString());
        Assert.Equal("hunter2", BindServiceRequest.Parser.ParseFrom(request.ToByteArray()).UserAccessToken);
    }

    private static object? Rebuild(IMessage message, IEnumerable<FieldDescriptor> fields)
    {
        object[] values = [.. fields.Select(field => field.Accessor.GetValue(message))];
        return message.GetType().GetConstructor([.. values.Select(value => value.GetType())])?.Invoke(values);
    }
}
