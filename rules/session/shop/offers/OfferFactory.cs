using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Creates special offers from the tables, and restores saved offers.</summary>
/// <remarks>The player's ID generator, workshop and dungeon level must already be loaded.</remarks>
public static partial class OfferFactory
{
    public static Offer Create(Save.V16.Offer saved, Player player, ModelServices services) =>
        ((OfferEnum)saved.Type).OrThrow(NotSupported) switch
        {
            OfferEnum.CommonOffer => CreateCommonOffer(saved, player, services),
            OfferEnum.SpecialOffer => CreateSpecialOffer(saved, player, services),
            OfferEnum.HardOffer => throw NotSupported(OfferEnum.HardOffer),
        };

    public static CommonOffer CreateCommonOffer(Save.V16.Offer saved, Player player, ModelServices services) =>
        Restore(saved, requirements: [], (OfferLimitType)saved.LimitType, player, services);

    public static CommonOffer CreateArenaShopOffer(Save.V16.Offer saved, Player player, ModelServices services)
    {
        PromoterShop? row = services.Stuff.Get<PromoterShop>().Find(saved.Key);
        OfferRequirement[] requirements = row is null ? [] : [new ArenaLeagueOfferRequirement(row.LeagueTierUnlock)];
        return Restore(saved, requirements, OfferLimitType.None, player, services);
    }

    /// <summary>Restores a special offer. Its contents and price come from the current tables, not from the record.</summary>
    public static SpecialOffer CreateSpecialOffer(Save.V16.Offer saved, Player player, ModelServices services)
    {
        ShopSpecialOffersKeys row = GetRow(saved.Key, services.Stuff);
        IEnumerable<IGenericContent> goods = services.Stuff.Get<ShopSpecialOffersContentTable>().WithKey(row.ContentKey);

        // The contents of daily offers are in a separate table. The player may have reached a new dungeon level since the offer was saved.
        // If the table does not contain the saved day for this level, the contents come from a lower level.
        if (saved.DailyOffer && !goods.Any()) goods = GetDailyRows(row, player.DungeonLevel, services.Stuff, saved.DailyOfferIndex);
        if (!goods.Any()) throw new KeyNotFoundException($"{saved.Key} has no goods any more");

        SpecialOffer offer = Build(saved.Id, row, goods, new DateTime(saved.ActivatingTime, DateTimeKind.Utc), player, services);
        offer.EndTime = new DateTime(saved.EndTime, DateTimeKind.Utc);
        offer.WasShown = offer.IsActive && saved.WasShown;
        offer.DailyOffer = saved.DailyOffer;
        offer.DailyOfferIndex = saved.DailyOfferIndex;
        return offer;
    }

    public static SpecialOffer CreateSpecialOffer(string key, Player player, ModelServices services)
    {
        ShopSpecialOffersKeys row = GetRow(key, services.Stuff);
        IEnumerable<IGenericContent> goods = services.Stuff.Get<ShopSpecialOffersContentTable>().WithKey(row.ContentKey);
        DateTime opening = services.Clock.UtcNow().AddMinutes(row.TimeTillOpen);
        return Build(player.IdGenerator.GenerateOfferId(), row, goods, opening, player, services);
    }

    /// <summary>
    /// Creates the daily offer that follows <paramref name="lastIndex"/>. After the last one, the sequence starts again at 1.
    /// </summary>
    public static SpecialOffer CreateDailySpecialOffer(
        ShopSpecialOffersKeys row, DateTime endTime, int lastIndex, Player player, ModelServices services)
    {
        ShopOfferDaily[] rotation = GetDailyRows(row, player.DungeonLevel, services.Stuff);
        if (rotation.Length == 0) throw new InvalidOperationException($"No one ShopOfferDaily for dungeon level {player.DungeonLevel}");

        int index = rotation.Any(line => line.OfferIndex == lastIndex + 1) ? lastIndex + 1 : 1;
        IEnumerable<IGenericContent> goods = rotation.Where(line => line.OfferIndex == index);

        SpecialOffer offer = Build(player.IdGenerator.GenerateOfferId(), row, goods, services.Clock.UtcNow(), player, services);
        offer.EndTime = endTime;
        offer.DailyOffer = true;
        offer.DailyOfferIndex = index;
        return offer;
    }

