namespace Brassfold.Cinderlot.ViewModel;

/// <summary>A screen that a tutorial locks while its reward is on the way.</summary>
public interface ICanTakeTutorialRewardViewModel
{
    /// <summary>Only the reward's closing window unlocks it: the stage needs a gift that is shown, in TutorialRewards.csv.</summary>
    void DisableInteractive();
}
