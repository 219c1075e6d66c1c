namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The checks that several tables share.</summary>
public static class ValidationHelper
{
    /// <summary>Of the levels that a table leaves out, the first few say enough: a slip such as level 20000000 skips millions.</summary>
    internal const int MostGaps = 20;

    /// <summary>The rarities that an item can really have.</summary>
    internal static IEnumerable<RarityEnum> Rarities => Enum.GetValues<RarityEnum>().Where(rarity => rarity != RarityEnum.None);

    /// <summary>Reports every drop of a forbidden type, and every one whose key names nothing or nothing that can drop there.</summary>
    public static void ValidateTableWithDrop<T>(IEnumerable<T> tableWithDrop, IStuff stuff, string tableKey, Action<Place, string> onError)
        where T : BaseItem, IContainDrop =>
        ValidateTableWithDrop(tableWithDrop, stuff, tableKey, way: default, onError, onFlaw: (_, _) => { });

    /// <summary>Reports to <paramref name="onFlaw"/> what a host has always started with, such as a drop that cannot come that way.</summary>
    internal static void ValidateTableWithDrop<T>(
        IEnumerable<T> tableWithDrop, IStuff stuff, string tableKey, DropWays way, Action<Place, string> onError,
        Action<Place, string> onFlaw)
        where T : BaseItem, IContainDrop
    {
        foreach (T drop in tableWithDrop)
        {
            bool isForbidden = drop.ForbiddenTypes.Contains(drop.DropType);
            if (isForbidden || !DropTraits.Of(drop.DropType).Ways.HasFlag(way))
            {
                Action<Place, string> report = isForbidden ? onError : onFlaw;
                report(drop.At(nameof(drop.DropType)), $"Forbidden drop type {drop.DropType}, key - {drop.DropKey} in table {tableKey}. ");
            }

            if (drop.Amount < 0)
                onError(drop.At(nameof(drop.Amount)), $"{drop.Amount} is no amount of {drop.DropKey} in table {tableKey}. ");

            bool? exists = Exists(drop.DropType, drop.DropKey, stuff);
            if (exists is null)
                onError(drop.At(nameof(drop.DropType)), $"No validation on item drop type {drop.DropType} in table {tableKey}. ");
            else if (exists is false)
                onError(drop.At(nameof(drop.DropKey)), $"Unknown {drop.DropType}: {drop.DropKey} in table {tableKey}. ");
            else if (drop.DropType == ItemDropType.Resources && !OwnedResources.All.Contains(Enum.Parse<ResourceEnum>(drop.DropKey)))
                onFlaw(drop.At(nameof(drop.DropKey)), $"Unknown {drop.DropType}: {drop.DropKey} in table {tableKey}. ");
            else if (drop is not ChestContent && drop.DropType == ItemDropType.DTable && FindNoThing(drop.DropKey, stuff) is { } stray)
            {
                onFlaw(
                    drop.At(nameof(drop.DropKey)),
                    $"Only things can drop here, but {drop.DropKey} has {stray.DropType} {stray.DropKey}. ");
            }
        }
    }

    /// <summary>Reports what waits for a workshop level that nobody reaches. Level 0 is no such wait.</summary>
    internal static void ValidateForgeLevel(int level, Place place, IStuff stuff, Action<Place, string> onFlaw)
    {
        int highest = stuff.Get<CityBuildingsUpgradeCost>().WithKey(BuildingUpgradeType.Workshop)
            .Select(upgrade => upgrade.BuildingLevel).DefaultIfEmpty(1).Max();
        if (level > highest) onFlaw(place, $"No workshop reaches level {level}: the last is {highest}. ");
    }

    /// <summary>Reports what no creature has as a stat, such as a kind of damage. A fight or a login that meets it would fail.</summary>
    internal static void ValidateStat(StatType stat, Place place, Action<Place, string> onFlaw)
    {
        if (!StatFactory.StatsGroup.ContainsKey(stat)) onFlaw(place, $"Nobody has {stat} as a stat. ");
    }

