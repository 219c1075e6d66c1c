using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The short tutorial about recruits. The player must hire one, and then returns to the town.</summary>
public sealed class TavernRecrutingTutorial2View : CanvasTutorialProviderView
{
    private RectTransform recruits = null!;
    private RectTransform clock = null!;

    [Inject]
    public void Initialize(HireTutorial2ViewModel tutorial, ITavernRecrutingViewModel recruiting)
    {
        base.Initialize(tutorial);
        TavernRecrutingView screen = Get<TavernRecrutingView>()!;

        AddStage(tutorial.Recruits, 1, Next, () => [Fader(recruits), Highlighter(recruits, Next)]);
        AddStage(tutorial.Updates, 0.2f, Next, () => [Fader(clock), Highlighter(clock)]);
        AddStage(tutorial.ForceToHire, 1, () =>
            screen.AffordableRecruits?.Select(card => Finger(card.ActionButtonRect, Next + card.InvokeActionButton))
                .Append(Fader(recruits)));
        AddStage(tutorial.End, 0.05f, Next + recruiting.DisableInteractive + recruiting.LeaveToDowntown);
    }
}
