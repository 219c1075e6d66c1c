using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>
/// A location to which the player can drive. A click sends the car there. If the fuel is not sufficient, the button is greyed out, and a
/// click shows a message.
/// </summary>
public sealed class AvailableLocationButton : BaseBindableBehaviour
{
    private Image land = null!;
    private Image dullness = null!;
    private AdvancedButton dailiesIcon = null!;
    private TextLabel locationName = null!;
    private TextLabel travelCostText = null!;
    private TextLabel travelCostLabel = null!;
    private TextLabel fuelConsumptionText = null!;
    private TextLabel fuelConsumption = null!;
    private TextLabel dangerText = null!;
    private TextLabel danger = null!;
    private AdvancedButton button = null!;
    private LocationsNewNotificationView newNotificationView = null!;

    public string? LocationKey { get; private set; }

    public Color PayableNameColor { get; set; }

    public Color DullNameColor { get; set; }

    public void Initialize(ILocationInfoViewModel viewModel)
    {
        Location location = viewModel.Location;
        LocationKey = location.Key;
        land.Sprite = Helper.GetSprite($"expedition/places/{location.Key}");
        newNotificationView.Initialize(viewModel.NewNotification);

        // Also handle clicks on the disabled button, so that a message explains that the player has too little fuel. The first sound is
        // empty, so a click that starts the trip plays none.
        button.Setup(
            viewModel.GoOnMap, viewModel.GoOnMap, SoundManager, new ButtonStateSounds("", AllSounds.Play.Downtown.ButtonOnclickFail));
        Bind(viewModel.IsGoOnMapInteractive, button.SetInteractable);

        BindText(locationName, $"{location.Key}_name");
        BindText(travelCostText, "expedition_dest_label_travelcost");
        BindText(fuelConsumptionText, "expedition_dest_label_movecost");
        BindText(dangerText, "expedition_dest_label_danger");
        BindText(danger, $"{location.Key}_danger");
        Bind(viewModel.EnoughFuel, isEnough => ShowTravelCost(location.TravelCost, isEnough));
        Bind(viewModel.MovementCost, cost => fuelConsumption.Text = Helper.GetPriceText(ResourceEnum.Fuel, cost));

        // Players click this icon to learn its meaning, so the click must not start the trip.
        dailiesIcon.Setup(null, SoundManager);
        Bind(viewModel.IsShowDailiesIcon, dailiesIcon.ObjectActive);
    }

    private void ShowTravelCost(int cost, bool isEnough)
    {
        dullness.Enabled = !isEnough;
        locationName.Color = isEnough ? PayableNameColor : DullNameColor;
        travelCostLabel.Text =
            isEnough ? Helper.GetPriceText(ResourceEnum.Fuel, cost) : Helper.GetPriceText(ResourceEnum.Fuel, cost, "red");
    }
}
