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

    // The released schemas, each with a hash of the fields of its messages. Other programs depend on these fields and on the constructors
    // that contain all fields of a message.
    private static readonly string[] Released =
    [
        "admin 02540E08", "analytics 01A0CB7F", "arena C7CE58AA", "avanpost 98233FA0", "battle_analyzer 4E541D39", "battle ADDE4C83",
        "common 1351856E", "daily_quest 33F9F524", "decimal 666A5881", "downtown E4C7544A", "expedition BCB2312B", "hero 78F427A5",
        "hospital 4EC622B6", "manor 02AF8360", "map ED272644", "nested A54B5F6B", "promocode 77D1EFC7", "quests CAB6F1C7",
        "reward F7CC264C", "services FE4FDF1D", "shop 2CCCF65C", "tactics 731D16F4", "tavern A48C4C68", "timer BABEF95F",
        "timers B6CB238A", "trial_store F294DA0F", "tutorial BA3D73D0", "warehouse 78DB656D", "workshop E5965432",
    ];

    [Fact]
    public void Every_game_message_has_a_unique_name()
    {
        string[] payloadNames = [.. GameMessages.Select(type => $"{type.File.Package}/{type.Name}")];

        Assert.Contains("Msg/PlayerInitData", payloadNames);
        Assert.All(payloadNames, name => Assert.StartsWith("Msg/", name));
        Assert.Distinct(payloadNames);
    }

    [Fact]
    public void Released_schemas_do_not_change() => SaveFormatTests.AssertNone(
        from schema in GameMessages.Select(type => type.File).Distinct()
        let name = Path.GetFileNameWithoutExtension(schema.Name)
        let line = $"{name} {Fingerprint.Of(schema)}"
        where !Released.Contains(line)
        select Released.Any(known => known.StartsWith($"{name} "))
            ? $"{schema.Name} has changed. Move new fields to a new schema. If this is not possible, change the line to \"{line}\""
            : $"{schema.Name} is new. Add \"{line}\" to {nameof(Released)}");

    [Fact]
    public void Every_message_is_unchanged_after_serializing_and_parsing() =>
        Assert.All(GameMessages, type =>
        {
            IMessage sent = new RecordFiller().Fill(type);
            Assert.Equal(sent, type.Parser.WithDiscardUnknownFields(true).ParseFrom(sent.ToByteArray()));
        });

    [Fact]
    public void Every_message_has_a_constructor_with_its_fields_in_declaration_order() =>
        Assert.All(GameMessages, type =>
        {
            IMessage expected = new RecordFiller().Fill(type);
            Assert.Equal(expected, Rebuild(expected, type.Fields.InDeclarationOrder()));
        });

    [Fact]
    public void Every_constructor_is_listed_in_the_public_API()
    {
        string listed = File.ReadAllText("PublicAPI.Shipped.txt");
        SaveFormatTests.AssertNone(
            from message in GameMessages
            let own = message.ClrType.GetConstructors().Length - 2 // without the default and the copy constructor
            where own > Regex.Count(listed, $@"\.{message.Name}\(")
            select $"{message.Name}: run proto/msg/list-constructors.sh");
    }

    [Theory]
    [InlineData(nameof(BattleWin), nameof(BattleWin.LeavesLoot))]
    [InlineData(nameof(QuestsResponse), nameof(QuestsResponse.Finished))]
    public void New_fields_do_not_remove_the_old_constructors_of_a_message(string message, string newField)
    {
        MessageDescriptor type = GameMessages.Single(type => type.Name == message);
        IMessage expected = new RecordFiller().Fill(type);
        type.FindFieldByName(newField).Accessor.Clear(expected);

        Assert.Equal(expected, Rebuild(expected, type.Fields.InDeclarationOrder().Where(field => field.Name != newField)));
    }

    [Fact]
    public void Message_constructors_accept_null_for_all_fields_except_texts()
    {
        Assert.Empty(new RewardResponse(null, null, null, null, null).ToByteArray());
        Assert.Equal("value", Assert.Throws<ArgumentNullException>(() => new AffixItem("sharp", null!)).ParamName);
    }

    [Fact]
    public void A_message_constructor_copies_lists_but_not_the_messages_in_them()
    {
        List<PriceUnitMessage> units = [new PriceUnitMessage(0.99m)];
        var discount = new DiscountMessage(0.25f);

        var price = new PriceMessage(units, discount);
        units.Add(new PriceUnitMessage());

        Assert.Same(units[0], Assert.Single(price.PriceUnits));
        Assert.Same(discount, price.Discount);
    }

    [Fact]
    public void Unknown_message_fields_from_a_newer_program_are_preserved()
    {
        byte[] withField17 = Convert.FromHexString("1007" + "88012A");

        Item item = Item.Parser.ParseFrom(withField17);

        Assert.Equal(7ul, item.Id);
        Assert.Equal(withField17, item.Clone().ToByteArray());
    }

    [Theory]
    [InlineData("10")]                       // a tag without a value
    [InlineData("10072A056162")]             // a truncated text
    [InlineData("1007620308")]               // a truncated nested message
    [InlineData("10FFFFFFFFFFFFFFFFFFFF01")] // a number with too many bytes
    [InlineData("10070001")]                 // field number 0
    public void Damaged_messages_are_rejected(string hex) =>
        Assert.Throws<InvalidProtocolBufferException>(() => Item.Parser.ParseFrom(Convert.FromHexString(hex)));

    // These messages are stored as JSON, so their field names are part of the format.
    [Fact]
    public void The_JSON_names_of_stored_messages_do_not_change()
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
    public void An_access_token_is_serialized_but_not_contained_in_the_printed_text_of_the_message()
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
