namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster: a class, a base and the factors on the base's stats.</summary>
public sealed class MonsterParamTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string Class { get; init; } = "";
    public string Base { get; init; } = "";
    public string Faction { get; init; } = "";

    [DataDictValues("Multi")]
    public IReadOnlyDictionary<StatType, decimal> Multipliers { get; init; } = new Dictionary<StatType, decimal>();

    public decimal BonusHitChance { get; init; }
}
