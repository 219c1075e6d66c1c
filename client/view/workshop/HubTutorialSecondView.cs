using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The short tutorial about the first page of the workshop. At its end, the player opens the recipes for armour.</summary>
public sealed class HubTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform armour = null!;

    [Inject]
    public void Initialize(WorkshopHubSecondTutorialViewModel tutorial, IHubViewModel hub)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Categories, 0.2f, () => [Fader(armour), Finger(armour, (() => hub.OpenTab(DrawingTypeEnum.Armor)) + Next)]);
    }
}
