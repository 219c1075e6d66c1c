namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A mission that a faction offers, with the required levels.</summary>
[NeedsRows]
public sealed class JobsFactionJobsList : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    [RefersTo<JobsFactions>(Required = true)]
    public string Faction { get; init; } = "";

    /// <summary>The required fame level. -1 disables the row.</summary>
    public int MinFameLevel { get; init; }

    /// <summary>The required relationship level with the faction.</summary>
    public int MinFactionLevel { get; init; }
}
