namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that a talisman gets for consuming an item of one rarity.</summary>
public sealed class TalismanUpgradeExp : BaseItem
{
    [Unique]
    public RarityEnum Rarity { get; init; }

    /// <summary>The experience for consuming equipment.</summary>
    public int EquipBaseExperience { get; init; }

    /// <summary>The experience for consuming another talisman. A share of that talisman's own experience is added.</summary>
    public int TalismanBaseExperience { get; init; }
}
