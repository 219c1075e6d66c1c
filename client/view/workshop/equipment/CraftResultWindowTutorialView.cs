using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The last stage of the tutorial in which the player crafts equipment.</summary>
public sealed class CraftResultWindowTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(WorkshopCraftResultWindowTutorialViewModel lesson, ICraftResultWindowViewModel window)
    {
        base.Initialize(lesson);
        Teach(lesson.End, 0.2f, window.DisableInteractive + Next, () => []);
    }
}
