namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that a talisman gains by consuming an item of one rarity.</summary>
public sealed class TalismanUpgradeExp : BaseItem
{
    [Unique]
    public RarityEnum Rarity { get; init; }

    /// <summary>For a piece of equipment.</summary>
    public int EquipBaseExperience { get; init; }

    /// <summary>For another talisman, which also passes on a share of its own experience.</summary>
    public int TalismanBaseExperience { get; init; }
}
