using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Shared;
using Google.Protobuf;

namespace Cinderlot.Proto.Tests.Messages;

/// <summary>
/// Tests messages that have several constructors for different types, for example of items, prices and offers. Clients rely on the number
/// of the type and on the field in which they find each value.
/// </summary>
public class MessageKindTests
{
    private static readonly Stat[] Stats = [new() { Type = 4 }];
    private static readonly OfferContent[] Goods = [new() { Rarity = 2 }];

    public static TheoryData<IMessage, string> Items => new()
    {
        { new Item(1, 2, 3f, "k", 4, 5f, "Cloth"), "Id 1, Rarity 2, Weight 3, Key k, Count 4, TypeString Cloth, BlacksmithExp 5" },
        { new Item(1, 2, 3f, "k", 4, 5, new ModBonuses()), "Type 1, Id 1, Rarity 2, Weight 3, Key k, Count 4, Slot 5, Bonuses { }" },
        {
            new Item(1, 2, 3f, "k", 4, "rifle", true, "p", "g", Stats, isLocked: false, isReliquary: true, [new AffixItem()]),
            "Type 2, Id 1, Rarity 2, Weight 3, Key k, TypeString rifle, Slot 4, IsUnique true, PerkKey p, Stats [ { Type 4 } ], "
            + "Affixes [ { } ], GraphicsKey g, IsReliquary true"
        },
        { new Item(1, 2, "g", 5, 3f, "k", 4), "Type 3, Id 1, Rarity 2, Weight 3, Key k, Count 4, GraphicsKey g, Category 5" },
        { new Item(1, 2, 3f, "k", 4, "g", "a"), "Type 4, Id 1, Rarity 2, Weight 3, Key k, Count 4, GraphicsKey g, AnimationKey a" },
        {
            new Item(1, 2, 3f, "k", stats: null, "g", 4, 5, ["p"], 6, talismanShowingBonuses: null, isLocked: true, 7),
            "Type 5, Id 1, Rarity 2, Weight 3, Key k, IsLocked true, GraphicsKey g, Level 4, Points 5, Perks [ p ], MaxLevel 6, Category 7"
        },
        { new Item(1, 2, "g", 3f, "k", 4), "Type 6, Id 1, Rarity 2, Weight 3, Key k, Count 4, GraphicsKey g" },
        {
            new Item(1, 3f, "k", 4, 2, "r", new ReceptProduct(), 5),
            "Type 7, Id 1, Rarity 2, Weight 3, Key k, Count 4, ReceiptKey r, ReceptProduct { }, ModAmount 5"
        },
        {
            new Item(1, 2, "g", "red", 3, "k", 4, Stats),
            "Type 8, Id 1, Rarity 2, Weight 3, Key k, Count 4, TypeString red, Stats [ { Type 4 } ], GraphicsKey g"
        },
    };

    public static TheoryData<IMessage, string> Prices => new()
    {
        { new PriceUnitMessage(PriceUnitEnum.CurrencyPriceUnitMessage, 5, 3), "Amount 5, CurrencyType 3" },
        { new PriceUnitMessage(PriceUnitEnum.ResourcePriceUnitMessage, 5, 3), "Type 1, Amount 5, ResourceType 3" },
        { new PriceUnitMessage(5, "k", 4, 3), "Type 2, Amount 5, ItemKey k, Rarity 3, ModType 4" },
        { new PriceUnitMessage(PriceUnitEnum.ChestItemPriceUnitMessage, 5, "k", 3), "Type 4, Amount 5, ItemKey k, Rarity 3" },
        { new PriceUnitMessage(6, RarityEnum.Epic, "k", "g"), "Type 5, Amount 6, ItemKey k, Rarity 3, GraphicsKey g" },
        { new PriceUnitMessage(5m), "Type 6, DefaultPrice { bits [ 5, 0, 0, 0 ] }" },
        {
            new PriceUnitMessage(5, "k", RarityEnum.Rare, "g", DrawingEnum.EquipmentDrawing),
            "Type 7, Amount 5, ItemKey k, Rarity 2, GraphicsKey g, DrawingType 3"
        },
    };

