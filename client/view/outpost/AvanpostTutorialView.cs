using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost;

/// <summary>The tutorial that shows the player how to open the list of people at the outpost.</summary>
public sealed class AvanpostTutorialView : CanvasTutorialProviderView
{
    private RectTransform toNpcButton = null!;

    [Inject]
    public void Initialize(AvanpostTutorialViewModel tutorial, IAvanpostViewModel outpost)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 1, () => [Fader(toNpcButton), Finger(toNpcButton, Next + outpost.ToNpc)]);
        AddStage(tutorial.Npc, 1, () => [Fader(toNpcButton), Finger(toNpcButton, outpost.ToNpc)]);
    }
}
