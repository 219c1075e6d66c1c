namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One bonus of common equipment at one rarity.</summary>
public sealed class EquipmentCommonBaseBonuses : BaseItem
{
    [Indexed]
    [RefersTo<EquipmentCommonTable>]
    public string EquipmentKey { get; init; } = "";

    public RarityEnum EquipmentRarity { get; init; }
    public EquipmentBonusType BonusType { get; init; }

    /// <summary>The name of a stat or the key of a perk.</summary>
    public string BonusKey { get; init; } = "";

    /// <summary>The basic value of the stat bonus. Perks do not use it.</summary>
    public int BonusAmount { get; init; }
}
