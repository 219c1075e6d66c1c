/*
 * Presents the levels of the workshop and its blacksmith, and turns the player's clicks into
 * events of the window state machine. The levels are the model's own observable items, passed on
 * without a copy, so a view follows the model directly. The three commands go through one private
 * method, which drops them while the window is not interactive. No command changes the model here:
 * the state machine decides which window comes next.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IMainViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IButtonViewModel UpgradeButton { get; }
    IReadOnlyModelItem<int> BlacksmithLevel { get; }
    IReadOnlyModelItem<float> BlacksmithLevelProgress { get; }
    IReadOnlyModelItem<bool> IsBlacksmithMaxLevel { get; }

    void ShowWorkshopUpgradeWindow();
    void ShowBlacksmithInfoWindow();
    void Leave();
}

/// <summary>View-model of the workshop's main window with the levels of the workshop and its blacksmith.</summary>
public sealed class MainViewModel : NestedStateMachineViewModel<IMainState>, IMainViewModel
{
    private readonly ButtonViewModel upgradeButton = new();
    private readonly INestedStateMachine windows;
    private readonly IWorkshopModel workshop;

    public MainViewModel(INestedStateMachine windows, IWorkshopModel workshop) : base(windows)
    {
        this.windows = windows;
        this.workshop = workshop;
        // At the maximum level there is nothing left to buy, so the flag is bound inverted:
        // IsMaxLevel true disables the button.
        upgradeButton.BindBoolInversed(workshop.IsMaxLevel);
        OnUnbind(upgradeButton.Unbind);
    }

    public IReadOnlyModelItem<int> Level => workshop.CurrentLevel;
    public IReadOnlyModelItem<bool> IsMaxLevel => workshop.IsMaxLevel;
    public IButtonViewModel UpgradeButton => upgradeButton;
    public IReadOnlyModelItem<int> BlacksmithLevel => workshop.BlacksmithLevel;
    public IReadOnlyModelItem<float> BlacksmithLevelProgress => workshop.BlacksmithLevelProgress;
    public IReadOnlyModelItem<bool> IsBlacksmithMaxLevel => workshop.IsBlacksmithMaxLevel;

    public void ShowWorkshopUpgradeWindow() => Raise(MainState.ShowWorkshopUpgrade);

    public void ShowBlacksmithInfoWindow() => Raise(MainState.ShowBlacksmithInfo);

    public void Leave() => Raise(ClosableState.CloseButton);

    /// <summary>
    /// Events must be raised through this method, because it holds the only check that keeps a
    /// click from changing the state while the window is not interactive.
    /// </summary>
    private void Raise(EventArgs button)
    {
        if (IsInteractive.Value) windows.Event(button);
    }
}
