using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITavernUpgradeViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<int> CurrentLevel { get; }
    IReadOnlyModelItem<int> CurrentCapacity { get; }
    IReadOnlyModelItem<int> NextCapacity { get; }
    IReadOnlyModelItem<int> CurrentMaxHeroLevel { get; }
    IReadOnlyModelItem<int> NextMaxHeroLevel { get; }
    IReadOnlyModelItem<bool> UpgradeInProcess { get; }
    IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances { get; }
    IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> NextLevelChances { get; }
    IButtonViewModel UpgradeButton { get; }
    IPriceItemViewModel UpgradeCost { get; }

    void Leave();

    /// <summary>Buys the next level of the tavern.</summary>
    void UpgradeSuccess();

    /// <summary>Shows that the player cannot afford the next level. Shows nothing while an upgrade is in progress.</summary>
    void UpgradeFailed();
}

/// <summary>View-model of the window that compares the current level of the tavern with the next one, which the player can buy.</summary>
public sealed class TavernUpgradeViewModel : NestedStateMachineViewModel<IUpgradeTavernDialogState>, ITavernUpgradeViewModel
{
    private readonly ITavernModel tavern;
    private readonly ITavernUpgradeModel upgrade;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ButtonViewModel upgradeButton = new();

    public TavernUpgradeViewModel(
        IReadOnlyNestedStateMachine windows, ITavernModel tavern, ITavernUpgradeModel upgrade, IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices)
        : base(windows)
    {
        this.tavern = tavern;
        this.upgrade = upgrade;
        this.toasts = toasts;
        UpgradeCost = Own(prices.GetPriceItemViewModel().Follow(upgrade.UpgradeCost));
        upgradeButton.BindBoolNormal(UpgradeCost.CanPayPrice, IsInteractive);
        upgradeButton.BindBoolInversed(upgrade.UpgradeInProcess);
        OnUnbind(upgradeButton.Unbind);
        Bind(tavern.IsMaxLevel, CloseAtMaxLevel);
        Bind(tavern.Level, ShowNewLevel, invokeOnStart: false);
    }

    public IReadOnlyModelItem<int> CurrentLevel => tavern.Level;
    public IReadOnlyModelItem<int> CurrentCapacity => tavern.Capacity;
    public IReadOnlyModelItem<int> NextCapacity => tavern.NextLevelCapacity;
    public IReadOnlyModelItem<int> CurrentMaxHeroLevel => tavern.CurrentMaxHeroLevel;
    public IReadOnlyModelItem<int> NextMaxHeroLevel => tavern.NextMaxHeroLevel;
    public IReadOnlyModelItem<bool> UpgradeInProcess => upgrade.UpgradeInProcess;
    public IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances => tavern.CurrentLevelChances;
    public IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> NextLevelChances => tavern.NextLevelChances;
    public IButtonViewModel UpgradeButton => upgradeButton;
    public IPriceItemViewModel UpgradeCost { get; }

    public void Leave() => upgrade.Leave();

    public void UpgradeSuccess()
    {
        // Ignore the second click of a double click, because the first one has already requested the upgrade.
        if (upgradeButton.IsInteractive.Value) upgrade.UpgradeLevel();
    }

    public void UpgradeFailed()
    {
        if (!UpgradeInProcess.Value) toasts.AddNotStackableToast("general_text_upgrade_notenough", this);
    }

    /// <summary>
    /// Closes the window after a reconnect if the player has bought the highest level, but the response was lost with the connection.
    /// </summary>
    protected override void Enter() => CloseAtMaxLevel(tavern.IsMaxLevel.Value);

    /// <summary>Shows a message with the level that the player has just bought. The window itself already offers the next one.</summary>
    private void ShowNewLevel(int level)
    {
        if (IsActive.Value) toasts.AddToast("upgrade_bar_done", 0, level);
    }

    /// <summary>Closes the window at the highest level, because it has no next level to show.</summary>
    private void CloseAtMaxLevel(bool isMaxLevel)
    {
        // During a reconnect, the window is covered and cannot be closed.
        if (isMaxLevel && this.TakesInput()) Leave();
    }
}
