using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// The part of the short tutorial about equipment in which the player adds a mod. It never appears, because TutorialStages.csv does not
/// contain its stage.
/// </summary>
public sealed class ModInfoWindowTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform window = null!;
    private RectTransform actionButton = null!;

    [Inject]
    public void Initialize(ModInfoWindowTutorialSecondViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.ModInfo, 0.1f, () => [Fader(window), Finger(actionButton, tutorial.TutorialClickAction)]);
    }
}
