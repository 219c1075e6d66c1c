using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The long tutorial about the first page of the workshop. At its end, the player opens a category of recipes.</summary>
public sealed class HubTutorialView : CanvasTutorialProviderView
{
    private HubButtonView[] buttons = [];

    [Inject]
    public void Initialize(WorkshopHubTutorialViewModel tutorial, IHubViewModel hub)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Categories, 0.2f, () => [new GroupAreaView(buttons, AreaTypeEnum.Fader), .. buttons.Select(PointAt)]);

        // Returns the area for the button of a category. The player may click any of these buttons, but the hand points only at armour.
        AreaView PointAt(HubButtonView button)
        {
            Action open = (() => hub.OpenTab(button.Category)) + Next;
            return button.Category == DrawingTypeEnum.Armor ? Finger(button, open) : Invisible(button, open);
        }
    }
}
