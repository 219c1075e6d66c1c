namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The checks that several tables share.</summary>
public static class ValidationHelper
{
    /// <summary>
    /// The maximum number of gaps, such as missing levels, that are reported at once. After a typo such as level 20000000, there are
    /// millions.
    /// </summary>
    internal const int MaxListedGaps = 20;

    /// <summary>The rarities that an item can have.</summary>
    internal static IEnumerable<RarityEnum> Rarities => Enum.GetValues<RarityEnum>().Where(rarity => rarity != RarityEnum.None);

    /// <summary>Reports every drop with a forbidden or undefined type, a negative amount or an unknown key.</summary>
    public static void ValidateTableWithDrop<T>(IEnumerable<T> tableWithDrop, IStuff stuff, string tableKey, Action<Place, string> onError)
        where T : BaseItem, IContainDrop =>
        ValidateTableWithDrop(tableWithDrop, stuff, tableKey, source: default, onError, onFlaw: (_, _) => { });

    /// <summary>
    /// Validates the drops in a table. Calls <paramref name="onError"/> for each mistake. If hosts have always accepted a mistake, such as
    /// a type of drop that this source cannot give, calls <paramref name="onFlaw"/> instead.
    /// </summary>
    internal static void ValidateTableWithDrop<T>(
        IEnumerable<T> tableWithDrop, IStuff stuff, string tableKey, DropSources source, Action<Place, string> onError,
        Action<Place, string> onFlaw)
        where T : BaseItem, IContainDrop
    {
        foreach (T drop in tableWithDrop)
        {
            bool isForbidden = drop.ForbiddenTypes.Contains(drop.DropType);
            if (isForbidden || !DropTraits.Of(drop.DropType).Sources.HasFlag(source))
            {
                Action<Place, string> report = isForbidden ? onError : onFlaw;
                report(drop.At(nameof(drop.DropType)), $"Forbidden drop type {drop.DropType}, key - {drop.DropKey} in table {tableKey}. ");
            }

            if (drop.Amount < 0)
                onError(drop.At(nameof(drop.Amount)), $"{drop.Amount} is not a valid amount of {drop.DropKey} in table {tableKey}. ");

            bool? exists = Exists(drop.DropType, drop.DropKey, stuff);
            if (exists is null)
                onError(drop.At(nameof(drop.DropType)), $"No validation on item drop type {drop.DropType} in table {tableKey}. ");
            else if (exists is false)
                onError(drop.At(nameof(drop.DropKey)), $"Unknown {drop.DropType}: {drop.DropKey} in table {tableKey}. ");
            else if (drop.DropType == ItemDropType.Resources && !OwnedResources.All.Contains(Enum.Parse<ResourceEnum>(drop.DropKey)))
                onFlaw(drop.At(nameof(drop.DropKey)), $"Unknown {drop.DropType}: {drop.DropKey} in table {tableKey}. ");
            else if (drop is not ChestContent && drop.DropType == ItemDropType.DTable && FindNonItem(drop.DropKey, stuff) is { } nonItem)
            {
                onFlaw(
                    drop.At(nameof(drop.DropKey)),
                    $"Only items can drop here, but {drop.DropKey} contains {nonItem.DropType} {nonItem.DropKey}. ");
            }
        }
    }

    /// <summary>Reports a required workshop level that players cannot reach.</summary>
    internal static void ValidateWorkshopLevel(int level, Place place, IStuff stuff, Action<Place, string> onFlaw)
    {
        int highest = stuff.Get<CityBuildingsUpgradeCost>().WithKey(BuildingUpgradeType.Workshop)
            .Select(upgrade => upgrade.BuildingLevel).DefaultIfEmpty(1).Max();
        if (level > highest) onFlaw(place, $"The highest level of the workshop is {highest}, not {level}. ");
    }

    /// <summary>
    /// Reports a stat that creatures do not have, such as a type of damage. With this stat, a battle or a login would fail.
    /// </summary>
    internal static void ValidateStat(StatType stat, Place place, Action<Place, string> onFlaw)
    {
        if (!StatFactory.StatsGroup.ContainsKey(stat)) onFlaw(place, $"No creature has the stat {stat}. ");
    }

    /// <summary>Returns a warning if the amount of an item, currency or resource is larger than any player needs, otherwise null.</summary>
    public static string? GetAmountWarning(string key, int amount)
    {
        const int money = 1_000_000, items = 1_000;

        bool isMoney = Enum.TryParse<CurrencyEnum>(key, out _) || Enum.TryParse<ResourceEnum>(key, out _);
        int max = isMoney ? money : items;
        return amount <= max ? null : FormattableString.Invariant($"{amount:N0} {key} is too much. No player needs more than {max:N0}. ");
    }

    /// <summary>Returns a warning if the amount of a drop is missing, has no effect or is too large, otherwise null.</summary>
    internal static string? GetAmountWarning(IContainDrop drop) => (DropTraits.Of(drop.DropType).IsSingle, drop.Amount) switch
    {
        (false, 0) => $"The amount of {drop.DropKey} is 0. ",
        (true, > 1) => $"A {drop.DropType} ignores the amount: players get one {drop.DropKey}, not {drop.Amount}. ",
        _ => GetAmountWarning(drop.DropKey, drop.Amount),
    };

    /// <summary>Returns a warning if players must pay this price with a resource that they can never own, otherwise null.</summary>
    internal static string? GetPriceWarning(PriceTypeEnum type, string key) =>
        type == PriceTypeEnum.Resource && Enum.TryParse(key, ignoreCase: true, out ResourceEnum resource)
        && !OwnedResources.All.Contains(resource)
            ? $"Players cannot pay this price, because they never have {resource}. "
            : null;

    /// <summary>Returns a warning if the shop never shows this offer because of its currency, otherwise null.</summary>
    internal static string? GetCurrencyWarning(ShopOffersTableBase goods) => goods.Shelves.Contains(goods.Currency)
        ? null
        : $"The shop never shows {goods.Key}: its currency must be {string.Join(" or ", goods.Shelves)}, not {goods.Currency}. ";

    /// <summary>
    /// Returns the first entry of a drop table that is not an item, or null if all entries are items. Only chests that players open in the
    /// warehouse may use drop tables with other entries, such as currencies.
    /// </summary>
    internal static DropTable? FindNonItem(string dropTable, IStuff stuff) => stuff.Get<DropTable>().WithKey(dropTable)
        .FirstOrDefault(row => DropTraits.Of(row.DropType).Item is null);

    /// <summary>Returns whether the key of a drop exists, or null for an undefined type of drop.</summary>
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
