using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.View.Manor;

/// <summary>The main screen of the manor, with the workers, the resources they produce, and the time until the next delivery.</summary>
public sealed class ManorMainView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel workers = null!;
    private TextLabel scrapCountText = null!;
    private BuildingLevelView barracksLevel = null!;
    private TextLabel timerTitleText = null!;
    private ManorItemInfoView[] manorItems = [];
    private TimerView deliveryTimer = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo barrackUpgradeButtonInfo = null!;
    private ButtonInfo adsButton = null!;
    private IManorViewModel viewModel = null!;

    /// <summary>The colour of the number of free workers.</summary>
    public Color CountColor { get; set; }

    /// <summary>The rows for the resources, from top to bottom.</summary>
    public IReadOnlyList<ManorItemInfoView> ManorItems => manorItems;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IManorViewModel viewModel)
    {
        base.Initialize(viewModel);
        this.viewModel = viewModel;
        BindText(titleText, "manor_label_main");
        BindText(timerTitleText, "manor_label_timer");
        barracksLevel.Follow(viewModel.ManorLevel);
        BindLocalized(ShowFreeWorkers, viewModel.FreeWorkers);
        BindLocalized(() => scrapCountText.Text = UITextHelper.NumberFormatter.Format(viewModel.ScrapCount.Value), viewModel.ScrapCount);
        foreach (ManorItemInfoView item in manorItems)
            item.Setup(viewModel.ResourcesInfoItems.Single(building => building.ResourceType == item.ResourceType));

        // Start the timer now, because it also requests the deliveries while the player is elsewhere in the town.
        deliveryTimer.Initialize(viewModel.DeliveryTimer);

        BindButton(backButtonInfo, "back", viewModel.Leave);
        barrackUpgradeButtonInfo.Setup(viewModel.ShowUpgradeBarracksDialog, SoundManager);
        BindLocalized(ShowUpgradeButton, viewModel.IsMaxLevel);
        adsButton.Setup(viewModel.SpeedUpManorByAds, viewModel.SpeedUpManorByAdsDisabled, SoundManager);
        Bind(viewModel.AdsButton.IsInteractive, adsButton.SetInteractable);
        BindWithoutArgument(viewModel.AdsButton.IsInteractive, ShowBoostButton);
        BindWithoutArgument(viewModel.SpeedUpActive, ShowBoostButton);
        BindLocalized(ShowBoost, viewModel.SpeedUpActive);

        // The button is visible only if a video is available or while a boost is running. In the second case, it shows the remaining time.
        void ShowBoostButton() => adsButton.ObjectActive(viewModel.AdsButton.IsInteractive.Value || viewModel.SpeedUpActive.Value);

        void ShowFreeWorkers() => workers.Text =
            $"{Localization.GetText("manor_free_workers")}: {$"{viewModel.FreeWorkers.Value}".Color(CountColor)}";

        void ShowUpgradeButton()
        {
            bool isMaxLevel = viewModel.IsMaxLevel.Value;
            barrackUpgradeButtonInfo.Interactable = !isMaxLevel;
            barrackUpgradeButtonInfo.SetText(Localization.GetText(isMaxLevel ? "general_maxlvl" : "manor_button_hireworkers"));
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (viewModel.SpeedUpActive.Value && IsActiveInCanvas) ShowBoost();
    }

    private void ShowBoost() => adsButton.SetText(viewModel.SpeedUpActive.Value
        ? Helper.GetTimeText(viewModel.AdsBoostTimer.TimeLeft)
        : Localization.GetText("manor_button_speedup"));
}
