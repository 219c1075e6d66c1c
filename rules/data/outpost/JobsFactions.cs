namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A faction that offers missions.</summary>
public sealed class JobsFactions : BaseItem
{
    [Unique]
    public string FactionKey { get; init; } = "";

    /// <summary>The table contains this column, but the game does not use it.</summary>
    public int FactionMaxLevel { get; init; }

    /// <summary>The size of the faction. "big" marks a big faction.</summary>
    public string FactionType { get; init; } = "";
}
