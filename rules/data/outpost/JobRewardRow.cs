namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The common columns of the tables for common and special mission rewards.</summary>
public abstract class JobRewardRow : BaseItem
{
    [DataName("Key")]
    public string DropKey { get; init; } = "";

    [DataName("Type")]
    public ItemDropType DropType { get; init; }

    /// <summary>The chance that the reward is drawn, relative to the other rewards that are possible for the mission.</summary>
    [Chance]
    public int Weight { get; init; }

    /// <summary>The key of a faction, or "Any".</summary>
    [RefersTo<JobsFactions>(OrAny = true)]
    public string Faction { get; init; } = "";

    /// <summary>The first fame level at which missions can give the reward.</summary>
    public int OpenFame { get; init; }

    /// <summary>The first fame level at which missions no longer give the reward.</summary>
    public int CloseFame { get; init; }

    /// <summary>The lowest relationship level with the mission's faction at which missions give the reward.</summary>
    public int OpenRelationships { get; init; }

    /// <summary>The lowest difficulty of missions that give the reward.</summary>
    public decimal MissionDifficulty { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
