using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The long tutorial about recruits. The player must hire one.</summary>
public sealed class TavernRecrutingTutorialView : CanvasTutorialProviderView
{
    private RectTransform recruits = null!;
    private RectTransform rarities = null!;
    private RectTransform refreshButton = null!;

    [Inject]
    public void Initialize(HireTutorialViewModel tutorial, ITavernRecrutingViewModel recruiting)
    {
        base.Initialize(tutorial);
        TavernRecrutingView screen = Get<TavernRecrutingView>()!;

        AddStage(tutorial.Intro, 0.1f, Next);
        AddStage(tutorial.Recruits, 1, Next, () => [Fader(recruits), Highlighter(recruits, Next)]);
        AddStage(tutorial.Rarities, 0.1f, Next, () => [Fader(rarities), Highlighter(rarities)]);
        AddStage(tutorial.Updates, 1, Next, () => [Fader(refreshButton), Highlighter(refreshButton, Next)]);
        AddStage(tutorial.ForceToHire, 1, () => PointAtHireButtons(card => card.InvokeActionButton + Next));
        AddStage(tutorial.Confirm, 1, () => PointAtHireButtons(card => card.InvokeActionButton));
        AddStage(tutorial.End, 1, Next + recruiting.DisableInteractive + recruiting.CheckTutorialLeaveCondition);

        IEnumerable<AreaView>? PointAtHireButtons(Func<RecruitView, Action> onClick) =>
            screen.AffordableRecruits?.Select(card => Finger(card.ActionButtonRect, onClick(card))).Append(Fader(recruits));
    }
}
