namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A nanite, which players use to influence the result of reforging an item.</summary>
public sealed class CraftNaniteKeys : BaseItem
{
    [SavedId]
    public int Id { get; init; }

    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
    public string Group { get; init; } = "";
    public string ArtKey { get; init; } = "";
}
