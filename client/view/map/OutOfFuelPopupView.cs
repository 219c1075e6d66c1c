using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Offers the three ways out of an empty tank.</summary>
public sealed class OutOfFuelPopupView : AnimatedPopupView
{
    private TextLabel titleText = null!;
    private ButtonInfo craftFuelButtonInfo = null!;
    private ButtonInfo evacuationButtonInfo = null!;
    private ButtonInfo escapeButtonInfo = null!;

    [Inject]
    public void Initialize(IOutOfFuelPopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "map_nofuel_label_main");
        BindButton(craftFuelButtonInfo, "map_nofuel_label_brew", viewModel.CraftFuel);
        BindButton(evacuationButtonInfo, "map_nofuel_label_evac", viewModel.Evacuate);
        BindButton(escapeButtonInfo, "map_nofuel_label_foot", viewModel.Escape);
    }
}
