using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The part of the warehouse tutorial in which the player recycles a fuel can. The player can use either recycle button.</summary>
public sealed class WarehouseItemInfoTutorialView : CanvasTutorialProviderView
{
    private RectTransform recycleButton = null!;
    private RectTransform recycleManyButton = null!;

    [Inject]
    public void Initialize(WarehouseItemInfoTutorialViewModel tutorial, IWarehouseItemInfoWindowViewModel window)
    {
        base.Initialize(tutorial);
        Action salvage = window.TutorialSalvage + Next;
        AddStage(tutorial.Salvage, 0, () => [Finger(recycleButton, salvage), .. GetVisible([Invisible(recycleManyButton, salvage)])]);
    }
}
