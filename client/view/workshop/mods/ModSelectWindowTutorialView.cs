using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the long tutorial about equipment in which the player selects a mod.</summary>
public sealed class ModSelectWindowTutorialView : CanvasTutorialProviderView
{
    private RectTransform window = null!;

    [Inject]
    public void Initialize(WorkshopModSelectWindowTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.ModList, 0.2f, Next, () => [Fader(window)]);
        AddStage(
            tutorial.ChooseMod,
            0.1f,
            () => Get<ModSelectWindowView>()!.SimplestMod is { } mod ? [Fader(window), Finger(mod, Next + mod.OnTutorialClick)] : null);
    }
}
