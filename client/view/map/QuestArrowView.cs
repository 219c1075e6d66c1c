using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Points to where the errand goes on, and back to the car for whoever looks elsewhere. A press on an arrow shows the way there.
/// </summary>
public sealed class QuestArrowView : BaseBindableBehaviour
{
    private const float MarkHeight = 1;

    private static readonly Padding Margins = new(100, 292, 100, 240);

    private MapView land = null!;
    private MapUIView panels = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private ITutorialOverlayViewModel lessons = null!;

    [SetByCode]
    private IErrandGuide errand = null!;

    private Int2 goal;

    private Vector2 PanelSize => panels.RectTransform.Rect.Size;

    /// <summary>Where an arrow covers no panel.</summary>
    private Rect FreeLand =>
        new(Margins.Left, Margins.Bottom, PanelSize.X - Margins.Horizontal, PanelSize.Y - Margins.Vertical);

    /// <summary>A lesson speaks, and points at something else.</summary>
    private bool IsTaught => !string.IsNullOrEmpty(lessons.MessageKey.Value);

    [Inject]
    public void Initialize(IMapViewModel map, IErrandGuide errand, ITutorialOverlayViewModel lessons)
    {
        this.map = map;
        this.errand = errand;
        this.lessons = lessons;
        errand.WayChanged += LookAt;
        OnUnbind(() => errand.WayChanged -= LookAt);
        panels.ArrowButton.Setup(ShowGoal, SoundManager);
        panels.CarButton.Setup(ShowCar, SoundManager);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        ILocationViewModel here = map.CurrentLocation;
        Int2 lesson = here.TutorialArrow.Value;
        bool isFree = lesson == default && !IsTaught && here.Exists;
        goal = isFree ? errand.Goal : lesson;
        Int2 car = here.Exists ? here.CarPositionInMatrix.Value : default;
        bool isCarAway = isFree && !new Rect(Vector2.Zero, PanelSize).Contains(PlaceOfMark(car));

        bool isGoalShown = here.Exists && goal != default && (!isFree || !IsInSight(goal) && !(isCarAway && goal == car));

        // Set once: an arrow that comes and goes within each frame would never let the window rest.
        panels.Arrow.Enabled = isGoalShown;
        panels.CarButton.Owner.SetActive(isCarAway);

        IEnumerable<Vector2> taken = here.Quests.Select(chip => PlaceOfMark(chip.Position));
        if (isGoalShown)
        {
            Point(panels.Arrow.RectTransform, goal, taken);
            taken = taken.Append(panels.Arrow.RectTransform.AnchoredPosition);
        }

        if (isCarAway) Point(panels.CarButton.RectTransform, car, taken);
        panels.CarSign.Angle = -panels.CarButton.RectTransform.Angle;
    }

    /// <summary>Over a place in sight, and else at the edge on the side where it lies. It keeps off the panels and these points.</summary>
    private void Point(RectTransform arrow, Int2 cell, IEnumerable<Vector2> taken)
    {
        Rect free = FreeLand;
        Vector2 target = PlaceOfMark(cell);
        float distance = arrow.Rect.Width * 0.7f + PanelSize.Y * MarkHeight / 4 / Stage.Display.MainCamera.OrthographicSize;
        Vector2 way = !IsInSight(cell) ? Vector2.Normalize(target - PanelSize / 2)
            : target.Y + distance > free.Max.Y ? Vector2.UnitY
            : -Vector2.UnitY;
        Vector2 place = Vector2.Clamp(target - way * distance, free.Min, free.Max);
        foreach (Vector2 other in taken)
            if (Vector2.Distance(other, place) < distance) place = other - way * distance;

        arrow.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        arrow.AnchoredPosition = place;
    }

    /// <summary>A press on the arrow counts as one on the goal. The camera goes there, since the price of the way stands at its end.</summary>
    private void ShowGoal()
    {
        if (!map.CameraControlEnabled || !map.MovementStopped.Value) return;

        // A second press on the goal drives there, which nobody means who does not see it.
        if (IsInSight(goal) || !IsWayShownTo(goal)) map.HandleSingleTouch(goal);
        LookAt(goal);
    }

    private void ShowCar()
    {
        if (map.CameraControlEnabled) LookAt(map.CurrentLocation.CarPositionInMatrix.Value);
    }

    private bool IsInSight(Int2 cell) => FreeLand.Contains(PlaceOfMark(cell));

    private bool IsWayShownTo(Int2 cell) => map.CurrentLocation.PathDrawer.Value is [.., var end] && end == cell;

    private void LookAt(Int2 cell)
    {
        map.CameraFollowPosition = PositionOf(cell);
        land.MapCamera.FlagFocus = true;
    }

    private Vector2 PositionOf(Int2 cell) => map.CurrentLocation.DrawParams.PositionOf(cell);

    /// <summary>The middle of a mark on this cell, measured from the lower left of the panels.</summary>
    private Vector2 PlaceOfMark(Int2 cell)
    {
        Vector2 middle = PositionOf(cell) + new Vector2(0, MarkHeight / 2);
        return Stage.Display.MainCamera.WorldToScreen(new(middle, 0)).XY() * PanelSize / new Vector2(Screen.Width, Screen.Height);
    }
}
