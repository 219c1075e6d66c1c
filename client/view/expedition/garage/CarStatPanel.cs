using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Shows a property that all cars share, such as the size of the tank. A click opens its next upgrade.</summary>
public sealed class CarStatPanel : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private TextLabel statNameText = null!;
    private TextLabel statText = null!;
    private SceneObject plus = null!;
    private SceneObject info = null!;
    private CommonNewNotificationView newNotificationView = null!;

    public CarStatsEnum Stat { get; set; }

    [Inject]
    public void Initialize(IGarageViewModel garage, IGarageModel model)
    {
        button.Setup(() => garage.StatPanelClick(Stat), SoundManager);
        Bind(garage.CraftingNow, isCrafting => button.SetInteractable(!isCrafting));
        BindItems(garage.CarStats, Follow, _ => { }); // after a reconnect, new stats replace the old ones, so bind the panel again
        BindText(statNameText, Helper.GetCarStatNameKey(Stat));
        BindLocalized(
            () => statText.Text = $"{model.CarsStats[Stat].Value} {Localization.GetText(Helper.GetCarStatSizeKey(Stat))}",
            model.CarsStats[Stat]);
    }

    private void Follow(CarStatsEnum key, ICarStat stat)
    {
        if (key != Stat) return;

        newNotificationView.Initialize(stat.NewNotification);
        Bind(stat.UpgradeAvailable, isAvailable =>
        {
            plus.SetActive(isAvailable);
            info.SetActive(!isAvailable);
        });
    }
}
