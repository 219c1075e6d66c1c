using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>Picks the grid cell for an item by its kind.</summary>
public static class ItemViewModelFactory
{
    public static IInventoryItemViewModel Create(
        IItem item, Action? onClick = null, Action? onHold = null, INewNotificationProvider? markers = null) =>
        item switch
        {
            IModItem mod => new ModItemViewModel(mod, onClick, onHold, markers),
            IChestItem chest => new ChestItemViewModel(chest, onClick, onHold, markers),
            ICraftItem material => new CraftItemViewModel(material, onClick, onHold, markers),
            IEquipmentItem equipment => new EquipmentItemViewModel(equipment, onClick, onHold, markers),
            ITalismanItem talisman => new TalismanItemViewModel(talisman, onClick, onHold, markers),
            IQuestItem questItem => new QuestItemViewModel(questItem, onClick, onHold, markers),
            IContractItem contract => new ContractItemViewModel(contract, onClick, onHold, markers),
            IBlueprintItem blueprint => new BlueprintItemViewModel(blueprint, onClick, onHold, markers),
            INaniteItem nanite => new WHNaniteItemViewModel(nanite, onClick, onHold, markers),
            _ => throw new NotSupportedException($"Filed to crate view for `{item}`"),
        };
}
