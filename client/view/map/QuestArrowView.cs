using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Shows arrows to the quest objective, to the exit and, if the player looks elsewhere, to the car. A click on an arrow shows its target
/// and, except for the car, the route there.
/// </summary>
public sealed class QuestArrowView : BaseBindableBehaviour
{
    private const float MarkHeight = 1;

    // An icon counts as visible if its centre is in FreeArea or at most this far below it, in UI units. Only the quest objective at
    // ILocationViewModel.TutorialArrow has an arrow while its icon is visible.
    private const float SeenBelow = 64;

    // If the map moves more slowly than this, in UI units per second, it counts as not moving. The value is not 0, because a moving camera
    // needs seconds to stop completely.
    private const float RestingPace = 60;

    // The maximum number of steps by which an arrow moves sideways to avoid icons. If the arrow moved further, it would seem to point to
    // something else.
    private const int MaxStepsForIcons = 3;

    // The minimum distances between the centre of an arrow and the edges of the screen, in UI units. Because of them, no arrow covers a
    // panel at the top or bottom. The lower margin also leaves space for the tooltip of a button.
    private static readonly Padding Margins = new(100, 292, 100, 304);

    private MapView land = null!;
    private MapUIView panels = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private QuestGuide guide = null!;

    private Vector2 lastCorner;
    private bool isMapMoving;

    private Int2 Car => map.CurrentLocation.CarPositionInMatrix.Value;

    private Int2 Exit => map.CurrentLocation.DrawParams.RecallChipPosition;

    private Vector2 PanelSize => panels.RectTransform.Rect.Size;

    /// <summary>The area in which an arrow covers no panel.</summary>
    private Rect FreeArea =>
        new(Margins.Left, Margins.Bottom, PanelSize.X - Margins.Horizontal, PanelSize.Y - Margins.Vertical);

    [Inject]
    public void Initialize(IMapViewModel map, QuestGuide guide)
    {
        this.map = map;
        this.guide = guide;
        guide.PathChanged += LookAt;
        OnUnbind(() => guide.PathChanged -= LookAt);
        panels.QuestArrow.Button.Setup(() => ShowRouteTo(guide.Goal), SoundManager);
        panels.HomeArrow.Button.Setup(() => ShowRouteTo(Exit), SoundManager);
        panels.CarArrow.Button.Setup(ShowCar, SoundManager);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        VisibleArrows due = guide.FindVisibleArrows(IsInSight, IsOnScreen);

        // Show or hide each arrow only once per frame. If an arrow disappeared and appeared again in each frame, the engine would search
        // the whole picture for changes each time.
        panels.QuestArrow.SetActive(due.ToGoal);
        panels.QuestArrow.Icon.Enabled = due.ToGoal && guide.Goal == Exit;
        panels.CarArrow.SetActive(due.ToCar);
        panels.HomeArrow.SetActive(due.ToHome);

        Vector2 corner = ToPanelPosition(default);
        isMapMoving = Vector2.Distance(corner, lastCorner) > RestingPace * Time.Delta;
        lastCorner = corner;

        List<Vector2> arrows = [];
        if (due.ToGoal) Point(panels.QuestArrow, guide.Goal, arrows);
        if (due.ToCar) Point(panels.CarArrow, Car, arrows);
        if (due.ToHome) Point(panels.HomeArrow, Exit, arrows);
    }

