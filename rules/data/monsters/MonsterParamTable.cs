namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster. Its stats are the base stats, multiplied by its own factors.</summary>
public sealed class MonsterParamTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [RefersTo<StuffMonsterClass>(Required = true)]
    public string Class { get; init; } = "";

    /// <summary>The key of the base stats and of the monster's appearance. One A/B test group has its own table of base stats.</summary>
    public string Base { get; init; } = "";

    [RefersTo<JobsFactions>]
    public string Faction { get; init; } = "";

    /// <summary>The factors for the base stats.</summary>
    [DataDictValues("Multi")]
    public IReadOnlyDictionary<StatType, decimal> Multipliers { get; init; } = new Dictionary<StatType, decimal>();

    /// <summary>The percentage that is added to the monster's hit chance, except for effects that cannot be dodged.</summary>
    public decimal BonusHitChance { get; init; }
}
