/*
 * Shows what the next workshop level unlocks and costs, and buys it. The price view-model follows
 * the model's upgrade price, and its ability to pay feeds the upgrade button together with two
 * flags of the model. A view calls UpgradeSuccess to buy and UpgradeFailed to explain a refusal;
 * both check the current state again, so calling the wrong one does nothing. Closing is only an
 * event to the window state machine.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Workshop.UpgradePopup;

public interface IWorkshopUpgradeWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<int> CurrentLevel { get; }
    IReadOnlyModelItem<RarityEnum> UnlockedRarity { get; }
    IReadOnlyModelItemList<IReceipt> UnlockedReceipts { get; }
    IPriceItemViewModel UpgradePrice { get; }
    IButtonViewModel UpgradeButton { get; }

    /// <summary>Buys the next level of the workshop.</summary>
    void UpgradeSuccess();

    /// <summary>Shows a message if the player cannot pay for the next level.</summary>
    void UpgradeFailed();
    void Close();
}

/// <summary>View-model of the window in which the player buys the workshop's next level.</summary>
public sealed class WorkshopUpgradeWindowViewModel : NestedStateMachineViewModel<IWorkshopUpgradeState>, IWorkshopUpgradeWindowViewModel
{
    private readonly ButtonViewModel upgradeButton = new();
    private readonly IWorkshopModel workshop;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly INestedStateMachine windows;

    public WorkshopUpgradeWindowViewModel(
        IWorkshopModel workshop, IToastNotificationsViewModelInternal toasts, INestedStateMachine windows,
        IPriceItemViewModelFactory prices)
        : base(windows)
    {
        this.workshop = workshop;
        this.toasts = toasts;
        this.windows = windows;
        // Wraps each recipe of the model in a view-model and keeps the wrapped list in step with
        // the model's list. Own ties the mirror's lifetime to this view-model.
        UnlockedReceipts =
            Own(new MirroredList<Model.Workshop.IReceipt, IReceipt>(workshop.UpgradeUnlockedReceipts, recipe => new Receipt(recipe))).Items;
        UpgradePrice = Own(prices.GetPriceItemViewModel().Follow(workshop.UpgradePrice));
        upgradeButton.BindBoolNormal(UpgradePrice.CanPayPrice);
        // Both flags work inverted: the button is off at the maximum level and also while an
        // upgrade is running, which prevents a second purchase by a double click.
        upgradeButton.BindBoolInversed(workshop.IsMaxLevel, workshop.UpgradeInProgress);
        OnUnbind(upgradeButton.Unbind);
    }

    public IReadOnlyModelItem<int> CurrentLevel => workshop.CurrentLevel;
    public IReadOnlyModelItem<RarityEnum> UnlockedRarity => workshop.UpgradeUnlockedRarity;
    public IReadOnlyModelItemList<IReceipt> UnlockedReceipts { get; }
    public IPriceItemViewModel UpgradePrice { get; }
    public IButtonViewModel UpgradeButton => upgradeButton;

    public void UpgradeSuccess()
    {
        if (!upgradeButton.IsInteractive.Value) return;

        workshop.Upgrade();
        // The window closes here only if the model already reports the maximum level when Upgrade
        // returns. Otherwise it stays open for the next level.
        if (workshop.IsMaxLevel.Value) Close();
    }

    public void UpgradeFailed()
    {
        // A running upgrade also disables the button, but it is no lack of resources, so it gives
        // no message.
        if (!workshop.UpgradeInProgress.Value && !UpgradePrice.CanPayPrice.Value) toasts.AddNotStackableToast("not_enough_resources", this);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);
}
