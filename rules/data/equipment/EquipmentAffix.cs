namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stat bonus that mods and unique equipment can carry.</summary>
public sealed class EquipmentAffix : BaseItem
{
    /// <summary>The number that saved items keep.</summary>
    public int Id { get; init; }

    [Indexed]
    public string Key { get; init; } = "";

    public StatType BonusType { get; init; }

    /// <summary>The middle of what can be rolled: AffixDeviation in BaseStats.csv is how far a roll may lie from it.</summary>
    public int BonusAmount { get; init; }
}
