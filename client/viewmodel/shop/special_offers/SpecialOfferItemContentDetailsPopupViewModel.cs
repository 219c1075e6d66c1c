/*
 * Shows an item of a special offer and, if it is a chest, its valuable drops and a button to the
 * drop info. ShowDrops and the button's click both rely on Chest to decide this. ShowDrops runs on
 * entering and leaving the state and when the chest data is updated, but not when Content changes,
 * so SetContent must come before the window opens.
 */
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ISpecialOfferItemContentDetailsPopupViewModel : ISpecialOfferContentDetailsPopupViewModel<IItemOfferContentViewModel>
{
    /// <summary>The most valuable drops of a chest. Null for other items, and while the window is closed.</summary>
    IReadOnlyModelItem<IEnumerable<ICellContentBaseViewModel>?> ValuableDrop { get; }

    IReadOnlyModelItem<bool> DropInfoButtonActive { get; }
    void DropInfoButtonClick();
}

/// <summary>
/// View-model of the window with details of an item in a special offer. For a chest, it also shows the possible contents.
/// </summary>
public sealed class SpecialOfferItemContentDetailsPopupViewModel
    : SpecialOfferContentDetailsPopupViewModel<ISpecialOfferItemContentDetailsState, IItemOfferContentViewModel>,
        ISpecialOfferItemContentDetailsPopupViewModel
{
    private readonly IDropPoolModel dropPool;
    private readonly IChestContentDatabaseModel chests;
    private readonly ModelItem<IEnumerable<ICellContentBaseViewModel>?> valuableDrop = new(null);
    private readonly ModelItem<bool> dropInfoButtonActive = new(false);

    public SpecialOfferItemContentDetailsPopupViewModel(
        INestedStateMachine windows, IDropPoolModel dropPool, IChestContentDatabaseModel chests)
        : base(windows)
    {
        this.dropPool = dropPool;
        this.chests = chests;
        chests.OnDropUpdated += ShowDrops;
        // The event holds a reference to this object; without this step ShowDrops would still be
        // called after the window is unbound.
        OnUnbind(() => chests.OnDropUpdated -= ShowDrops);
    }

    public IReadOnlyModelItem<IEnumerable<ICellContentBaseViewModel>?> ValuableDrop => valuableDrop;

    public IReadOnlyModelItem<bool> DropInfoButtonActive => dropInfoButtonActive;

    /// <summary>
    /// Null in three cases: the window is not active, no content is set yet, or the item is not a
    /// chest.
    /// </summary>
    private IChestItemViewModel? Chest => IsActive.Value ? Content.Value?.Item as IChestItemViewModel : null;

    public void DropInfoButtonClick()
    {
        if (Chest is not { } chest) return;
        // The chest is handed over before the event, so that the drop info has its pool when it
        // opens.
        dropPool.ShowDropPool(chest.ChestItem);
        Windows.Event(BaseItemInfoModel.ToDropInfo);
    }

    protected override void Enter() => ShowDrops();

    /// <summary>
    /// The same method clears the drops, because Chest is null once IsActive is false; IsActive
    /// must change before this call.
    /// </summary>
    protected override void Exit() => ShowDrops();

    private void ShowDrops()
    {
        dropInfoButtonActive.Set(Chest is not null);
        valuableDrop.Set(Chest is { } chest
            ? [.. chests.GetOrderedChestValuableDrops(chest.Key).Select(drop => ChestDropInfoViewModelFactory.CreateInfo(drop))]
            : null);
    }
}
