using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The base class of most tutorials on the map. They can show a place on the map and then return to the car.</summary>
public abstract class MapTutorialBase : TutorialProviderView
{
    /// <summary>
    /// The additional height of the bright area around a place, in world units. It makes room for an arrow that may be above the place.
    /// </summary>
    private const float ArrowHeight = 0.8f;

    /// <summary>How far the player must drag the map to end the stage, in world units.</summary>
    private const float FarEnough = 2;

    private StageFlag? dragging;
    private Vector2? startedFrom;

    protected MapView MapView { get; private set; } = null!;

    protected MapUIView Panels { get; private set; } = null!;

    [SetByCode]
    protected IMapViewModel Map { get; private set; } = null!;

    [Inject]
    public void Initialize(IMapViewModel map) => Map = map;

    /// <summary>Returns areas that keep a place on the map bright. They are visible even while the camera is still moving there.</summary>
    protected static AreaView[] Light(Vector2 position)
    {
        Vector2 size = MapGridHelper.CellSize * 2;
        var box = new Rect(position - size / 2, size + new Vector2(0, ArrowHeight));
        return [Mark(AreaTypeEnum.Fader), Mark(AreaTypeEnum.Highlighter)];

        WorldAreaView Mark(AreaTypeEnum type) => new(box, type) { IsTravelling = true };
    }

    /// <summary>Adds a stage that ends when the player has dragged the map.</summary>
    protected void AddDragStage(StageFlag stage)
    {
        dragging = stage;
        AddStage(stage, 0.9f, () => [new AreaWithBorderArrowsView(Panels.FreeMap)]);
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // Measure only the player's own movement of the map. Before he touches the map, the camera may still be moving towards the car.
        if (dragging is not { Value: true } || MapView.MapCamera.FlagFocus)
        {
            startedFrom = null;
            return;
        }

        // Compare the positions to which the player drags the camera, because the camera itself stops at the edge of the map.
        startedFrom ??= MapView.MapCamera.DraggedTo;
        if (Vector2.Distance(startedFrom.Value, MapView.MapCamera.DraggedTo) >= FarEnough) Next();
    }

    protected void LookAt(Vector2 position)
    {
        Map.CameraFollowPosition = position;
        MapView.MapCamera.FlagFocus = true;
    }

    protected void LookAtCar() => LookAt(MapView.Car.Position);
}
