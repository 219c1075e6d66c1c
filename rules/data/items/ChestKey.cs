namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A type of chest.</summary>
public sealed class ChestKey : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The weight of the chest in a car's trunk.</summary>
    public int Weight { get; init; }

    public string GraphicsKey { get; init; } = "";
    public string AnimationKey { get; init; } = "";

    /// <summary>Whether players get all contents even if their warehouse or stores are full: 1 for yes, 0 for no.</summary>
    public int ForcePut { get; init; }
}