    public static bool SpecialOfferExists(string key, IStuff stuff) => stuff.Get<ShopSpecialOffersKeys>().Has(key);

    public static OfferGroup? GetOfferGroup(string key, IStuff stuff)
    {
        ShopSpecialOffersKeys row = GetRow(key, stuff);
        if (string.IsNullOrEmpty(row.GroupID)) return null;

        if (!Enum.TryParse(row.GroupType, ignoreCase: true, out OfferGroupType type))
            throw new InvalidOperationException($"Cannot parse {row.GroupType} into OfferGroupType");

        List<ShopSpecialOffersKeys> series = [.. stuff.Get<ShopSpecialOffersKeys>().Where(other => other.GroupID == row.GroupID)];
        return new OfferGroup(row.GroupID, type, series.IndexOf(row), series.Count);
    }

    /// <summary>Creates a price in real money. The discount is only shown, because the amount in the table is already reduced.</summary>
    internal static Price.Price CreateRealPrice(decimal amount, float discount) =>
        new(new RealPriceUnit(amount), discount > 0 ? new Discount(discount) : null);

    private static NotSupportedException NotSupported(OfferEnum type) => new($"{type} is not supported int OfferFactory.Create");

    private static ShopSpecialOffersKeys GetRow(string key, IStuff stuff) =>
        stuff.Get<ShopSpecialOffersKeys>().Find(key)
        ?? throw new InvalidOperationException($"Key {key} not found in ShopSpecialOffersKeys");

    /// <summary>
    /// Returns the table rows with the contents of a daily offer, for one day or for all days. If the player's dungeon level has no rows,
    /// returns those of the next lower level.
    /// </summary>
    private static ShopOfferDaily[] GetDailyRows(ShopSpecialOffersKeys row, int dungeonLevel, IStuff stuff, int? day = null) =>
    [
        .. stuff.Get<ShopOfferDaily>().WithKey(row.ContentKey)
            .Where(line => line.MapDifficulty <= dungeonLevel && (day is null || line.OfferIndex == day))
            .GroupBy(line => line.MapDifficulty)
            .OrderByDescending(level => level.Key)
            .Take(1)
            .SelectMany(level => level),
    ];

    private static SpecialOffer Build(
        ulong id, ShopSpecialOffersKeys row, IEnumerable<IGenericContent> goods, DateTime opening, Player player, ModelServices services)
    {
        DateTime now = services.Clock.UtcNow();
        IEnumerable<OfferContent> content = goods.Select(line => OfferContentFactory.Create(line, player, services));
        return new SpecialOffer(id, row.Key, content, CreateRealPrice(row.DefaultPrice, row.Discount))
        {
            Priority = row.Priority,
            MidArtKey = row.UIIDShop,
            LargeArtKey = row.UIIDSplash,
            Group = GetOfferGroup(row.Key, services.Stuff),
            ActivatingTime = opening,
            IsActive = now >= opening,
            EndTime = now,
        };
    }

    private static CommonOffer Restore(
        Save.V16.Offer saved, OfferRequirement[] requirements, OfferLimitType limitType, Player player, ModelServices services)
    {
        IEnumerable<OfferContent> content = saved.OfferContent.Select(goods => OfferContentFactory.Create(goods, player, services));
        Price.Price price = PriceFactory.Create(saved.Price, services.Stuff);
        return new CommonOffer(saved.Id, saved.Key, content, price, saved.IsRepurchasable, saved.Quantity, requirements, limitType);
    }
}
