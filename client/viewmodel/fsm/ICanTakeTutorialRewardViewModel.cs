namespace Brassfold.Cinderlot.ViewModel;

/// <summary>A screen that a tutorial can lock, usually until the player has received the tutorial's reward.</summary>
public interface ICanTakeTutorialRewardViewModel
{
    /// <summary>
    /// Locks the screen until it opens again or a window above it closes. If the screen stays open, the tutorial stage therefore needs a
    /// visible reward in TutorialRewards.csv, which opens such a window.
    /// </summary>
    void DisableInteractive();
}
