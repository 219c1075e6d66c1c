namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A name for generated opponents.</summary>
public sealed class RatingFakeNamesMap : BaseItem
{
    [Unique]
    public string AvailableName { get; init; } = "";
}
