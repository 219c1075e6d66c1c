using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Offers the three ways out of an empty tank.</summary>
public sealed class OutOfFuelPopupView : AnimatedPopupView
{
    private TextLabel titleText = null!;
    private ButtonInfo craftFuelButtonInfo = null!;
    private ButtonInfo evacuationButtonInfo = null!;
    private ButtonInfo escapeButtonInfo = null!;

    [Inject]
    public void Initialize(
        IOutOfFuelPopupViewModel viewModel, IEvacuationPopupViewModel evacuation, IFuelDistillationPopupViewModel distillation)
    {
        base.Initialize(viewModel);
        BindText(titleText, "map_nofuel_label_main");
        BindButton(craftFuelButtonInfo, "map_nofuel_label_brew", viewModel.CraftFuel);
        BindButton(evacuationButtonInfo, "map_nofuel_label_evac", viewModel.Evacuate);
        BindButton(escapeButtonInfo, "map_nofuel_label_foot", viewModel.Escape);

        // The window of the chosen way takes this one's place.
        foreach (IInteractableViewModel way in (IInteractableViewModel[])[evacuation, distillation])
        {
            Bind(way.IsActive, isOpen =>
            {
                if (viewModel.IsActive.Value) SetActive(!isOpen);
            }, cached: false, invokeOnStart: false);
        }
    }
}
