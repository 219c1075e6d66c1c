/*
 * Holds the data that the developer panels exchange with the server. Some records declare a
 * property again with an initializer that checks the constructor argument, so that an invalid
 * value throws while the object is being created.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Developer;

// The records in this file are the requests and responses of the developer panels.
public sealed record TAllItemsKeys(
    IReadOnlyList<string> ModItems,
    IReadOnlyList<string> ChestItems,
    IReadOnlyList<string> CraftItems,
    IReadOnlyList<string> QuestItems,
    IReadOnlyList<string> ContractItems,
    IReadOnlyList<string> TalismanItems,
    IReadOnlyList<string> BlueprintItems,
    IReadOnlyList<string> NaniteItems);

/// <summary>
/// CraftToolModel looks up a key in Unique to choose the request to send. A key that is not in that
/// list is treated as common.
/// </summary>
public sealed record TEquipmentKeys(IReadOnlyList<string> Unique, IReadOnlyList<string> Common);

public sealed record TCreateItemInfo(ItemEnum ItemType, int ItemCount, string ItemKey);

public sealed record TQuest(int ID, IReadOnlyList<TNode> Nodes);

public sealed record TNode(int ID, int Stage, string Type);

/// <summary>
/// BattleToolModel keeps only the first squad with a given Key, so the location and threat level of
/// later ones are dropped.
/// </summary>
public sealed record TSquad(string Key, string LocationKey, ThreatLevelEnum ThreatLevel);

public sealed record TResource(ResourceEnum Type, int Amount);

public sealed record TCurrency(CurrencyEnum Type, int Amount);

public sealed record TTalismanStat(string Key, int Level, StatInterval Stat)
{
    /// <summary>
    /// In the initializer, Key means the constructor parameter. The property has no setter, so a
    /// with expression cannot bypass the check.
    /// </summary>
    public string Key { get; } = Require.Text(Key, "key");

    public StatInterval Stat { get; } = Stat.Type != StatType.None
        ? Stat
        : throw new ArgumentOutOfRangeException(nameof(StatType), Stat.Type, "Unnasigned type of stat");

    /// <summary>
    /// Levels start at 1, so 0 throws.
    /// </summary>
    public int Level { get; } = Level > 0 ? Level : throw new ArgumentOutOfRangeException("level", Level, "Invalid level value");
}

public sealed record TTalismanStatBonuses(IReadOnlyList<TTalismanStat> TalismanStats)
{
    public IReadOnlyList<TTalismanStat> TalismanStats { get; } = Require.Some(TalismanStats, "talismanStats");
}
