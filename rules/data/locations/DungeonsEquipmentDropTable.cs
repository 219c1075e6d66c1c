namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The equipment that players can find in a location.</summary>
public sealed class DungeonsEquipmentDropTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The chance of each rarity for equipment that players find in the location.</summary>
    [DataDictValues("DropChance"), Within(0, WithinAttribute.SureChance)]
    public IReadOnlyDictionary<RarityEnum, float> Chances { get; init; } = new Dictionary<RarityEnum, float>();

    /// <summary>The mods of equipment that players find as loot in the location.</summary>
    [RefersTo<CraftModKeyTable>]
    public IReadOnlyList<string> UsedMods { get; init; } = [];

    [RefersTo<CraftEquipmentTable>(nameof(CraftEquipmentTable.EquipmentKey))]
    public IReadOnlyList<string> UsedEquipment { get; init; } = [];
}
