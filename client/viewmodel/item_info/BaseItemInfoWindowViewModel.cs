using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface IBaseItemInfoWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IItemViewModel?> Item { get; }
    IReadOnlyModelItem<IItemStatContainer?> ItemStats { get; }

    /// <summary>The best possible drops of a chest or, in the warehouse, what dismantling a mod gives. Null for other items.</summary>
    IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>?> ValuableDrop { get; }
    IReadOnlyModelItem<bool> DropInfoButtonActive { get; }

    void CloseButtonClick();
    void DropInfoButtonClick();
}

/// <summary>
/// View-model of a window with details of an item. When the item is removed, its stats stay visible until the window has faded out.
/// </summary>
public abstract class BaseItemInfoWindowViewModel<TState> : NestedStateMachineViewModel<TState>, IBaseItemInfoWindowViewModel
{
    private readonly ModelItem<IItemViewModel?> shown = new(null);
    private readonly ModelItem<IItemStatContainer?> itemStats = new(null);
    private readonly ModelItem<IReadOnlyList<ICellContentBaseViewModel>?> valuableDrop = new(null);
    private readonly ModelItem<bool> dropInfoButtonActive = new(false);
    private readonly IBaseItemInfoModel model;
    private readonly IChestContentDatabaseModel chests;
    private readonly ICommonItemStatViewModelFactory statFactory;

    protected BaseItemInfoWindowViewModel(
        IBaseItemInfoModel model, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
        ICommonItemStatViewModelFactory statFactory)
        : base(windows)
    {
        this.model = model;
        this.chests = chests;
        this.statFactory = statFactory;
        BindWithoutArgument(model.Item, ShowItem);
        chests.OnDropUpdated += ShowItem;
        OnUnbind(() => chests.OnDropUpdated -= ShowItem);
    }

    public IReadOnlyModelItem<IItemViewModel?> Item => shown;
    public IReadOnlyModelItem<IItemStatContainer?> ItemStats => itemStats;
    public IReadOnlyModelItem<IReadOnlyList<ICellContentBaseViewModel>?> ValuableDrop => valuableDrop;
    public IReadOnlyModelItem<bool> DropInfoButtonActive => dropInfoButtonActive;

    public virtual void CloseButtonClick() => model.ResetItem();

    public void DropInfoButtonClick() =>
        model.ShowDropPool(model.Item.Value as IChestItem ?? throw new ArgumentException("Try to show drop pools for non chest item"));

    /// <summary>Creates the view-model of the displayed item.</summary>
    /// <remarks>The base constructor calls this method, so it must not use fields that the derived constructor sets.</remarks>
    protected virtual IItemViewModel CreateItemViewModel(IItem item) => ItemViewModelFactory.Create(item);

    /// <summary>Returns the key under which the contents of the item are listed. Null if the item has no contents.</summary>
    /// <inheritdoc cref="CreateItemViewModel" path="/remarks"/>
    protected virtual string? GetContentKey(IItem item) => item is IChestItem ? item.Key : null;

    private void ShowItem()
    {
        IItem? item = model.Item.Value;
        shown.Set(item is null ? null : CreateItemViewModel(item));
        valuableDrop.Set(item is not null && GetContentKey(item) is { } key
            ? [.. chests.GetOrderedChestValuableDrops(key).Select(drop => ChestDropInfoViewModelFactory.CreateInfo(drop))]
            : null);
        if (shown.Value is not { } cell) return;

        dropInfoButtonActive.Set(item is IChestItem);
        itemStats.Set(statFactory.Create(cell));
    }
}
