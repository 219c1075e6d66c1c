using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ITutorialViewModel
{
    IReadOnlyModelItem<bool> IsCanShowAutoSkillButton { get; }
}

/// <summary>Provides the features of the battle screen that the story has unlocked.</summary>
public sealed class TutorialViewModel(ITutorialModel tutorialModel) : ITutorialViewModel
{
    public IReadOnlyModelItem<bool> IsCanShowAutoSkillButton => tutorialModel.IsCanShowAutoSkillButton;
}