    public static TheoryData<IMessage, string> Offers => new()
    {
        {
            new Offer(7, "k", Goods, new PriceMessage(), 3, true, [new OfferRequirement()]),
            "Id 7, Key k, Content [ { Rarity 2 } ], Price { }, Quantity 3, IsRepurchasable true, Requirements [ { } ]"
        },
        { new Offer(7, "k", isDouble: true, [], null), "Type 1, Id 7, Key k, WasShown true" },
        {
            new Offer(7, "k", [], null, 3, "m", "l", new OfferGroup(), -4, 5, isActive: true, wasShown: false, dailyOffer: true, 6),
            "Type 2, Id 7, Key k, Priority 3, MidArtKey m, LargeArtKey l, ActivatingDelayMilliseconds -4, IsActive true, "
            + "DurationMilliseconds 5, Group { }, DailyOffer true, DailyOfferIndex 6"
        },
        { new OfferContent(new Item(), 3), "Item { }, Rarity 3" },
        { new OfferContent(OfferContentEnum.ResourceOfferContent, 2, 9f, 3), "Type 1, ResourceType 2, Amount 9, Rarity 3" },
        { new OfferContent("s", 3), "Type 2, Rarity 3, ServiceKey s" },
        { new OfferContent(new Drawing(), 2, new StatsIntervalsResponse()), "Type 3, Rarity 2, Drawing { }, StatIntervals { }" },
        { new OfferContent(500, "g"), "Type 4, Amount 500, GraphicsKey g" },
        { new OfferContent(OfferContentEnum.CurrencyOfferContent, 2, 9f, 3), "Type 5, Amount 9, Rarity 3, CurrencyType 2" },
        {
            new OfferContent("k", 1m, 2m, 3, "c", "a", CharacterRoleEnum.Healer, [new StatMessage()]),
            "Type 6, Rarity 3, CharacterKey k, PowerMin { bits [ 1, 0, 0, 0 ] }, PowerMax { bits [ 2, 0, 0, 0 ] }, ClassKey c, "
            + "AppearanceKey a, Role 4, Stats [ { } ]"
        },
        { new OfferContent(OfferContentEnum.EquipmentItemOfferContent, "k", "g", 3, null), "Type 7, Rarity 3, GraphicsKey g, Key k" },
        { new OfferContent(new Item(), 3, new StatsIntervalsResponse(), 2), "Type 8, Item { }, Rarity 3, StatIntervals { }, ModAmount 2" },
    };

    public static TheoryData<IMessage, string> RequestsAndResponses => new()
    {
        {
            new CompleteMissionRequest(new BaseEndMissionRequest(MissionCompletionEnum.CompleteMissionWithAdRequest, 3, true)),
            "CompleteMissionRequests [ { Type 2, Index 3, CompleteAndTake true } ]"
        },
        {
            new CompleteMissionWithExpandInventoryRequest(new BaseEndMissionRequest(3, false, 40), [new ExpandInventoryRequest(1, 2)]),
            "CompleteMissionRequests [ { Type 1, Index 3, Price 40 } ], UpgradesQuantity [ { TabType 1, Quantity 2 } ]"
        },
        { new CompleteMissionRequest(request: null), "" },
        { new RecycleResponse(RecycleResultEnum.NotEnoughGeneralInventorySpace), "Status 2" },
        {
            new RecycleResponse(null, new ItemsHolderChangeMessage(), [new(1, 30f)], [new(0, 70)], [new(1, 3f)], [new(0, 7)], null),
            "ChangedResources { 1 30 }, ChangedCurrencies { 0 70 }, AddedResources { 1 3 }, AddedCurrencies { 0 7 }, "
            + "InventoryChangeItems { }"
        },
    };

    [Theory]
    [MemberData(nameof(Items))]
    [MemberData(nameof(Prices))]
    [MemberData(nameof(Offers))]
    [MemberData(nameof(RequestsAndResponses))]
    public void A_message_constructor_sets_only_the_fields_that_its_type_uses(IMessage message, string fields) =>
        Assert.Equal(fields, JsonFormatter.Default.Format(message)[1..^1].Trim().Replace("\"", "").Replace(":", ""));

    [Fact]
    public void A_message_constructor_rejects_a_type_whose_fields_it_cannot_set()
    {
        Func<IMessage>[] mistakes =
        [
            () => new PriceUnitMessage(PriceUnitEnum.ModItemPriceUnitMessage, 5, 3),
            () => new PriceUnitMessage(PriceUnitEnum.QuestItemPriceUnitMessage, 5, "k", 3),
            () => new OfferContent(OfferContentEnum.DrawingOfferContent, 2, 9f, 3),
        ];

        Assert.All(mistakes, build => Assert.Equal("use another signature", Assert.Throws<NotSupportedException>(build).Message));
    }

    [Fact]
    public void The_required_experience_of_a_talisman_level_cannot_be_changed_after_its_first_use()
    {
        var row = new TalismanLevelStuff(level: 2, [new((int)RarityEnum.Rare, 150)]);
        IRarityLevelsStuff levels = row;
        Assert.Equal(150, levels.Experience[RarityEnum.Rare]);

        row.Experience[(int)RarityEnum.Rare] = 200;

        Assert.Equal(150, levels.Experience[RarityEnum.Rare]);
        Assert.Equal(200, ((IRarityLevelsStuff)row.Clone()).Experience[RarityEnum.Rare]);
    }
}
