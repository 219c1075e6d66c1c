using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>All mods by what they improve: those that the player has, and drawings of the others.</summary>
public sealed class ModSelectWindowView : DefaultAnimatedView
{
    private TextLabel windowTitleText = null!;
    private ModsPanelView modsPanelViewTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;

    [Inject]
    public void Initialize(IModSelectWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(windowTitleText, "workshop_equipcraft_modlist_label_main");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindToAddItem(viewModel.ModPanels, panel => modsPanelViewTemplate.Clone().Initialize(panel));
    }
}
