using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

/// <summary>Creates the view-model that matches the type of an item.</summary>
public static class ItemViewModelFactory
{
    public static IItemViewModel Create(IItem item, Action? onClick = null, INewNotificationProvider? provider = null) =>
        item.EnumType switch
        {
            InventoryItemEnum.Mod => new ModItemViewModel((IModItem)item, onClick, provider),
            InventoryItemEnum.Chest => new ChestItemViewModel((IChestItem)item, onClick, provider),
            InventoryItemEnum.CraftItem => new CraftItemViewModel((ICraftItem)item, onClick, provider),
            InventoryItemEnum.Equipment => new EquipmentItemViewModel((IEquipmentItem)item, onClick, provider),
            InventoryItemEnum.Talisman => new TalismanItemViewModel((ITalismanItem)item, onClick, provider),
            InventoryItemEnum.Contract => new ContractItemViewModel((IContractItem)item, onClick, provider),
            InventoryItemEnum.Blueprint => new BlueprintItemViewModel((IBlueprintItem)item, onClick, provider),
            InventoryItemEnum.Nanite => new NaniteItemViewModel((INaniteItem)item, onClick, provider),
            InventoryItemEnum.Special when item is IDrawingItem drawing => new DrawingItemViewModel(drawing, onClick),
            InventoryItemEnum.Special => new QuestItemViewModel((IQuestItem)item, onClick, provider),
        };
}
