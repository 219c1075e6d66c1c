using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the long tutorial about equipment in which the player adds a mod.</summary>
public sealed class ModInfoWindowTutorialView : CanvasTutorialProviderView
{
    private RectTransform window = null!;
    private RectTransform actionButton = null!;

    [Inject]
    public void Initialize(WorkshopModInfoWindowTutorialViewModel tutorial, IModInfoWindowViewModel mod)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.ModInfo, 0.1f, () => [Fader(window), Finger(actionButton, mod.Action + Next)]);
    }
}
