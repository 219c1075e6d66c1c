using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Touch = Cinderlot.Engine.Ui.Touch;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Looks at the map: after the car, or where the player has dragged it, and past the land only under the panels.</summary>
public sealed class MapCameraView : LocationView
{
    private const float FollowSpeed = 2;
    private const float NearestZoom = 6;
    private const float FarthestZoom = 12;
    private const float LessonZoom = 20;
    private const float ZoomAfterLesson = 9;
    private const float ZoomPerPixel = 0.01f;
    private const float LeastPinch = 5;
    private const float ZoomPerNotch = 0.5f;

    /// <summary>The share of the screen's height that panels cover above. The northernmost cells can be seen below them.</summary>
    private const float CoveredAbove = 0.13f;

    private Camera mapCamera = null!;
    private TouchMovementDetector surface = null!;

    [SetByCode]
    private MapTutorialViewModel lessons = null!;

    private Vector2 heldPoint;
    private int? panFinger;
    private float pinch;

    /// <summary>Whether the camera glides after <see cref="IMapViewModel.CameraFollowPosition"/>.</summary>
    [SetByCode]
    public bool FlagFocus { get; set; }

    /// <summary>Where the player drags the camera. This may be beyond the end of the land, where the camera itself stops.</summary>
    [SetByCode]
    public Vector2 DraggedTo { get; private set; }

    private Vector2 Place
    {
        get => Transform.LocalPosition.XY();
        set => Transform.LocalPosition = new Vector3(value, Transform.LocalPosition.Z);
    }

    private Vector2 MapSize =>
        Location.DrawParams.ChunkSize * new Vector2(Location.DrawParams.ChunksCount.x, Location.DrawParams.ChunksCount.y);

    private bool TakesInput => Map.InputEnable.Value && lessons.TutorialIsEnded && Map.CameraControlEnabled;

    [Inject]
    public void Initialize(IMapViewModel map, MapTutorialViewModel lessons)
    {
        base.Initialize(map);
        this.lessons = lessons;
    }

    /// <summary>Shows the whole land, or the way home at the usual distance.</summary>
    public void SetTutorScale(bool active)
    {
        SetZoom(active ? LessonZoom : ZoomAfterLesson);
        if (!active) MoveTo(Location.DrawParams.RecallChipPosition);
    }

    public void MoveTo(Int2 cell) => MoveTo(PositionOf(cell));

    public void MoveTo(Vector2 position) => Place = NearestOnGround(position);

    /// <summary>Turning the wheel up brings the land nearer, about the pointer.</summary>
    public void TurnWheel(float notches, Vector2 pointer)
    {
        if (TakesInput) Zoom(-notches * ZoomPerNotch, pointer, pointer);
    }

    protected override void EnterLocation()
    {
        Bind(Map.MovementStopped, stopped => FlagFocus |= !stopped);
        Location.OnPlayerPositionChanged += FocusCar;
        OnUnbind(() => Location.OnPlayerPositionChanged -= FocusCar);

        FlagFocus = true;
        SetZoom(Map.CameraZoom);
        MoveTo(Location.CarPositionInMatrix.Value);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Location.Exists) return;

        if (TakesInput) FollowFingers();
        else panFinger = null;
        DraggedTo = Place;

        // The window may have got another shape.
        SetZoom(Map.CameraZoom);

        // In one step: a camera that left the ground and came back would have everything drawn anew in each frame.
        MoveTo(FlagFocus ? Vector2.Lerp(Place, Map.CameraFollowPosition, Mathf.Clamp01(Time.Delta * FollowSpeed)) : Place);
    }

    private void FocusCar(Int2 cell) => FlagFocus = true;

    private void FollowFingers()
    {
        Touch[] touches = [.. surface.Touches];
        if (touches is [var first, var second, ..])
        {
            // The land between the fingers stays between them.
            Vector2 middle = (first.Position + second.Position) / 2;
            Vector2 before = middle - (first.Delta + second.Delta) / 2;
            float apart = Vector2.Distance(first.Position, second.Position);
            float wasApart = Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta);
            Zoom(TakePinch(wasApart - apart) * ZoomPerPixel, before, middle);
            (heldPoint, panFinger) = (PointUnder(first.Position), first.FingerId);
        }
        else if (touches is [var only])
        {
            FlagFocus = false;

            // Also one that came down while the camera was not the player's yet.
            if (panFinger == only.FingerId && only.Phase != TouchPhase.Began) Place += heldPoint - PointUnder(only.Position);
            else (heldPoint, panFinger) = (PointUnder(only.Position), only.FingerId);
        }
        else
        {
            panFinger = null;
        }
    }

    /// <summary>Fingers that rest on the land tremble, which must not change the distance. A slow pinch adds up until it counts.</summary>
    private float TakePinch(float pixels)
    {
        pinch += pixels;
        if (Math.Abs(pinch) <= LeastPinch) return 0;

        float taken = pinch;
        pinch = 0;
        return taken;
    }

    /// <summary>Changes the distance so that what was seen at one point of the screen is then seen at another.</summary>
    private void Zoom(float change, Vector2 from, Vector2 to)
    {
        // The car's way must not carry off what the player looks at, but a standing car waits.
        if (Map.MovementStopped.Value) FlagFocus = false;

        Vector2 held = PointUnder(from);
        SetZoom(Math.Clamp(Map.CameraZoom + change, NearestZoom, FarthestZoom));
        Place += held - PointUnder(to);
    }

    private void SetZoom(float zoom) => Map.CameraZoom = mapCamera.OrthographicSize =
        Math.Min(zoom, Math.Min(MapSize.Y / 2, MapSize.X / (2 * mapCamera.Aspect)));

    private Vector2 PointUnder(Vector2 screenPoint) => mapCamera.ScreenToWorld(screenPoint).XY();

    private Vector2 NearestOnGround(Vector2 place)
    {
        Vector4 margins = Location.DrawParams.OffsetForCamera / 100;
        Vector2 half = new Vector2(mapCamera.Aspect, 1) * mapCamera.OrthographicSize;
        Vector2 least = half + new Vector2(margins.X, margins.Y);
        Vector2 most = MapSize - half - new Vector2(margins.Z, margins.W - 2 * half.Y * CoveredAbove);
        return new(Mathf.Clamp(place.X, least.X, most.X), Mathf.Clamp(place.Y, least.Y, most.Y));
    }
}
