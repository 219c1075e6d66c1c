using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>Creates the warehouse cell that matches the type of an item.</summary>
public static class ItemViewModelFactory
{
    public static IInventoryItemViewModel Create(
        IItem item, Action? onClick = null, Action? onHold = null, INewNotificationProvider? markers = null) =>
        item.EnumType.OrThrow(_ => NoCell(item)) switch
        {
            InventoryItemEnum.Mod => new ModItemViewModel((IModItem)item, onClick, onHold, markers),
            InventoryItemEnum.Chest => new ChestItemViewModel((IChestItem)item, onClick, onHold, markers),
            InventoryItemEnum.CraftItem => new CraftItemViewModel((ICraftItem)item, onClick, onHold, markers),
            InventoryItemEnum.Equipment => new EquipmentItemViewModel((IEquipmentItem)item, onClick, onHold, markers),
            InventoryItemEnum.Talisman => new TalismanItemViewModel((ITalismanItem)item, onClick, onHold, markers),
            InventoryItemEnum.Special when item is IDrawingItem => throw NoCell(item),
            InventoryItemEnum.Special => new QuestItemViewModel((IQuestItem)item, onClick, onHold, markers),
            InventoryItemEnum.Contract => new ContractItemViewModel((IContractItem)item, onClick, onHold, markers),
            InventoryItemEnum.Blueprint => new BlueprintItemViewModel((IBlueprintItem)item, onClick, onHold, markers),
            InventoryItemEnum.Nanite => new WHNaniteItemViewModel((INaniteItem)item, onClick, onHold, markers),
        };

    private static NotSupportedException NoCell(IItem item) => new($"Filed to crate view for `{item}`");
}