    /// <summary>
    /// Places an arrow above or below its target or, if the target is not visible, at the edge in its direction. The arrow moves sideways
    /// if it would cover something.
    /// </summary>
    /// <param name="taken">The positions of the arrows that are already placed, and of their icons. This method adds the new ones.</param>
    private void Point(MapArrow arrow, Int2 cell, List<Vector2> taken)
    {
        Rect free = FreeArea;
        Vector2 target = GetIconPosition(cell);
        float distance = arrow.Width * 0.7f + PanelSize.Y * MarkHeight / 4 / Stage.Display.MainCamera.OrthographicSize;
        bool isInSight = IsInSight(cell);
        Vector2 direction = !isInSight ? Vector2.Normalize(target - PanelSize / 2)
            : target.Y + distance > free.Max.Y ? Vector2.UnitY
            : -Vector2.UnitY;
        Vector2 toIcon = -direction * arrow.IconDistance;
        Vector2 aside = new Vector2(direction.Y, -direction.X) * distance;
        Vector2 straight = ClampToArea(target - direction * distance);

        // Avoid icons only while the map is resting. Otherwise, the arrow would jump aside for each icon that passes below it.
        Vector2[] obstacles = isMapMoving ? [] : [.. FindObstacles(cell).Select(ToPanelPosition)];
        int[] steps = [isMapMoving ? arrow.StepsAside : 0, 0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6, -6];

        // If no position nearby is free of icons, the arrow covers an icon rather than another arrow.
        int[] possible = [.. steps.Where(step => IsFree(step, taken))];
        arrow.StepsAside = possible.FirstOrDefault(
            step => Math.Abs(step) <= MaxStepsForIcons && IsFree(step, obstacles), possible.FirstOrDefault());

        Vector2 position = PositionAt(arrow.StepsAside);
        taken.AddRange([position, position + toIcon]);
        if (isInSight) direction = target - position;
        arrow.Place(position, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)));

        Vector2 ClampToArea(Vector2 position) => Vector2.Clamp(position, free.Min, free.Max);

        Vector2 PositionAt(int steps) => ClampToArea(straight + aside * steps);

        bool IsFree(int steps, IEnumerable<Vector2> marks) => !marks.Any(mark =>
            Vector2.Distance(mark, PositionAt(steps)) < distance || Vector2.Distance(mark, PositionAt(steps) + toIcon) < distance);
    }

    /// <summary>
    /// Returns what the arrow to this cell avoids if possible: other icons, the car, and the end of the route with its price.
    /// </summary>
    private IEnumerable<Vector2> FindObstacles(Int2 cell)
    {
        foreach (ChipView chip in land.Chips)
            if ((chip.IsSeen || chip is QuestChipView) && chip.PositionInMatrix != cell) yield return chip.IconCentre;
        if (cell != Car) yield return land.Car.Position;
        if (map.CurrentLocation.PathDrawer.Value is [.., var end])
        {
            Vector2 position = map.CurrentLocation.DrawParams.PositionOf(end);
            yield return (position + (land.Route.PricePosition ?? position)) / 2;
        }
    }

    /// <summary>
    /// Selects a cell, as if the player had clicked it, and moves the camera there, so that the price at the end of the route is visible.
    /// </summary>
    private void ShowRouteTo(Int2 cell)
    {
        if (!map.CameraControlEnabled || !map.MovementStopped.Value) return;

        // The first click on a cell shows the route, and the second one starts the drive. Do not start the drive while the player cannot
        // see the destination.
        if (IsInSight(cell) || !IsRouteShownTo(cell)) map.HandleSingleTouch(cell);
        LookAt(cell);
    }

    private void ShowCar()
    {
        if (map.CameraControlEnabled) LookAt(Car);
    }

    private bool IsRouteShownTo(Int2 cell) => map.CurrentLocation.PathDrawer.Value is [.., var end] && end == cell;

    private void LookAt(Int2 cell)
    {
        map.CameraFollowPosition = map.CurrentLocation.DrawParams.PositionOf(cell);
        land.MapCamera.FlagFocus = true;
    }

    private bool IsInSight(Int2 cell)
    {
        Vector2 mark = GetIconPosition(cell);
        return FreeArea.Contains(mark) || FreeArea.Contains(mark + new Vector2(0, SeenBelow));
    }

    private bool IsOnScreen(Int2 cell) => new Rect(Vector2.Zero, PanelSize).Contains(GetIconPosition(cell));

    /// <summary>Returns the centre of the icon on this cell, relative to the lower left corner of the panels.</summary>
    private Vector2 GetIconPosition(Int2 cell) => ToPanelPosition(
        land.Chips.OfType<QuestChipView>().FirstOrDefault(chip => chip.PositionInMatrix == cell)?.IconCentre
        ?? map.CurrentLocation.DrawParams.PositionOf(cell) + new Vector2(0, MarkHeight / 2));

    private Vector2 ToPanelPosition(Vector2 position) =>
        Stage.Display.MainCamera.WorldToScreen(new(position, 0)).XY() * PanelSize / new Vector2(Screen.Width, Screen.Height);
}
