namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The text key of a second half of a car's name.</summary>
[NeedsRows]
public sealed class CarNameSuffixesMap : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";
}
