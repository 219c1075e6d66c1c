/*
 * Binds the labels, the progress bar and the bonus rows of the blacksmith window to its view
 * model. Initialize stores the view model and registers the bindings; ShowLevel and ShowNextBonus
 * take no arguments and read the current values from the stored field, so several observable
 * values can share one handler. The list of bonuses drives both the rows and the choice between
 * the stats panel and the text for an empty list.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Shows the blacksmith's level, his current bonuses and the bonus of the next level.</summary>
public sealed class BlacksmithInfoWindowView : DefaultAnimatedView
{
    private TextLabel blacksmithNameText = null!;
    private TextLabel currentLevelText = null!;
    private TextLabel nextLevelText = null!;
    private Image levelProgressImage = null!;
    private SceneObject nextLevelPanel = null!;
    private TextLabel nextLevelBonusText = null!;
    private TextLabel statsPanelTitleLabel = null!;
    private SceneObject statsPanel = null!;
    private BlacksmithStatView statViewTemplate = null!;
    private TextLabel noBonusText = null!;
    private ButtonInfo closeButtonInfo = null!;
    private IBlacksmithInfoWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(IBlacksmithInfoWindowViewModel viewModel)
    {
        // Set before any binding is registered, because both handlers read this field.
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(blacksmithNameText, "mechanic_name");
        BindText(statsPanelTitleLabel, "workshop_mech_label_stats");
        BindText(noBonusText, "not_mechanic_bonus");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindLocalized(ShowLevel, viewModel.Level, viewModel.LevelProgress, viewModel.IsMaxLevel);
        BindLocalized(ShowNextBonus, viewModel.Level, viewModel.NextBonus);
        BindViews(viewModel.Bonuses, bonus => statViewTemplate.Clone(row => row.Initialize(bonus)));
        BindToChangeCollection(viewModel.Bonuses, bonuses =>
        {
            statsPanel.SetActive(bonuses.Count > 0);
            noBonusText.Owner.SetActive(bonuses.Count == 0);
        });
    }

    private void ShowLevel()
    {
        // At level 4 below the maximum, the labels show 4 and 5. At the maximum, the second label
        // changes to the maximum text, and the panel of the next level is hidden.
        bool isMaxLevel = viewModel.IsMaxLevel.Value;
        int level = viewModel.Level.Value;
        currentLevelText.Text = Helper.GetBuildingLevelText(level, Localization);
        nextLevelText.Text = isMaxLevel ? Localization.GetText("general_maxlvl") : Helper.GetBuildingLevelText(level + 1, Localization);
        nextLevelPanel.SetActive(!isMaxLevel);
        // The bar is full at the maximum level, whatever LevelProgress holds.
        levelProgressImage.FillAmount = isMaxLevel ? 1 : viewModel.LevelProgress.Value;
    }

    /// <summary>
    /// Depends on the level as well as the bonus, because the text names level + 1. With level 3
    /// and a value of 0.125, it mentions level 4 and ends in "+12.5%". A null bonus and the type
    /// None both lead to the text for no bonus.
    /// </summary>
    private void ShowNextBonus() => nextLevelBonusText.Text = viewModel.NextBonus.Value is { Type: not StatType.None } bonus
        ? $"{Localization.GetText("workshop_mech_label_main", viewModel.Level.Value + 1)} "
            + $"{bonus.Type.Localize(Localization).ToLowerInvariant()} +{BlacksmithStatView.Percent(bonus.Value.Value)}"
        : Localization.GetText("workshop_mech_label_nobonus");
}
