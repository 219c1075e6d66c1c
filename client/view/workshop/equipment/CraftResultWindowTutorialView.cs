using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The last stage of the long tutorial in which the player crafts equipment.</summary>
public sealed class CraftResultWindowTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(WorkshopCraftResultWindowTutorialViewModel tutorial, ICraftResultWindowViewModel window)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.End, 0.2f, window.DisableInteractive + Next, () => []);
    }
}
