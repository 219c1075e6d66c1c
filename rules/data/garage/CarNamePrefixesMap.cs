namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The localization key of the first half of a car's name.</summary>
[NeedsRows]
public sealed class CarNamePrefixesMap : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";
}
