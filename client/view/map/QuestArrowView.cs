using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Points to where the errand goes on, to the way home, and back to the car for whoever looks elsewhere. A press on an arrow shows the way
/// there.
/// </summary>
public sealed class QuestArrowView : BaseBindableBehaviour
{
    private const float MarkHeight = 1;

    // A mark that stands so far below the room for arrows is seen all the same, and needs none.
    private const float SeenBelow = 64;

    // Below it the land counts as resting: a camera that glides to a place comes to a stop only after seconds.
    private const float RestingPace = 60;

    // An arrow that stands farther aside seems to point to another place.
    private const int MostStepsForSigns = 3;

    // At the lower edge there is room for the hint of a button too.
    private static readonly Padding Margins = new(100, 292, 100, 304);

    private MapView land = null!;
    private MapUIView panels = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private IErrandGuide errand = null!;

    private Vector2 lastCorner;
    private bool isLandMoving;

    private Int2 Car => map.CurrentLocation.CarPositionInMatrix.Value;

    private Int2 Home => map.CurrentLocation.DrawParams.RecallChipPosition;

    private Vector2 PanelSize => panels.RectTransform.Rect.Size;

    /// <summary>Where an arrow covers no panel.</summary>
    private Rect FreeLand =>
        new(Margins.Left, Margins.Bottom, PanelSize.X - Margins.Horizontal, PanelSize.Y - Margins.Vertical);

    [Inject]
    public void Initialize(IMapViewModel map, IErrandGuide errand)
    {
        this.map = map;
        this.errand = errand;
        errand.WayChanged += LookAt;
        OnUnbind(() => errand.WayChanged -= LookAt);
        panels.QuestArrow.Button.Setup(() => ShowWayTo(errand.Goal), SoundManager);
        panels.HomeArrow.Button.Setup(() => ShowWayTo(Home), SoundManager);
        panels.CarArrow.Button.Setup(ShowCar, SoundManager);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        DueArrows due = errand.FindDueArrows(IsInSight, IsOnScreen);

        // Set once: an arrow that comes and goes within each frame would never let the window rest.
        panels.QuestArrow.SetActive(due.ToGoal);
        panels.QuestArrow.Sign.Enabled = due.ToGoal && errand.Goal == Home;
        panels.CarArrow.SetActive(due.ToCar);
        panels.HomeArrow.SetActive(due.ToHome);

        Vector2 corner = OnPanels(default);
        isLandMoving = Vector2.Distance(corner, lastCorner) > RestingPace * Time.Delta;
        lastCorner = corner;

        List<Vector2> arrows = [];
        if (due.ToGoal) Point(panels.QuestArrow, errand.Goal, arrows);
        if (due.ToCar) Point(panels.CarArrow, Car, arrows);
        if (due.ToHome) Point(panels.HomeArrow, Home, arrows);
    }

    /// <summary>
    /// Over a place in sight, and else at the edge on the side where it lies. What it would cover there, it stands beside.
    /// </summary>
    /// <param name="taken">Where the arrows before it stand, with their signs.</param>
    private void Point(MapArrow arrow, Int2 cell, List<Vector2> taken)
    {
        Rect free = FreeLand;
        Vector2 target = PlaceOfMark(cell);
        float distance = arrow.Width * 0.7f + PanelSize.Y * MarkHeight / 4 / Stage.Display.MainCamera.OrthographicSize;
        bool isInSight = IsInSight(cell);
        Vector2 way = !isInSight ? Vector2.Normalize(target - PanelSize / 2)
            : target.Y + distance > free.Max.Y ? Vector2.UnitY
            : -Vector2.UnitY;
        Vector2 toSign = -way * arrow.SignDistance;
        Vector2 aside = new Vector2(way.Y, -way.X) * distance;
        Vector2 straight = WithinLand(target - way * distance);

        // It makes room for signs once the land rests. Were it to dodge all that pass below it, it would hop about.
        Vector2[] signs = isLandMoving ? [] : [.. FindMarks(cell).Select(OnPanels)];
        int[] steps = [isLandMoving ? arrow.StepsAside : 0, 0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6, -6];

        // If no place nearby is free of signs, the arrow covers a sign, but never another arrow.
        int[] possible = [.. steps.Where(step => IsFree(step, taken))];
        arrow.StepsAside = possible.FirstOrDefault(
            step => Math.Abs(step) <= MostStepsForSigns && IsFree(step, signs), possible.FirstOrDefault());

        Vector2 place = PlaceAt(arrow.StepsAside);
        taken.AddRange([place, place + toSign]);
        Vector2 direction = isInSight ? target - place : way;
        arrow.Place(place, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)));

        Vector2 WithinLand(Vector2 place) => Vector2.Clamp(place, free.Min, free.Max);

        Vector2 PlaceAt(int steps) => WithinLand(straight + aside * steps);

        bool IsFree(int steps, IEnumerable<Vector2> marks) => !marks.Any(mark =>
            Vector2.Distance(mark, PlaceAt(steps)) < distance || Vector2.Distance(mark, PlaceAt(steps) + toSign) < distance);
    }

    /// <summary>What an arrow to this cell must not cover: the other signs, the car, and the end of the way with its price.</summary>
    private IEnumerable<Vector2> FindMarks(Int2 cell)
    {
        foreach (ChipView chip in land.Chips)
            if ((chip.IsSeen || chip is QuestChipView) && chip.PositionInMatrix != cell) yield return chip.SignMiddle;
        if (cell != Car) yield return land.Car.Place;
        if (map.CurrentLocation.PathDrawer.Value is [.., var end])
        {
            Vector2 place = map.CurrentLocation.DrawParams.PositionOf(end);
            yield return (place + (land.Way.PricePlace ?? place)) / 2;
        }
    }

    /// <summary>A press on an arrow counts as one on its goal. The camera goes there, as the way's price stands at its end.</summary>
    private void ShowWayTo(Int2 cell)
    {
        if (!map.CameraControlEnabled || !map.MovementStopped.Value) return;

        // A second press on the goal drives there, which nobody means who does not see it.
        if (IsInSight(cell) || !IsWayShownTo(cell)) map.HandleSingleTouch(cell);
        LookAt(cell);
    }

    private void ShowCar()
    {
        if (map.CameraControlEnabled) LookAt(Car);
    }

    private bool IsWayShownTo(Int2 cell) => map.CurrentLocation.PathDrawer.Value is [.., var end] && end == cell;

    private void LookAt(Int2 cell)
    {
        map.CameraFollowPosition = map.CurrentLocation.DrawParams.PositionOf(cell);
        land.MapCamera.FlagFocus = true;
    }

    private bool IsInSight(Int2 cell)
    {
        Vector2 mark = PlaceOfMark(cell);
        return FreeLand.Contains(mark) || FreeLand.Contains(mark + new Vector2(0, SeenBelow));
    }

    private bool IsOnScreen(Int2 cell) => new Rect(Vector2.Zero, PanelSize).Contains(PlaceOfMark(cell));

    /// <summary>The middle of a mark on this cell, measured from the lower left of the panels.</summary>
    private Vector2 PlaceOfMark(Int2 cell) => OnPanels(
        land.Chips.OfType<QuestChipView>().FirstOrDefault(chip => chip.PositionInMatrix == cell)?.SignMiddle
        ?? map.CurrentLocation.DrawParams.PositionOf(cell) + new Vector2(0, MarkHeight / 2));

    private Vector2 OnPanels(Vector2 place) =>
        Stage.Display.MainCamera.WorldToScreen(new(place, 0)).XY() * PanelSize / new Vector2(Screen.Width, Screen.Height);
}
