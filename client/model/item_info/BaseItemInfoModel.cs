using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.ItemInfo;

public interface IBaseItemInfoModel
{
    IReadOnlyModelItem<IItem?> Item { get; }
    bool DropPoolStackEmpty { get; }

    void SetItemForDisplay(IItem? item);
    void ShowDropPool(IChestItem chest);
    void ShowPreviousDropPoolItem();
    void ResetItem();
}

/// <summary>Contains the item that an info window shows. If the item is a chest, can open the list of its possible drops.</summary>
public class BaseItemInfoModel : IBaseItemInfoModel
{
    // Notifies views even if the same item is set again, because the ranges of its stats can have changed.
    private readonly ModelItemWithoutCheck<IItem?> shown = new(null);
    private IDropPoolModel dropPoolModel = null!;

    public static EventArgs ToDropInfo { get; } = new("to_dropinfo");

    public IReadOnlyModelItem<IItem?> Item => shown;

    public bool DropPoolStackEmpty => dropPoolModel.InfoStackIsEmpty;

    protected INestedStateMachine NestedStateMachine { get; private set; } = null!;

    [Inject]
    public void Initialize(IDropPoolModel dropPoolModel, INestedStateMachine windows)
    {
        this.dropPoolModel = dropPoolModel;
        NestedStateMachine = windows;
    }

    public virtual void SetItemForDisplay(IItem? item) => shown.Set(item);

    public virtual void ShowDropPool(IChestItem chest)
    {
        dropPoolModel.ShowDropPool(chest);
        NestedStateMachine.Event(ToDropInfo);
    }

    public void ShowPreviousDropPoolItem()
    {
        if (DropPoolStackEmpty || dropPoolModel.Chest.Value is not { } chest) throw new ArgumentException("no available chests to show");
        SetItemForDisplay(chest);
    }

    public void ResetItem() => NestedStateMachine.Event(ClosableState.CloseButton);
}
