namespace Brassfold.Cinderlot.ViewModel;

/// <summary>A screen that a tutorial locks while its reward is on the way.</summary>
public interface ICanTakeTutorialRewardViewModel
{
    void DisableInteractive();
}
