namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A chest as an item.</summary>
public sealed class ChestKey : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>In the trunk of a car.</summary>
    public int Weight { get; init; }

    public string GraphicsKey { get; init; } = "";
    public string AnimationKey { get; init; } = "";

    /// <summary>With 1, the contents go in even when there is no room for them.</summary>
    public int ForcePut { get; init; }
}
