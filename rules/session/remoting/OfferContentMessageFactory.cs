/*
 * Turns one piece of content of a shop offer into a message. Create chooses by the runtime class
 * of the content and leaves nested parts to the factories for items, designs, recruits and stats.
 * Model and message classes share the name OfferContent, so the model's class is written with its
 * namespace.
 */
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

public static class OfferContentMessageFactory
{
    /// <summary>
    /// Resources and currencies are both sent as a number, an amount and a rarity, so only the
    /// OfferContentEnum value tells them apart. A new class of content needs its own arm, or it
    /// ends in the exception.
    /// </summary>
    public static OfferContent Create(Model.Shop.OfferContent offerContent, IStuff stuff) => offerContent switch
    {
        ItemOfferContent goods => CreateItem(goods.Item, goods.Rarity, stuff),
        SubscriptionOfferContent goods => CreateItem(goods.Item, goods.Rarity, stuff),
        QuestItemOfferContent goods => CreateItem(goods.Item, goods.Rarity, stuff),
        ResourceOfferContent goods => new(OfferContentEnum.ResourceOfferContent, (int)goods.ResourceType, goods.Amount, (int)goods.Rarity),
        CurrencyOfferContent goods => new(OfferContentEnum.CurrencyOfferContent, (int)goods.CurrencyType, goods.Amount, (int)goods.Rarity),
        HardOfferContent goods => new(goods.Amount, goods.GraphicsKey),
        ServiceOfferContent goods => new(goods.ServiceKey, (int)goods.Rarity),
        DrawingOfferContent goods => new(DrawingMessageFactory.Create(goods.Drawing), (int)goods.Rarity, Describe(goods.StatsIntervals)),
        BlueprintOfferContent goods =>
            new(ItemMessageFactory.Create(goods.Item), (int)goods.Rarity, Describe(goods.Intervals), goods.ModAmount),
        EquipmentItemOfferContent goods =>
            new(OfferContentEnum.EquipmentItemOfferContent, goods.Key, goods.GraphicsKey, (int)goods.Rarity, Describe(goods.Intervals)),
        CharacterOfferContent hero => new(
            hero.CharacterKey, hero.PowerMin, hero.PowerMax, (int)hero.Rarity, hero.ClassKey, hero.AppearanceKey, hero.Role,
            stats: RecruitMessageFactory.PairStats(hero.StatsMin, hero.StatsMax)),
        _ => throw new NotSupportedException($"{offerContent.GetType()} is not supported in OfferContentMessageFactory.Create"),
    };

    /// <summary>
    /// The rarity is the one of the offer's content. The item's own rarity is inside the item
    /// message.
    /// </summary>
    private static OfferContent CreateItem(Model.Item item, RarityEnum rarity, IStuff stuff) =>
        new(ItemMessageFactory.Create(item, stuff), (int)rarity);

    /// <summary>
    /// Content without ranges stays without them, since the conversion would fail on null. Limits
    /// lose their fractions: 3.7 to 8.2 becomes 3 to 8.
    /// </summary>
    private static StatsIntervalsResponse? Describe(ItemFactory.StatsIntervals? intervals) =>
        intervals is null ? null : StatMessageFactory.Create(intervals);
}
