using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Touch = Cinderlot.Engine.Ui.Touch;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Receives all clicks and touches on the map that hit no panel. It converts clicks to cells, and remembers which fingers first touched the
/// map.
/// </summary>
public sealed class TouchMovementDetector : Behaviour, IPointerDownHandler, IPointerUpHandler, IDragHandler, IScrollHandler
{
    private readonly HashSet<int> fingers = [];

    private MapCameraView mapCameraView = null!;
    private PointGenerator chips = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private MapTutorialViewModel tutorial = null!;

    private bool isPinch;

    /// <summary>The fingers that first touched the map and are still down, wherever they are now.</summary>
    public IEnumerable<Touch> Touches =>
        Stage.Input.Touches.Where(touch => fingers.Contains(touch.FingerId) && touch.Phase != TouchPhase.Ended);

    [Inject]
    public void Initialize(IMapViewModel map, MapTutorialViewModel tutorial)
    {
        this.map = map;
        this.tutorial = tutorial;
    }

    public void OnPointerDown(PointerEvent? pointer)
    {
        isPinch = fingers.Count > 0;
        fingers.Add(pointer!.PointerId);
    }

    public void OnPointerUp(PointerEvent? pointer)
    {
        fingers.Remove(pointer!.PointerId);
        if (!pointer.Dragging && !isPinch && map.InputEnable.Value && tutorial.TutorialIsEnded) Click(pointer.Position);
    }

    /// <summary>
    /// Does nothing, but the engine recognises a drag only on objects with this method. Without it, each movement would end as a click.
    /// </summary>
    public void OnDrag(PointerEvent pointer)
    {
    }

    public void OnScroll(PointerEvent pointer) => mapCameraView.TurnWheel(pointer.Delta.Y, pointer.Position);

    protected override void OnHidden() => fingers.Clear();

    private void Click(Vector2 point)
    {
        if (!map.CurrentLocation.Exists) return;

        Int2 size = map.CurrentLocation.DrawParams.CellsCount;
        Int2 offset = map.CurrentLocation.DrawParams.OffsetToStartCells;
        Vector2 position = Stage.Display.MainCamera.ScreenToWorld(point).XY();
        Int2 cell = MapGridHelper.FromWorldToMatrixCoordinate(position, size.x, size.y, offset.x, offset.y);
        map.HandleSingleTouch(chips.FindAt(position, cell)?.PositionInMatrix ?? cell);
    }
}
