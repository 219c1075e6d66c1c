using System.Numerics;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The panels over the map: tank, trunk, errand and the way into every window. An arrow points to where the errand goes on.
/// </summary>
public sealed class MapUIView : InteractableView
{
    private const float LowFuel = 0.2f;
    private const decimal LowHealth = 0.33m;
    private const float MarkHeight = 1;

    private static readonly Vector4 ArrowMargins = new(100, 240, 100, 292);

    private RectTransform tank = null!;
    private Image fuelImage = null!;
    private TextLabel fuelText = null!;
    private Image trunkImage = null!;
    private TextLabel trunkText = null!;
    private FavouriteQuestView favouriteQuestView = null!;
    private Image arrowQuest = null!;
    private AdvancedButton arrowButton = null!;
    private MapView land = null!;
    private RectTransform freeMap = null!;
    private ButtonInfo teleportButtonInfo = null!;
    private AdvancedButton campingAdvancedButton = null!;
    private SceneObject hurtMark = null!;
    private AdvancedButton questLogButton = null!;
    private CommonNewNotificationView newQuestnotification = null!;
    private Canvas newRewardsNotificationObj = null!;
    private Canvas bottomPanel = null!;
    private CanvasGroup bottomButtons = null!;
    private Canvas carPanel = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    private Int2 goal;

    public RectTransform Tank => tank;

    /// <summary>Inactive while there is none.</summary>
    public Component Errand => favouriteQuestView.QuestLogButton;

    /// <summary>Where nothing covers the land.</summary>
    public RectTransform FreeMap => freeMap;

    [Inject]
    public void Initialize(
        IMapViewModel map, IGarageModel garage, IQuestLogWindowViewModel questLog, ICombinedActivityDailyRewardsViewModel rewards)
    {
        base.Initialize(map);
        this.map = map;
        favouriteQuestView.Initialize(map);
        newQuestnotification.Initialize(questLog.QuestNewNotification);
        Bind(rewards.IsShowNewRewards, isNew => newRewardsNotificationObj.Enabled = isNew, cached: false);

        arrowButton.Setup(ShowGoal, SoundManager);
        teleportButtonInfo.Setup(map.GoTeleport, SoundManager);
        campingAdvancedButton.Setup(map.GoCamping, SoundManager);
        questLogButton.Setup(map.OpenQuestLog, SoundManager);
        Bind(map.BottomPanelInteractive, isInteractive =>
        {
            bottomButtons.Interactable = isInteractive;

            // Only the camp shows how everybody is. Health changes only while the map has no say: in a fight, a talk or the camp.
            hurtMark.SetActive(map.Heroes.Any(hero => hero.CurrentHealth.Value < hero.MaxHealth * LowHealth));
        });
        Bind(map.BottomPanelActive, isActive => bottomPanel.Enabled = isActive);
        Bind(map.CarPanelActive, isActive => carPanel.Enabled = isActive);
        Bind(map.EvacuationPrice.AvailableAmount, amount => teleportButtonInfo.SetText($"{amount}"));

        IReadOnlyModelItem<int> tank = garage.CarsStats[CarStatsEnum.Fuel];
        foreach (IReadOnlyModelItem<int> value in new[] { tank, map.CurrentCarFuel })
            BindWithoutArgument(value, () => ShowFuel(map.CurrentCarFuel.Value, tank.Value));
        foreach (IReadOnlyModelItem<int> value in new[] { map.MaxTrunkCapacity, map.CurrentTrunkCapacity })
            BindWithoutArgument(value, () => Show(trunkImage, trunkText, map.CurrentTrunkCapacity.Value, map.MaxTrunkCapacity.Value));
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        Int2 lesson = map.CurrentLocation.TutorialArrow.Value;
        if (lesson != default) PointAt(lesson, onlyOutOfSight: false);
        else PointAt(FindErrand(), onlyOutOfSight: true);
    }

    private static void Show(Image gauge, TextLabel text, int value, int most) =>
        (gauge.FillAmount, text.Text) = (Math.Clamp(value / Math.Max(most, 1f), 0, 1), $"{value}/{most}");

    private void ShowFuel(int fuel, int tank)
    {
        Show(fuelImage, fuelText, fuel, tank);
        fuelImage.Sprite = Helper.GetSprite(fuel < tank * LowFuel ? "kit/bar_fill_bad" : "kit/groove_fill");
        fuelText.Color = Stage.Resources.Content.Styles.Color(fuel > 0 ? "white" : "badText");
    }

    /// <summary>
    /// The cell of the errand's person or thing, or the way home once nothing is left to do here. (0, 0) without an errand.
    /// </summary>
    private Int2 FindErrand()
    {
        if (!map.CurrentLocation.Exists || map.FavoriteQuest.Value is not { } errand) return default;

        return map.CurrentLocation.Quests.FirstOrDefault(chip => IDResolver.GetQuestID(chip.SpawnerID) == errand.ID)?.Position
            ?? map.CurrentLocation.DrawParams.RecallChipPosition;
    }

    /// <summary>
    /// Over a target in sight, and else at the edge on the side where it lies. Neither panels nor marks are covered.
    /// </summary>
    private void PointAt(Int2 cell, bool onlyOutOfSight)
    {
        goal = cell;
        arrowQuest.Enabled = cell != default && map.CurrentLocation.Exists;
        if (!arrowQuest.Enabled) return;

        Vector2 size = RectTransform.Rect.Size, least = new(ArrowMargins.X, ArrowMargins.Y);
        Vector2 most = size - new Vector2(ArrowMargins.Z, ArrowMargins.W), target = PlaceOfMark(cell);
        float distance = arrowQuest.RectTransform.Rect.Width * 0.7f + size.Y * MarkHeight / 4 / Stage.Display.MainCamera.OrthographicSize;
        bool isInSight = Vector2.Clamp(target, least, most) == target;
        arrowQuest.Enabled = !(isInSight && onlyOutOfSight);

        Vector2 way = !isInSight ? Vector2.Normalize(target - size / 2)
            : target.Y + distance > most.Y ? Vector2.UnitY
            : -Vector2.UnitY;
        Vector2 place = Vector2.Clamp(target - way * distance, least, most);
        foreach (Vector2 mark in map.CurrentLocation.Quests.Select(chip => PlaceOfMark(chip.Position)))
            if (Vector2.Distance(mark, place) < distance) place = mark - way * distance;

        arrowQuest.Transform.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        arrowQuest.RectTransform.AnchoredPosition = place;
    }

    /// <summary>A press on the arrow is one on the place to which it points, and the camera goes there to show the price.</summary>
    private void ShowGoal()
    {
        if (!map.MovementStopped.Value || !map.CameraControlEnabled) return;

        map.HandleSingleTouch(goal);
        map.CameraFollowPosition = WorldPlaceOf(goal);
        land.MapCamera.FlagFocus = true;
    }

    private Vector2 WorldPlaceOf(Int2 cell)
    {
        Int2 offset = map.CurrentLocation.DrawParams.OffsetToStartCells;
        return MapGridHelper.FromMatrixToWorldCoordinate(cell, offset.x, offset.y);
    }

    /// <summary>The middle of a mark on this cell, measured from the lower left of the panels.</summary>
    private Vector2 PlaceOfMark(Int2 cell)
    {
        Vector2 middle = WorldPlaceOf(cell) + new Vector2(0, MarkHeight / 2);
        Vector2 screen = Stage.Display.MainCamera.WorldToScreen(new(middle, 0)).XY();
        return screen * RectTransform.Rect.Size / new Vector2(Screen.Width, Screen.Height);
    }
}
