namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The localization key of the second half of a car's name.</summary>
[NeedsRows]
public sealed class CarNameSuffixesMap : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";
}
