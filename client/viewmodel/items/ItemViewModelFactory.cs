using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

/// <summary>Picks the view-model for an item by its kind.</summary>
public static class ItemViewModelFactory
{
    public static IItemViewModel Create(IItem item, Action? onClick = null, INewNotificationProvider? provider = null) => item switch
    {
        IModItem mod => new ModItemViewModel(mod, onClick, provider),
        IChestItem chest => new ChestItemViewModel(chest, onClick, provider),
        ICraftItem material => new CraftItemViewModel(material, onClick, provider),
        IEquipmentItem equipment => new EquipmentItemViewModel(equipment, onClick, provider),
        ITalismanItem talisman => new TalismanItemViewModel(talisman, onClick, provider),
        IQuestItem questItem => new QuestItemViewModel(questItem, onClick, provider),
        IContractItem contract => new ContractItemViewModel(contract, onClick, provider),
        IBlueprintItem blueprint => new BlueprintItemViewModel(blueprint, onClick, provider),
        INaniteItem nanite => new NaniteItemViewModel(nanite, onClick, provider),
        IDrawingItem drawing => new DrawingItemViewModel(drawing, onClick),
        _ => throw new NotSupportedException($"Unknown item type - {item.GetType()}"),
    };
}
