using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>
/// Contains the unlocked items of one type that can be used up to upgrade a talisman, and the player's selection among them. An item
/// disappears from both when it is locked or removed from the warehouse.
/// </summary>
internal sealed class SacrificeList : BaseBindable
{
    private readonly ModelItemList<ILockableItemViewModel> cells = [];
    private readonly Dictionary<ulong, (ILockableItem Item, Action Watcher)> watched = [];
    private readonly List<IItem> chosen = [];
    private readonly IWarehouseModel warehouse;
    private readonly INewNotificationProvider markers;
    private readonly Action<ILockableItemViewModel> onClick;
    private readonly Action onChoiceChanged;
    private (InventoryItemEnum Kind, ulong Except)? offered;

    public SacrificeList(
        IWarehouseModel warehouse, INewNotificationProvider markers, Action<ILockableItemViewModel> onClick, Action onChoiceChanged)
    {
        this.warehouse = warehouse;
        this.markers = markers;
        this.onClick = onClick;
        this.onChoiceChanged = onChoiceChanged;
        BindToAddItem(warehouse.Items, Watch, takeCurrentItems: false);
        BindToRemoveItem(warehouse.Items, Forget);
        OnUnbind(Clear);
    }

    public IReadOnlyModelItemList<IInventoryItemViewModel> Cells => cells;

    /// <summary>The selected items in the order of their selection.</summary>
    public IReadOnlyList<IItem> Chosen => chosen;

    public void Offer(InventoryItemEnum kind, ulong except)
    {
        Clear();
        offered = (kind, except);
        foreach (IItem item in warehouse.Items) Watch(item);
        onChoiceChanged();
    }

    public void Choose(ulong id)
    {
        if (CellOf(id) is not { Selected.Value: false } cell) return;

        cell.Selected.Set(true);
        chosen.Add(watched[id].Item);
        onChoiceChanged();
    }

    public void Drop(ulong id)
    {
        CellOf(id)?.Selected.Set(false);
        if (chosen.RemoveAll(item => item.Id == id) > 0) onChoiceChanged();
    }

    public void DropAll()
    {
        foreach (ILockableItemViewModel cell in cells) cell.Selected.Set(false);
        chosen.Clear();
        onChoiceChanged();
    }

    private ILockableItemViewModel? CellOf(ulong id) => cells.Value.Find(cell => cell.Id == id);

    private void Watch(IItem candidate)
    {
        if (candidate is not ILockableItem item || item.EnumType != offered?.Kind || item.Id == offered?.Except) return;

        Action watcher = () =>
        {
            if (item.IsLocked.Value) Hide(item);
            else Show(item);
        };
        watched.Add(item.Id, (item, watcher));
        item.IsLocked.Bind(watcher);
        if (!item.IsLocked.Value) Show(item);
    }

    private void Forget(IItem item)
    {
        if (!watched.Remove(item.Id, out (ILockableItem Item, Action Watcher) entry)) return;

        entry.Item.IsLocked.Unbind(entry.Watcher);
        Hide(item);
    }

    private void Show(IItem item) =>
        cells.Add((ILockableItemViewModel)ItemViewModelFactory.Create(item, () => OnTap(item), markers: markers));

    private void Hide(IItem item)
    {
        Drop(item.Id);
        if (CellOf(item.Id) is { } cell) cells.Remove(cell);
    }

    private void OnTap(IItem item)
    {
        if (CellOf(item.Id) is { } cell) onClick(cell);
    }

    private void Clear()
    {
        foreach ((ILockableItem item, Action watcher) in watched.Values) item.IsLocked.Unbind(watcher);
        watched.Clear();
        chosen.Clear();
        cells.ClearCollection();
    }
}
