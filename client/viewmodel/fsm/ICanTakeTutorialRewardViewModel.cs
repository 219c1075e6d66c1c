namespace Brassfold.Cinderlot.ViewModel;

/// <summary>A screen that a tutorial locks until the player has received the tutorial's reward.</summary>
public interface ICanTakeTutorialRewardViewModel
{
    /// <summary>
    /// Locks the screen. Only closing the reward window unlocks it, so the tutorial stage needs a visible reward in TutorialRewards.csv.
    /// </summary>
    void DisableInteractive();
}
