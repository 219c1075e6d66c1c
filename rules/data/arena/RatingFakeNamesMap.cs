namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A name that generated arena opponents can have.</summary>
public sealed class RatingFakeNamesMap : BaseItem
{
    [Unique]
    public string AvailableName { get; init; } = "";
}
