namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster: a class, a base and the factors on the base's stats.</summary>
public sealed class MonsterParamTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [RefersTo<StuffMonsterClass>(Required = true)]
    public string Class { get; init; } = "";

    /// <summary>A row of the base stats, of which each variant of the balance may have its own.</summary>
    public string Base { get; init; } = "";

    [RefersTo<JobsFactions>]
    public string Faction { get; init; } = "";

    /// <summary>The factor on each of the base's stats.</summary>
    [DataDictValues("Multi")]
    public IReadOnlyDictionary<StatType, decimal> Multipliers { get; init; } = new Dictionary<StatType, decimal>();

    /// <summary>Percent added to every chance to hit.</summary>
    public decimal BonusHitChance { get; init; }
}
