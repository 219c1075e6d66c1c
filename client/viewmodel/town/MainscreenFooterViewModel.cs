/*
 * Turns clicks on the settings, leaderboard and quest log buttons into events that open windows.
 * The three flags are the same item, mainscreen.IsInteractive, so the buttons change together.
 * Each Open method reads its flag again and ignores the click if it is false.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Mainscreen;

public interface IMainscreenFooterViewModel
{
    IReadOnlyModelItem<bool> IsSettingsInteractive { get; }
    IReadOnlyModelItem<bool> IsLeaderboardInteractive { get; }
    IReadOnlyModelItem<bool> IsQuestlogInteractive { get; }

    void OpenSettings();
    void OpenLeaderboard();
    void OpenQuestlog();
}

/// <summary>View-model of the three buttons at the bottom of the town's screen. They are inactive while a window is open.</summary>
public sealed class MainscreenFooterViewModel(IMainscreenViewModel mainscreen, INestedStateMachine windows) : IMainscreenFooterViewModel
{
    public IReadOnlyModelItem<bool> IsSettingsInteractive => mainscreen.IsInteractive;

    public IReadOnlyModelItem<bool> IsLeaderboardInteractive => mainscreen.IsInteractive;

    public IReadOnlyModelItem<bool> IsQuestlogInteractive => mainscreen.IsInteractive;

    public void OpenSettings()
    {
        if (IsSettingsInteractive.Value) windows.Event(DowntownEntryState.OpenSettings);
    }

    public void OpenLeaderboard()
    {
        if (IsLeaderboardInteractive.Value) windows.Event(DowntownEntryState.OpenLeaderboard);
    }

    public void OpenQuestlog()
    {
        // MainscreenViewModel.OpenQuestLog sends its event without checking IsInteractive, so the
        // check must happen here.
        if (IsQuestlogInteractive.Value) mainscreen.OpenQuestLog();
    }
}
