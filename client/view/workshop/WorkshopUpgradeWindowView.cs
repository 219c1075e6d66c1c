/*
 * Presents the next workshop level: the change of level, a newly unlocked rarity, the unlocked
 * recipes and the price. Initialize registers the bindings, and each Show method redraws one
 * section when its value changes. The view model decides what an upgrade does; this window only
 * forwards the clicks.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.UpgradePopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The window that shows the benefits and the price of the workshop's next level.</summary>
public sealed class WorkshopUpgradeWindowView : DefaultAnimatedView
{
    /// <summary>
    /// The tiles now on display, kept so that ShowDrawings can destroy them before it adds new
    /// ones.
    /// </summary>
    private readonly List<UnlockedDrawingView> unlockedDrawings = [];

    private TextLabel windowTitleText = null!;
    private TextLabel levelText = null!;
    private SceneObject unlockedRarityPanel = null!;
    private TextLabel unlockedRarityText = null!;
    private SceneObject unlockedDrawingsPanel = null!;
    private TextLabel unlockedDrawingsPanelText = null!;
    private ScrollView unlockedDrawingsList = null!;
    private UnlockedDrawingView unlockedDrawingTemplate = null!;
    private TextLabel messageText = null!;
    private MultipleItemsPriceBlockView price = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ButtonInfo upgradeButtonInfo = null!;
    private IWorkshopUpgradeWindowViewModel viewModel = null!;

    [Inject]
    public void Initialize(IWorkshopUpgradeWindowViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(windowTitleText, "workshop_upgrade_label_main");
        BindText(unlockedDrawingsPanelText, "recipe_unlock");
        BindText(messageText, "workshop_upgrade_no_unlocks");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        // The second action handles clicks while the button is disabled, which the next binding
        // controls.
        BindButton(upgradeButtonInfo, "general_button_upgrade", viewModel.UpgradeSuccess, viewModel.UpgradeFailed);
        Bind(viewModel.UpgradeButton.IsInteractive, upgradeButtonInfo.SetInteractable);
        price.Initialize(viewModel.UpgradePrice);
        BindLocalized(ShowLevels, viewModel.CurrentLevel);
        BindLocalized(ShowRarity, viewModel.UnlockedRarity);
        BindToChangeCollection(viewModel.UnlockedReceipts, ShowDrawings);
    }

    private void ShowLevels()
    {
        string word = Localization.GetText("level");
        int level = viewModel.CurrentLevel.Value;
        // At level 4, this shows level 4, an arrow and level 5 in green.
        levelText.Text = $"{word} {level} {Helper.GetTextSprite("arrow_light_right")} {$"{word} {level + 1}".Color(UIColors.Green)}";
    }

    private void ShowRarity()
    {
        RarityEnum rarity = viewModel.UnlockedRarity.Value;
        // None means that the next level unlocks no rarity. The panel is then hidden, and the
        // method returns before it looks up a name for None.
        unlockedRarityPanel.SetActive(rarity != RarityEnum.None);
        if (rarity == RarityEnum.None) return;

        string name = Helper.GetRarityNameColored(rarity, Localization);
        unlockedRarityText.Text = Localization.GetText("workshop_upgrade_rarity_unlock", name);
    }

    private void ShowDrawings(IReadOnlyList<IReceipt> receipts)
    {
        // The list is rebuilt as a whole. Without this step, each change would add its tiles to
        // the old ones.
        unlockedDrawings.DestroyAll();
        foreach (IReceipt receipt in receipts) unlockedDrawings.Add(unlockedDrawingTemplate.Show(receipt.Product));
        // Scrolls back to the top, since the former position belonged to other content.
        unlockedDrawingsList.VerticalNormalizedPosition = 1;
        // Exactly one of the panel and the message is visible. The message depends on the recipes
        // alone, so it can appear together with an unlocked rarity.
        unlockedDrawingsPanel.SetActive(receipts.Count > 0);
        messageText.Owner.SetActive(receipts.Count == 0);
    }
}
