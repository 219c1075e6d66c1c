using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Manor;

/// <summary>View-model of a window in which the player buys the next level of the manor or of one of its storages.</summary>
public interface IBaseManorPopupInterface : IInteractableViewModel
{
    IReadOnlyModelItem<int> CurrentLevel { get; }
    IReadOnlyModelItem<int> NextLevel { get; }

    /// <summary>The value that depends on the level: the number of workers or the capacity.</summary>
    IReadOnlyModelItem<int> CurrentLevelSpecificValue { get; }

    IReadOnlyModelItem<int> NextLevelSpecificValue { get; }
    IPriceItemViewModel UpgradeCost { get; }
    IButtonViewModel ActionButtonViewModel { get; }

    void Leave();

    /// <summary>Buys the next level and closes the window.</summary>
    void DoActionSuccess();

    /// <summary>Shows a message if the player cannot pay for the next level.</summary>
    void DoActionUnsuccess();
}

/// <inheritdoc cref="IBaseManorPopupInterface"/>
public abstract class ManorPopupViewModel<TState> : NestedStateMachineViewModel<TState>, IBaseManorPopupInterface
{
    private readonly INestedStateMachine windows;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly PriceItemViewModel upgradeCost;
    private readonly ButtonViewModel actionButton = new();
    private readonly BindingGroup subject = new();
    private readonly ModelItem<int> currentLevel = new(0);
    private readonly ModelItem<int> nextLevel = new(0);
    private readonly ModelItem<int> currentValue = new(0);
    private readonly ModelItem<int> nextValue = new(0);

    protected ManorPopupViewModel(
        INestedStateMachine windows, IManorModel manor, IPriceItemViewModelFactory prices, IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.windows = windows;
        Manor = manor;
        this.toasts = toasts;
        upgradeCost = Own(prices.GetPriceItemViewModel());
        actionButton.BindBoolNormal(upgradeCost.CanPayPrice);
        actionButton.BindBoolInversed(manor.UpgradeInProgress);
        OnUnbind(actionButton.Unbind);
        Own(subject);
    }

    public IReadOnlyModelItem<int> CurrentLevel => currentLevel;
    public IReadOnlyModelItem<int> NextLevel => nextLevel;
    public IReadOnlyModelItem<int> CurrentLevelSpecificValue => currentValue;
    public IReadOnlyModelItem<int> NextLevelSpecificValue => nextValue;
    public IPriceItemViewModel UpgradeCost => upgradeCost;
    public IButtonViewModel ActionButtonViewModel => actionButton;

    protected IManorModel Manor { get; }

    public void Leave() => windows.Event(ClosableState.CloseButton);

    public void DoActionSuccess()
    {
        // Ignore the second click of a double click.
        if (!actionButton.IsInteractive.Value) return;

        Upgrade();
        Leave();
    }

    public void DoActionUnsuccess()
    {
        if (!upgradeCost.CanPayPrice.Value) toasts.AddNotStackableToast("not_enough_resources", this);
    }

    protected abstract void Upgrade();

    /// <summary>
    /// Shows the current and the next level with their values and the price. Replaces the previous contents of the window.
    /// </summary>
    protected void Show(
        IReadOnlyModelItem<int> level, IReadOnlyModelItem<int> value, IReadOnlyModelItem<int> valueAtNextLevel,
        IReadOnlyModelItem<IPrice?> cost)
    {
        subject.Dispose();
        subject.Follow(level, currentLevel.Set);
        subject.Follow(level, reached => nextLevel.Set(reached + 1));
        subject.Follow(value, currentValue.Set);
        subject.Follow(valueAtNextLevel, nextValue.Set);
        subject.Follow(cost, upgradeCost.SetPrice);
    }
}
