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
    public void Initialize(HireTutorialViewModel lesson, ITavernRecrutingViewModel recruiting)
    {
        base.Initialize(lesson);
        TavernRecrutingView screen = Get<TavernRecrutingView>()!;

        Teach(lesson.Intro, 0.1f, Next);
        Teach(lesson.Recruits, 1, Next, () => [Fader(recruits), Highlighter(recruits, Next)]);
        Teach(lesson.Rarities, 0.1f, Next, () => [Fader(rarities), Highlighter(rarities)]);
        Teach(lesson.Updates, 1, Next, () => [Fader(refreshButton), Highlighter(refreshButton, Next)]);
        Teach(lesson.ForceToHire, 1, () => PointAtHireButtons(card => card.InvokeActionButton + Next));
        Teach(lesson.Confirm, 1, () => PointAtHireButtons(card => card.InvokeActionButton));
        Teach(lesson.End, 1, Next + recruiting.DisableInteractive + recruiting.CheckTutorialLeaveCondition);

        IEnumerable<AreaView>? PointAtHireButtons(Func<RecruitView, Action> onClick) =>
            screen.AffordableRecruits?.Select(card => Finger(card.ActionButtonRect, onClick(card))).Append(Fader(recruits));
    }
}
