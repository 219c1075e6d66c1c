using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The window that shows the benefits and the price of the tavern's next level.</summary>
public sealed class TavernUpgradeView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel levelLabel = null!;
    private TextLabel capacityLabel = null!;
    private TextLabel maxHeroLevelLabel = null!;
    private RectTransform[] chanceColumns = [];
    private UpgradeChancePanel chanceTemplate = null!;
    private MultipleItemsPriceBlockView priceBlock = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ButtonInfo upgradeButtonInfo = null!;
    private ITavernUpgradeViewModel viewModel = null!;

    [Inject]
    public void Initialize(ITavernUpgradeViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "upgrade_bar");
        BindLocalized(
            () => Compare(levelLabel, "level", viewModel.CurrentLevel.Value, viewModel.CurrentLevel.Value + 1), viewModel.CurrentLevel);
        BindLocalized(
            () => Compare(capacityLabel, "capacity", viewModel.CurrentCapacity.Value, viewModel.NextCapacity.Value),
            viewModel.CurrentCapacity, viewModel.NextCapacity);
        BindLocalized(
            () => Compare(
                maxHeroLevelLabel, "tavern_upgrade_max_mercenary_level",
                viewModel.CurrentMaxHeroLevel.Value, viewModel.NextMaxHeroLevel.Value),
            viewModel.CurrentMaxHeroLevel, viewModel.NextMaxHeroLevel);

        priceBlock.Initialize(viewModel.UpgradeCost);
        BindButton(closeButtonInfo, "close", viewModel.Leave);
        BindButton(upgradeButtonInfo, "general_button_upgrade", viewModel.UpgradeSuccess, viewModel.UpgradeFailed);
        Bind(viewModel.UpgradeButton.IsInteractive, upgradeButtonInfo.SetInteractable);
    }

    /// <summary>Lists the probability of each rarity of recruits in several columns, the best rarity first.</summary>
    protected override void OnFirstOpen()
    {
        RarityEnum[] rarities = [.. viewModel.CurrentLevelChances.Keys.OrderDescending()];
        foreach ((int index, RarityEnum rarity) in rarities.Index())
        {
            UpgradeChancePanel panel = chanceTemplate.CloneChild(chanceColumns[index * chanceColumns.Length / rarities.Length]);
            panel.Startup(rarity, viewModel.CurrentLevelChances[rarity], viewModel.NextLevelChances[rarity]);
        }
    }

    private void Compare(TextLabel label, string key, int now, int next) =>
        label.Text = Helper.GetChangeText(Localization.GetText(key), now, next);
}
