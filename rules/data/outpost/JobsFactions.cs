namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A faction that offers missions.</summary>
public sealed class JobsFactions : BaseItem
{
    [Unique]
    public string FactionKey { get; init; } = "";

    /// <summary>An unused column of the table. The game ignores its value.</summary>
    public int FactionMaxLevel { get; init; }

    /// <summary>The size of the faction: "big" for a big faction, any other text for a small one.</summary>
    public string FactionType { get; init; } = "";
}
