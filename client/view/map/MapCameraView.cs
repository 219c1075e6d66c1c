using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Touch = Cinderlot.Engine.Ui.Touch;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The camera of the map. It follows the car, or remains where the player has dragged it. It shows nothing beyond the map, except for a
/// small area at the northern edge, which panels normally cover.
/// </summary>
public sealed class MapCameraView : LocationView
{
    private const float FollowSpeed = 2;
    private const float NearestZoom = 6;
    private const float FarthestZoom = 12;
    private const float TutorialZoom = 20;
    private const float ZoomAfterTutorial = 9;
    private const float ZoomPerPixel = 0.01f;
    private const float MinPinch = 5;
    private const float ZoomPerNotch = 0.5f;

    /// <summary>
    /// The height that panels cover at the top, as a fraction of the screen's height. The northernmost cells must be visible below the
    /// panels.
    /// </summary>
    private const float CoveredAbove = 0.13f;

    private Camera mapCamera = null!;
    private TouchMovementDetector surface = null!;

    [SetByCode]
    private MapTutorialViewModel tutorial = null!;

    private Vector2 heldPoint;
    private int? panFinger;
    private float pinch;

    /// <summary>Whether the camera moves towards <see cref="IMapViewModel.CameraFollowPosition"/>.</summary>
    [SetByCode]
    public bool FlagFocus { get; set; }

    /// <summary>
    /// The position to which the player drags the camera. It may be beyond the edge of the map, where the camera itself stops.
    /// </summary>
    [SetByCode]
    public Vector2 DraggedTo { get; private set; }

    private Vector2 Position
    {
        get => Transform.LocalPosition.XY();
        set => Transform.LocalPosition = new Vector3(value, Transform.LocalPosition.Z);
    }

    private Vector2 MapSize =>
        Location.DrawParams.ChunkSize * new Vector2(Location.DrawParams.ChunksCount.x, Location.DrawParams.ChunksCount.y);

    private bool TakesInput => Map.InputEnable.Value && tutorial.TutorialIsEnded && Map.CameraControlEnabled;

    [Inject]
    public void Initialize(IMapViewModel map, MapTutorialViewModel tutorial)
    {
        base.Initialize(map);
        this.tutorial = tutorial;
    }

    /// <summary>
    /// Zooms out to show a large part of the map or, if <paramref name="active"/> is false, shows the exit at the normal zoom.
    /// </summary>
    public void SetTutorScale(bool active)
    {
        SetZoom(active ? TutorialZoom : ZoomAfterTutorial);
        if (!active) MoveTo(Location.DrawParams.RecallChipPosition);
    }

    public void MoveTo(Int2 cell) => MoveTo(PositionOf(cell));

    public void MoveTo(Vector2 position) => Position = NearestOnGround(position);

    /// <summary>Zooms in if the wheel is turned up. The point of the map below the mouse keeps its position.</summary>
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
        DraggedTo = Position;

        // Apply the zoom again, because its maximum depends on the aspect ratio of the screen.
        SetZoom(Map.CameraZoom);

        // Limit the new position before setting it. Otherwise, a camera that follows a car near the edge of the map would move beyond the
        // edge and back in each frame, and the engine would search the whole picture for changes each time.
        MoveTo(FlagFocus ? Vector2.Lerp(Position, Map.CameraFollowPosition, Mathf.Clamp01(Time.Delta * FollowSpeed)) : Position);
    }

    private void FocusCar(Int2 cell) => FlagFocus = true;

    private void FollowFingers()
    {
        Touch[] touches = [.. surface.Touches];
        if (touches is [var first, var second, ..])
        {
            // Move the map together with the two fingers, so that the same part of the map remains below them.
            Vector2 middle = (first.Position + second.Position) / 2;
            Vector2 before = middle - (first.Delta + second.Delta) / 2;
            float apart = Vector2.Distance(first.Position, second.Position);
            float previousDistance = Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta);
            Zoom(TakePinch(previousDistance - apart) * ZoomPerPixel, before, middle);
            (heldPoint, panFinger) = (PointUnder(first.Position), first.FingerId);
        }
        else if (touches is [var only])
        {
            FlagFocus = false;

            // If this finger is already dragging the map, continue. Otherwise, start a drag, even if the finger was down before the player
            // got control of the camera.
            if (panFinger == only.FingerId && only.Phase != TouchPhase.Began) Position += heldPoint - PointUnder(only.Position);
            else (heldPoint, panFinger) = (PointUnder(only.Position), only.FingerId);
        }
        else
        {
            panFinger = null;
        }
    }

    /// <summary>
    /// Returns the distance by which two fingers have moved apart or together. Ignores the trembling of resting fingers, but adds up a slow
    /// movement until it is large enough.
    /// </summary>
    private float TakePinch(float pixels)
    {
        pinch += pixels;
        if (Math.Abs(pinch) <= MinPinch) return 0;

        float taken = pinch;
        pinch = 0;
        return taken;
    }

    /// <summary>
    /// Changes the zoom. Also moves the camera, so that the point of the map at the screen position <paramref name="from"/> moves to
    /// <paramref name="to"/>.
    /// </summary>
    private void Zoom(float change, Vector2 from, Vector2 to)
    {
        // Stop following a car that is not moving, so that the camera remains where the player is looking.
        if (Map.MovementStopped.Value) FlagFocus = false;

        Vector2 held = PointUnder(from);
        SetZoom(Math.Clamp(Map.CameraZoom + change, NearestZoom, FarthestZoom));
        Position += held - PointUnder(to);
    }

    private void SetZoom(float zoom) => Map.CameraZoom = mapCamera.OrthographicSize =
        Math.Min(zoom, Math.Min(MapSize.Y / 2, MapSize.X / (2 * mapCamera.Aspect)));

    private Vector2 PointUnder(Vector2 screenPoint) => mapCamera.ScreenToWorld(screenPoint).XY();

    private Vector2 NearestOnGround(Vector2 position)
    {
        Vector4 margins = Location.DrawParams.OffsetForCamera / 100;
        Vector2 half = new Vector2(mapCamera.Aspect, 1) * mapCamera.OrthographicSize;
        Vector2 min = half + new Vector2(margins.X, margins.Y);
        Vector2 max = MapSize - half - new Vector2(margins.Z, margins.W - 2 * half.Y * CoveredAbove);
        return new(Mathf.Clamp(position.X, min.X, max.X), Mathf.Clamp(position.Y, min.Y, max.Y));
    }
}
