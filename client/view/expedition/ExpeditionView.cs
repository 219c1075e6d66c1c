using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The screen on which the player prepares an expedition, with the squad in front of its car.</summary>
public sealed class ExpeditionView : DefaultAnimatedView
{
    private const float LowFuel = 0.2f;

    private readonly List<HeroPanelView> heroPanels = [];

    private TextLabel screenTitleText = null!;
    private TextLabel carsCountLabel = null!;
    private TextLabel squadPowerText = null!;
    private TextLabel squadPowerValue = null!;
    private TextLabel fuelLabel = null!;
    private TextLabel fillTankLabel = null!;
    private Image car = null!;
    private GlidingFill fuelBar = null!;
    private HeroPanelView heroPanelView = null!;
    private SquadFigureView squadFigure = null!;
    private AdvancedButton buttonAddFuel = null!;
    private AdvancedButton buttonBuyAnalyzer = null!;
    private AdvancedButton fuelAds = null!;
    private ButtonInfo openGarageButtonInfo = null!;
    private ButtonInfo goButtonInfo = null!;
    private ButtonInfo closeButtonInfo = null!;
    private CommonNewNotificationView openGarageButtonNewNotificationView = null!;
    private SceneObject lootFlag = null!;
    private CommonNewNotificationView newNotificationView = null!;

    private IExpeditionViewModel expedition = null!;
    private int shownCar = -1;

    public IReadOnlyList<HeroPanelView> HeroPanels => heroPanels;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IExpeditionViewModel viewModel, ILocationsViewModel locations, IExpeditionBuildingViewModel building)
    {
        base.Initialize(viewModel);
        expedition = viewModel;
        BindText(screenTitleText, "expedition_gather_squad");
        BindLocalized(() => squadPowerText.Text = $"{Localization.GetText("expedition_squad_total_power")}:");
        BindText(fillTankLabel, "expedition_label_ad_fuel");
        BindButton(closeButtonInfo, "general_button_back", viewModel.Back);
        BindButton(openGarageButtonInfo, "expedition_goto_garage", viewModel.OpenGarage);
        BindButton(goButtonInfo, "expedition_goto_locations", viewModel.OpenChooseLocation);
        buttonAddFuel.Setup(viewModel.OpenAddFuel, SoundManager);
        fuelAds.Setup(viewModel.OpenFuelAds, SoundManager);
        buttonBuyAnalyzer.Setup(viewModel.OpenBuyAnalyzer, SoundManager);
        openGarageButtonNewNotificationView.Initialize(viewModel.GarageNewNotification);
        Bind(building.IsAnyCarLoaded, lootFlag.SetActive);
        newNotificationView.Initialize(locations.NewLocationsNotifier);

        foreach (IHeroPanelViewModel slot in viewModel.HeroesSquad)
        {
            heroPanels.Add(heroPanelView.Clone());
            heroPanels[^1].Initialize(slot);
            squadFigure.Clone().Initialize(slot, seat: heroPanels.Count);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        BindLocalized(() => squadPowerValue.Text = UITextHelper.NumberFormatter.Format(expedition.SquadPower.Value), expedition.SquadPower);
        Bind(expedition.FuelCount, count => fuelLabel.Text = count);
        BindWithoutArgument(expedition.FuelAmount, UpdateFuel);
        BindWithoutArgument(expedition.FuelAdsAvailable, UpdateFuel);
        BindWithoutArgument(expedition.FuelForAdsInProgress, UpdateFuel);
        BindLocalized(UpdateCarsCountLabel, expedition.AvailableCars);
        BindToChangeCollection(expedition.AllCars, _ => UpdateCarsCountLabel());
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        buttonBuyAnalyzer.ObjectActive(expedition.IsBattleAnalyzerAvailable);
    }

    // Does nothing, so that the tutorial about this screen can run. The base method would pause the tutorial, because the property
    // IsInteractive of this screen's view-model is always false.
    protected override void SetInteractive(bool value)
    {
    }

    // Updates the car in each frame, because the player can select another one in the garage, which opens above this screen.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (shownCar == expedition.SelectedCarIndex) return;

        shownCar = expedition.SelectedCarIndex;
        car.Sprite = Helper.GetSprite($"expedition/car_{Helper.GetCarLook(shownCar)}");
    }

    private void UpdateFuel()
    {
        int fuel = expedition.FuelAmount.Value.x;
        int tank = expedition.FuelAmount.Value.y;
        float share = tank > 0 ? (float)fuel / tank : 1;
        fuelBar.Show(share);
        fuelBar.Get<Image>()!.Sprite = Helper.GetSprite(share < LowFuel ? "expedition/fuel_low" : "expedition/fuel");

        bool isAdOffered =
            share <= expedition.FuelTankAdsThreshold && expedition.FuelAdsAvailable.Value && !expedition.FuelForAdsInProgress.Value;
        fuelAds.ObjectActive(isAdOffered);
        buttonAddFuel.ObjectActive(!isAdOffered);
        buttonAddFuel.SetInteractable(fuel < tank);
    }

    private void UpdateCarsCountLabel()
    {
        int free = expedition.AvailableCars.Value;
        string count = $"{free}".Color(free < 1 ? UIColors.Red : UIColors.Green) + $"/{expedition.AllCars.Count}".Color(UIColors.White);
        carsCountLabel.Text = $"{Localization.GetText("expedition_avalible_vehicles")} {count}";
    }
}
