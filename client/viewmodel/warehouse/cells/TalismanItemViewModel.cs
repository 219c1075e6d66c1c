using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface ITalismanItemViewModel : Items.ITalismanItemViewModel, ILockableItemViewModel, ICellContentLevelViewModel
{
    IReadOnlyList<ShowingBonus> ShowingBonuses { get; }
}

/// <summary>
/// The cell of a talisman in the warehouse. It shows the talisman's level and belongs to the section of the talisman's group.
/// </summary>
public sealed class TalismanItemViewModel(ITalismanItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.TalismanItemViewModel(item, onClick, markers), ITalismanItemViewModel
{
    public string CategoryKey => IInventoryItemViewModel.CategoryOf(TalismanItemModel.TalismanGroup);
    public CellHold Hold { get; } = new(onHold);
    public IReadOnlyModelItem<bool> IsLocked => TalismanItemModel.IsLocked;
    public ModelItem<bool> Selected { get; } = new(false);
    public LevelContainer LevelContainer => TalismanItemModel.LevelContainer;
    public IReadOnlyList<ShowingBonus> ShowingBonuses => TalismanItemModel.ShowingBonuses;
}
