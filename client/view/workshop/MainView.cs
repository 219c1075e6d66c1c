/*
 * Binds the header of the workshop screen and its buttons to the main view model. Initialize
 * registers everything once; the windows for the blacksmith and the upgrade are opened by the view
 * model, not from here. ShowSmith redraws the blacksmith's level, bar and progress text together
 * from the stored view model.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The main screen of the workshop. It shows the levels of the workshop and the blacksmith around its pages.</summary>
public sealed class MainView : DefaultAnimatedView
{
    private TextLabel screenTitleText = null!;
    private BuildingLevelView headerLevel = null!;
    private TextLabel blacksmithLevelText = null!;
    private TextLabel blacksmithProgressText = null!;
    private Image blacksmithProgressImage = null!;
    private AdvancedButton blacksmithInfoAdvancedButton = null!;
    private ButtonInfo leaveButtonInfo = null!;
    private ButtonInfo workshopUpgradeButtonInfo = null!;
    private IMainViewModel viewModel = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IMainViewModel viewModel)
    {
        // ShowSmith reads this field, so it is set before the bindings are registered.
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(screenTitleText, "workshop_label_main");
        BindButton(leaveButtonInfo, "general_button_back", viewModel.Leave);
        blacksmithInfoAdvancedButton.Setup(viewModel.ShowBlacksmithInfoWindow, SoundManager);
        // Set up without a text key, unlike the leave button, because the caption depends on
        // IsMaxLevel and is bound separately below.
        workshopUpgradeButtonInfo.Setup(viewModel.ShowWorkshopUpgradeWindow, SoundManager);
        Bind(viewModel.UpgradeButton.IsInteractive, workshopUpgradeButtonInfo.SetInteractable);

        headerLevel.Follow(viewModel.Level);
        BindLocalized(
            () => workshopUpgradeButtonInfo.SetText(
                Localization.GetText(viewModel.IsMaxLevel.Value ? "max_level_workshop" : "workshop_button_upgrade")),
            viewModel.IsMaxLevel);
        // One handler serves all three values, since the maximum level changes how the progress is
        // shown.
        BindLocalized(ShowSmith, viewModel.BlacksmithLevel, viewModel.BlacksmithLevelProgress, viewModel.IsBlacksmithMaxLevel);
    }

    private void ShowSmith()
    {
        bool isMaxLevel = viewModel.IsBlacksmithMaxLevel.Value;
        // A share from 0 to 1, not a percentage. The format below multiplies it by 100, so 0.0042
        // is shown as 0.42%, and 0.5 as 50%.
        float progress = viewModel.BlacksmithLevelProgress.Value;
        blacksmithLevelText.Text = Helper.GetBuildingLevelText(viewModel.BlacksmithLevel.Value, Localization);
        blacksmithProgressImage.FillAmount = isMaxLevel ? 1 : progress;

        // Show two decimals, because a cheap item increases a skilled blacksmith's progress by less than a percent.
        blacksmithProgressText.Text = isMaxLevel ? Localization.GetText("general_maxlvl") : $"{progress:0.##%}";
    }
}
