namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that a talisman gains by consuming an item of one rarity.</summary>
public sealed class TalismanUpgradeExp : BaseItem
{
    [Unique]
    public RarityEnum Rarity { get; init; }

    public int EquipBaseExperience { get; init; }
    public int TalismanBaseExperience { get; init; }
}
