namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns that both pools of mission rewards share.</summary>
public abstract class JobRewardRow : BaseItem
{
    [DataName("Key")]
    public string DropKey { get; init; } = "";

    [DataName("Type")]
    public ItemDropType DropType { get; init; }

    /// <summary>How likely the reward is drawn, beside the others that fit the mission.</summary>
    [Chance]
    public int Weight { get; init; }

    /// <summary>The key of a faction, or "Any".</summary>
    [RefersTo<JobsFactions>(OrAny = true)]
    public string Faction { get; init; } = "";

    /// <summary>The first fame level at which the reward is given.</summary>
    public int OpenFame { get; init; }

    /// <summary>The first fame level at which the reward is gone.</summary>
    public int CloseFame { get; init; }

    /// <summary>The relationship with the mission's faction from which it is given.</summary>
    public int OpenRelationships { get; init; }

    /// <summary>The least difficulty of a mission that gives the reward.</summary>
    public decimal MissionDifficulty { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
