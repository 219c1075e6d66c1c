namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stat bonus of mods and unique equipment.</summary>
public sealed class EquipmentAffix : BaseItem
{
    [SavedId]
    public int Id { get; init; }

    [Indexed]
    public string Key { get; init; } = "";

    public StatType BonusType { get; init; }

    /// <summary>
    /// The basic value, which random rolls, the blacksmith and nanites change. AffixDeviation in BaseStats.csv limits the rolls.
    /// </summary>
    public int BonusAmount { get; init; }
}
