using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>Base class for panels in which the player pays for new offers, either with the shop's currency or with gems.</summary>
public abstract class PaidRefreshViewModel<TState> : NestedStateMachineViewModel<TState>
{
    private readonly INestedStateMachine windows;
    private readonly IReadOnlyModelItem<bool> canPurchase;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ButtonViewModel button = new();
    private readonly ButtonViewModel hardButton = new();

    protected PaidRefreshViewModel(
        INestedStateMachine windows, IReadOnlyModelItem<bool> canPurchase, IReadOnlyModelItem<IPrice?> price,
        IReadOnlyModelItem<IPrice?> hardPrice, IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices)
        : base(windows)
    {
        this.windows = windows;
        this.canPurchase = canPurchase;
        this.toasts = toasts;
        RefreshPrice = Own(prices.GetPriceItemViewModel().Follow(price));
        HardRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(hardPrice));

        // Disable only the button for the shop's currency if the player has too little money. The button for gems stays active, because it
        // leads to the packs of gems if the player has too few.
        button.BindBoolNormal(RefreshPrice.CanPayPrice, canPurchase);
        hardButton.BindBoolNormal(canPurchase);
        OnUnbind(button.Unbind);
        OnUnbind(hardButton.Unbind);
    }

    public IPriceItemViewModel HardRefreshPrice { get; }

    public IButtonViewModel HardRefreshButton => hardButton;

    protected IPriceItemViewModel RefreshPrice { get; }

    protected IButtonViewModel RefreshButton => button;

    public void Leave() => windows.Event(ClosableState.CloseButton);

    /// <summary>Shows why the button is inactive if the player has too little money.</summary>
    protected void ShowToastIfTooExpensive(string text)
    {
        if (canPurchase.Value && !RefreshPrice.CanPayPrice.Value) toasts.AddNotStackableToast(text, this);
    }

    protected void RefreshForHard(Action refresh, EventArgs getHard)
    {
        // Ignore the second click of a double click, because the first one has already spent the gems.
        if (!hardButton.IsInteractive.Value) return;

        if (HardRefreshPrice.CanPayPrice.Value) refresh();
        else windows.Event(getHard);
    }
}
