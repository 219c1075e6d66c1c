using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

public interface ITutorialViewModel
{
    IReadOnlyModelItem<bool> IsCanShowAutoSkillButton { get; }
}

/// <summary>Reports whether the story has unlocked the button for automatic fighting.</summary>
public sealed class TutorialViewModel(ITutorialModel tutorialModel) : ITutorialViewModel
{
    public IReadOnlyModelItem<bool> IsCanShowAutoSkillButton => tutorialModel.IsCanShowAutoSkillButton;
}
