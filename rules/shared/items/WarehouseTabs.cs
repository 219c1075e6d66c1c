namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Determines the tab of the warehouse that contains a type of item.</summary>
public static class WarehouseTabs
{
    public static InventoryState TabOf(InventoryItemEnum kind) => kind switch
    {
        InventoryItemEnum.CraftItem or InventoryItemEnum.Mod or InventoryItemEnum.Chest or InventoryItemEnum.Contract
            or InventoryItemEnum.Blueprint or InventoryItemEnum.Nanite => InventoryState.General,
        InventoryItemEnum.Equipment => InventoryState.Equipment,
        InventoryItemEnum.Talisman => InventoryState.Talismans,
        InventoryItemEnum.Special => InventoryState.Quest,
    };

    public static InventoryItemEnum[] KindsIn(InventoryState tab) =>
        [.. Enum.GetValues<InventoryItemEnum>().Where(kind => TabOf(kind) == tab)];
}
