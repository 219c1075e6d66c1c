namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Which faction gives a mission, and from when.</summary>
[NeedsRows]
public sealed class JobsFactionJobsList : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    [RefersTo<JobsFactions>(Required = true)]
    public string Faction { get; init; } = "";

    /// <summary>-1 switches the row off.</summary>
    public int MinFameLevel { get; init; }

    /// <summary>The relationship with the faction from which it gives the mission.</summary>
    public int MinFactionLevel { get; init; }
}
