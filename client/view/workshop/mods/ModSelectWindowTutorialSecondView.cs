using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// The part of the short tutorial about equipment in which the player selects a mod. It never appears, because TutorialStages.csv does not
/// contain its stage.
/// </summary>
public sealed class ModSelectWindowTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform window = null!;

    [Inject]
    public void Initialize(ModSelectWindowTutorialSecondViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(
            tutorial.ChooseMod,
            0.1f,
            () => Get<ModSelectWindowView>()!.SimplestMod is { } mod ? [Fader(window), Finger(mod, Next + mod.OnTutorialClick)] : null);
    }
}
