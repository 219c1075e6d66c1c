using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The panels above the map, with fuel, trunk, current quest, and buttons for the camp, the quest log and the return by air.
/// </summary>
public sealed class MapUIView : InteractableView
{
    private const float LowFuel = 0.2f;
    private const decimal LowHealth = 0.33m;

    private RectTransform tank = null!;
    private Image fuelImage = null!;
    private TextLabel fuelText = null!;
    private Image trunkImage = null!;
    private TextLabel trunkText = null!;
    private FavouriteQuestView favouriteQuestView = null!;
    private MapArrow arrowQuest = null!;
    private MapArrow arrowCar = null!;
    private MapArrow arrowHome = null!;
    private RectTransform freeMap = null!;
    private ButtonInfo teleportButtonInfo = null!;
    private AdvancedButton campingAdvancedButton = null!;
    private SceneObject hurtMark = null!;
    private AdvancedButton questLogButton = null!;
    private CommonNewNotificationView newQuestnotification = null!;
    private Canvas newRewardsNotificationObj = null!;
    private Canvas bottomPanel = null!;
    private Canvas carPanel = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private Action? awaitedWindow;

    public RectTransform Tank => tank;

    public Component Camp => campingAdvancedButton;

    /// <summary>The button of the current quest. It is inactive if no quest continues in this location.</summary>
    public Component QuestButton => favouriteQuestView.QuestLogButton;

    /// <summary>The arrow to the quest objective. <see cref="QuestArrowView"/> moves it.</summary>
    public MapArrow QuestArrow => arrowQuest;

    public MapArrow CarArrow => arrowCar;

    public MapArrow HomeArrow => arrowHome;

    /// <summary>The area that has arrows at its borders while a tutorial explains how to move the map.</summary>
    public RectTransform FreeMap => freeMap;

    [Inject]
    public void Initialize(
        IMapViewModel map, ICampingPopupViewModel camp, IGarageModel garage, IQuestLogWindowViewModel questLog,
        ICombinedActivityDailyRewardsViewModel rewards)
    {
        base.Initialize(map);
        this.map = map;
        favouriteQuestView.Initialize(map, () => Open(map.OnQuestClick));
        newQuestnotification.Initialize(questLog.QuestNewNotification);
        Bind(rewards.IsShowNewRewards, isNew => newRewardsNotificationObj.Enabled = isNew, cached: false);

        teleportButtonInfo.Setup(() => Open(map.GoTeleport), SoundManager);
        campingAdvancedButton.Setup(() => Open(map.GoCamping), SoundManager);
        questLogButton.Setup(() => Open(map.OpenQuestLog), SoundManager);
        Bind(map.BottomPanelInteractive, isInteractive =>
        {
            if (isInteractive) OpenAwaitedWindow();

            // Show the mark on the button of the camp only if the camp can heal heroes. Health normally changes only while this panel is
            // disabled, for example in a battle or the camp, so it is enough to check this when the panel is enabled or disabled.
            hurtMark.SetActive(camp.RecreateRequiredItemQuantity.Value > 0
                && map.Heroes.Any(hero => hero.CurrentHealth.Value < hero.MaxHealth * LowHealth));
        });

        // The car may have stopped so that a window can open. If a dialogue or a battle now covers the map, do not open that window.
        Bind(map.IsCovered, isCovered =>
        {
            if (isCovered) awaitedWindow = null;
        }, cached: false);
        Bind(map.BottomPanelActive, isActive => (bottomPanel.Enabled, awaitedWindow) = (isActive, null));
        Bind(map.CarPanelActive, isActive => carPanel.Enabled = isActive);
        Bind(map.FlightsLeft, amount => teleportButtonInfo.SetText($"{amount}"));

        IReadOnlyModelItem<int> tank = garage.CarsStats[CarStatsEnum.Fuel];
        foreach (IReadOnlyModelItem<int> value in new[] { tank, map.CurrentCarFuel })
            BindWithoutArgument(value, () => ShowFuel(map.CurrentCarFuel.Value, tank.Value));
        foreach (IReadOnlyModelItem<int> value in new[] { map.MaxTrunkCapacity, map.CurrentTrunkCapacity })
            BindWithoutArgument(value, () => Show(trunkImage, trunkText, map.CurrentTrunkCapacity.Value, map.MaxTrunkCapacity.Value));
    }

    /// <summary>Opens a window, which is possible only while the car is not moving. If the car is moving, stops it first.</summary>
    private void Open(Action window)
    {
        if (map.MovementStopped.Value)
        {
            window();
            return;
        }

        map.HandleSingleTouch(map.CurrentLocation.CarPositionInMatrix.Value);
        awaitedWindow = window;
    }

    private void OpenAwaitedWindow()
    {
        Action? window = awaitedWindow;
        awaitedWindow = null;
        window?.Invoke();
    }

    private static void Show(Image gauge, TextLabel text, int value, int max)
    {
        gauge.FillAmount = Math.Clamp(value / Math.Max(max, 1f), 0, 1);
        text.Text = $"{value}/{max}";
    }

    private void ShowFuel(int fuel, int tank)
    {
        Show(fuelImage, fuelText, fuel, tank);
        fuelImage.Sprite = Helper.GetSprite(fuel < tank * LowFuel ? "kit/bar_fill_bad" : "kit/groove_fill");
        fuelText.Color = Stage.Resources.Content.Styles.Color(fuel > 0 ? "white" : "badText");
    }
}
