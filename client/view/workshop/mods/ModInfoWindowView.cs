using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The window about a mod. Its button adds the mod to the slot, or opens the window for crafting one.</summary>
public sealed class ModInfoWindowView : DefaultAnimatedView
{
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private TextLabel tipTitleText = null!;
    private TextLabel tipMessageText = null!;
    private TextLabel statsTitleText = null!;
    private CellContentView cellContentViewTemplate = null!;
    private StatsView statsView = null!;
    private AdvancedButton closeButton = null!;
    private ButtonInfo actionButtonInfo = null!;

    [Inject]
    public void Initialize(IModInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(nameText, viewModel.NameKey);
        BindText(descriptionText, viewModel.DescriptionKey);
        BindText(tipTitleText, "workshop_equipcraft_modlist_modinfo_label_location");
        BindText(tipMessageText, "mod_uknown_location");
        BindText(statsTitleText, "bonus_from_mods");
        BindText(actionButtonInfo.Label, viewModel.ActionKey);
        actionButtonInfo.Setup(viewModel.Action, SoundManager);
        closeButton.Setup(viewModel.Close, SoundManager);
        Bind(viewModel.IsActionButtonInteractive, actionButtonInfo.SetInteractable);
        Bind(viewModel.CellContent, cellContentViewTemplate.ShowOnly);
        Bind(viewModel.PieceIntervals, ranges => statsView.BindStatIntevals(ranges?.StatIntervals ?? []));
    }
}
