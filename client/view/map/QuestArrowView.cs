using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Points to where the errand goes on, or back to the car for whoever looks elsewhere. A press on the arrow shows the way there.
/// </summary>
public sealed class QuestArrowView : BaseBindableBehaviour
{
    private const float MarkHeight = 1;

    private static readonly Vector4 Margins = new(100, 240, 100, 292);

    private MapView land = null!;
    private MapUIView panels = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private ITutorialOverlayViewModel lessons = null!;

    private Int2 errand;
    private Int2 goal;
    private bool leadsToCar;
    private bool isGoalInSight;

    private Vector2 PanelSize => panels.RectTransform.Rect.Size;

    /// <summary>A lesson speaks, and points at something else.</summary>
    private bool IsTaught => !string.IsNullOrEmpty(lessons.MessageKey.Value);

    [Inject]
    public void Initialize(IMapViewModel map, ITutorialOverlayViewModel lessons)
    {
        this.map = map;
        this.lessons = lessons;
        panels.ArrowButton.Setup(ShowGoal, SoundManager);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        ILocationViewModel here = map.CurrentLocation;
        Int2 lesson = here.TutorialArrow.Value;
        bool isFree = lesson == default && !IsTaught && here.Exists;
        Int2 car = here.Exists ? here.CarPositionInMatrix.Value : default;
        leadsToCar = isFree && !new Rect(Vector2.Zero, PanelSize).Contains(PlaceOfMark(car));
        if (isFree) Follow(here.FindGoal(map.FavoriteQuest.Value?.ID));
        goal = leadsToCar ? car : isFree ? errand : lesson;

        // Set once: an arrow that comes and goes within each frame would never let the window rest.
        panels.Arrow.Enabled = goal != default && here.Exists && PointAtGoal(onlyOutOfSight: lesson == default);
        panels.ArrowCar.Enabled = panels.Arrow.Enabled && leadsToCar;
        panels.ArrowCar.RectTransform.Angle = -panels.Arrow.RectTransform.Angle;
    }

    /// <summary>Over a goal in sight, and else at the edge on the side where it lies. Neither panels nor marks are covered.</summary>
    /// <returns>Whether the arrow is wanted.</returns>
    private bool PointAtGoal(bool onlyOutOfSight)
    {
        RectTransform arrow = panels.Arrow.RectTransform;
        Vector2 least = new(Margins.X, Margins.Y);
        Vector2 most = PanelSize - new Vector2(Margins.Z, Margins.W);
        Vector2 target = PlaceOfMark(goal);
        float distance = arrow.Rect.Width * 0.7f + PanelSize.Y * MarkHeight / 4 / Stage.Display.MainCamera.OrthographicSize;
        isGoalInSight = Vector2.Clamp(target, least, most) == target;
        if (isGoalInSight && onlyOutOfSight) return false;

        Vector2 way = !isGoalInSight ? Vector2.Normalize(target - PanelSize / 2)
            : target.Y + distance > most.Y ? Vector2.UnitY
            : -Vector2.UnitY;
        Vector2 place = Vector2.Clamp(target - way * distance, least, most);
        foreach (Vector2 mark in map.CurrentLocation.Quests.Select(chip => PlaceOfMark(chip.Position)))
            if (Vector2.Distance(mark, place) < distance) place = mark - way * distance;

        arrow.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        arrow.AnchoredPosition = place;
        return true;
    }

    /// <summary>The way to one errand must not stand there as that to another, for whoever has chosen anew.</summary>
    private void Follow(Int2 next)
    {
        bool isLeft = next != errand && IsWayShownTo(errand) && next != map.CurrentLocation.CarPositionInMatrix.Value;
        if (isLeft && !(map.BottomPanelInteractive.Value && map.InputEnable.Value && map.MovementStopped.Value)) return;

        errand = next;
        if (isLeft) ShowWayTo(next);
    }

    /// <summary>A press on the arrow counts as one on the goal. The camera goes there, since the price of the way stands at its end.</summary>
    private void ShowGoal()
    {
        if (!map.CameraControlEnabled || !leadsToCar && !map.MovementStopped.Value) return;

        if (leadsToCar) LookAt(goal);
        else ShowWayTo(goal);
    }

    private void ShowWayTo(Int2 cell)
    {
        // A second press on the goal drives there, which nobody means who does not see it.
        if (isGoalInSight || !IsWayShownTo(cell)) map.HandleSingleTouch(cell);
        LookAt(cell);
    }

    private bool IsWayShownTo(Int2 cell) => map.CurrentLocation.PathDrawer.Value is [.., var end] && end == cell;

    private void LookAt(Int2 cell)
    {
        map.CameraFollowPosition = PositionOf(cell);
        land.MapCamera.FlagFocus = true;
    }

    private Vector2 PositionOf(Int2 cell)
    {
        Int2 offset = map.CurrentLocation.DrawParams.OffsetToStartCells;
        return MapGridHelper.FromMatrixToWorldCoordinate(cell, offset.x, offset.y);
    }

    /// <summary>The middle of a mark on this cell, measured from the lower left of the panels.</summary>
    private Vector2 PlaceOfMark(Int2 cell)
    {
        Vector2 middle = PositionOf(cell) + new Vector2(0, MarkHeight / 2);
        return Stage.Display.MainCamera.WorldToScreen(new(middle, 0)).XY() * PanelSize / new Vector2(Screen.Width, Screen.Height);
    }
}
