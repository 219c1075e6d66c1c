/*
 * Adds two tutorial stages, one for the upgrade button and one for the blacksmith, each of which
 * ends by opening the matching window.
 */
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the workshop tutorial about the level of the workshop and about the blacksmith.</summary>
public sealed class MainTutorialView : CanvasTutorialProviderView
{
    private RectTransform upgradeButton = null!;
    private RectTransform smith = null!;

    [Inject]
    public void Initialize(WorkshopMainTutorialViewModel tutorial, IMainViewModel workshop)
    {
        base.Initialize(tutorial);
        // The combined delegate runs in order, so the tutorial moves on before the window opens.
        AddStage(tutorial.Upgrade, 0.5f, Next, () => Show(upgradeButton, Next + workshop.ShowWorkshopUpgradeWindow));
        AddStage(tutorial.Mech, 0.5f, Next, () => Show(smith, Next + workshop.ShowBlacksmithInfoWindow));
    }

    /// <summary>
    /// Both areas get the same action, so a click on either has the same effect.
    /// </summary>
    private static AreaView[] Show(RectTransform target, Action onClick) => [Fader(target, onClick), Highlighter(target, onClick)];
}
