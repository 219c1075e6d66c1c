using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Offers three ways to continue with an empty tank: brew fuel, fly home or walk.</summary>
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

        // Hide this window while the window of the selected option is open.
        foreach (IInteractableViewModel option in (IInteractableViewModel[])[evacuation, distillation])
        {
            Bind(option.IsActive, isOpen =>
            {
                if (viewModel.IsActive.Value) SetActive(!isOpen);
            }, cached: false, invokeOnStart: false);
        }
    }
}
