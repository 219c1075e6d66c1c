namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A faction that gives missions.</summary>
public sealed class JobsFactions : BaseItem
{
    [Unique]
    public string FactionKey { get; init; } = "";

    /// <summary>Not read.</summary>
    public int FactionMaxLevel { get; init; }

    /// <summary>"big" marks a big faction.</summary>
    public string FactionType { get; init; } = "";
}
