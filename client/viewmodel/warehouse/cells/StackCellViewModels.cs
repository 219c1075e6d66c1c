using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

// The cells of stackable items in the warehouse. They differ mainly in their base class.

public sealed class ChestItemViewModel(IChestItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.ChestItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
}

public sealed class ContractItemViewModel(IContractItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.ContractItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
}

public sealed class CraftItemViewModel(ICraftItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.CraftItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
}

public sealed class BlueprintItemViewModel(IBlueprintItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.BlueprintItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
}

public sealed class ModItemViewModel(IModItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.ModItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
    public ModTypeEnum Type { get; } = item.Type;
}

public sealed class WHNaniteItemViewModel(INaniteItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.NaniteItemViewModel(item, onClick, markers), IDestroyableInventoryItemViewModel, ICellContentSelectableViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public ModelItem<bool> IsDestroyAllowed { get; } = new(false);
    public ModelItem<bool> Selected { get; } = new(false);
}

public sealed class QuestItemViewModel(IQuestItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.QuestItemViewModel(item, onClick, markers), IInventoryItemViewModel
{
    public CellHold Hold { get; } = new(onHold);
    public string CategoryKey { get; } = IInventoryItemViewModel.CategoryOf(item.Category);
}