    /// <summary>What is wrong with an amount that far exceeds all that a player could use; null for any other.</summary>
    public static string? DoubtAmount(string key, int amount)
    {
        const int money = 1_000_000, things = 1_000;

        bool isMoney = Enum.TryParse<CurrencyEnum>(key, out _) || Enum.TryParse<ResourceEnum>(key, out _);
        int most = isMoney ? money : things;
        return amount <= most ? null : FormattableString.Invariant($"{amount:N0} {key} at once? Nobody needs more than {most:N0}. ");
    }

    /// <summary>The same for a drop, which may also have been left without an amount, or have one that means nothing.</summary>
    internal static string? DoubtAmount(IContainDrop drop) => (DropTraits.Of(drop.DropType).IsSingle, drop.Amount) switch
    {
        (false, 0) => $"There is no amount of {drop.DropKey}. ",
        (true, > 1) => $"{drop.DropType} comes one at a time: this gives one {drop.DropKey}, not {drop.Amount}. ",
        _ => DoubtAmount(drop.DropKey, drop.Amount),
    };

    /// <summary>What is wrong with a price in something that no player can have; null for any other.</summary>
    internal static string? DoubtPrice(PriceTypeEnum type, string key) =>
        type == PriceTypeEnum.Resource && Enum.TryParse(key, ignoreCase: true, out ResourceEnum resource)
        && !OwnedResources.All.Contains(resource)
            ? $"Nobody can pay this: no player has {resource}. "
            : null;

    /// <summary>What is wrong with goods that never come onto a shelf, since each has prices in one currency; null for any other.</summary>
    internal static string? DoubtShelf(ShopOffersTableBase goods) => goods.Shelves.Contains(goods.Currency)
        ? null
        : $"{goods.Key} is never on sale: such goods cost {string.Join(" or ", goods.Shelves)}, not {goods.Currency}. ";

    /// <summary>What a drop table has besides things. Only a chest that is opened in the warehouse can bring that.</summary>
    internal static DropTable? FindNoThing(string dropTable, IStuff stuff) => stuff.Get<DropTable>().WithKey(dropTable)
        .FirstOrDefault(row => DropTraits.Of(row.DropType).Item is null);

    /// <summary>Null for a number that is no type.</summary>
    private static bool? Exists(ItemDropType type, string key, IStuff stuff) => !Enum.IsDefined(type) ? null : type switch
    {
        ItemDropType.Currency => Enum.TryParse<CurrencyEnum>(key, out _),
        ItemDropType.CommonEquipment => key.Equals("any", StringComparison.OrdinalIgnoreCase) || stuff.Get<EquipmentCommonTable>().Has(key),
        ItemDropType.CraftItem => stuff.Get<StuffCraftMaterial>().Has(key),
        ItemDropType.Talisman => stuff.Get<TalismanKeys>().Has(key),
        ItemDropType.Mod => stuff.Get<CraftModKeyTable>().Has(key),
        ItemDropType.UniqueEquipment => stuff.Get<StuffEquipUniqueKeys>().Has(key),
        ItemDropType.QuestItem => stuff.Get<StuffQuestItems>().Has(key),
        ItemDropType.Resources => Enum.TryParse<ResourceEnum>(key, out _),
        ItemDropType.Chest => stuff.Get<ChestContent>().Has(key),
        ItemDropType.Blueprint => stuff.Get<CraftItemBlueprintMap>().Has(key) || stuff.Get<CraftEquipmentBlueprintsMap>().Has(key),
        ItemDropType.DTable => stuff.Get<DropTable>().Has(key),
        ItemDropType.Contract => stuff.Get<TavernContracts>().Has(key),
        ItemDropType.Nanite => stuff.Get<CraftNaniteKeys>().Has(key),
        ItemDropType.Drawing => stuff.Get<CraftEquipmentTable>().Has(key),
        ItemDropType.Character => stuff.Get<CharacterRewards>().Has(key),
    };
}
