using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>A panel that sells new offers before their time, for the money that the shop takes or for gems.</summary>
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

        // The hard button stays open to a poor player: it leads him to the gems.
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

    /// <summary>Says why the locked button is locked, if money is what is missing.</summary>
    protected void ToastIfTooPoor(string text)
    {
        if (canPurchase.Value && !RefreshPrice.CanPayPrice.Value) toasts.AddNotStackableToast(text, this);
    }

    protected void RefreshForHard(Action refresh, EventArgs getHard)
    {
        // The second half of a double tap: the first has spent the money.
        if (!hardButton.IsInteractive.Value) return;

        if (HardRefreshPrice.CanPayPrice.Value) refresh();
        else windows.Event(getHard);
    }
}
