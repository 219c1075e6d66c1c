using System.Numerics;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The car on the map. It moves along the route from cell to cell and reports each cell that it reaches.</summary>
public sealed class PlayerChipView : LocationView
{
    private const float SpeedMove = 1.5f;
    private const float AccelerationMin = 1;
    private const float AccelerationMax = 2.5f;
    private const float AccelerationDuration = 3;
    private const float TurningSpeed = 8;
    private const float RingFadeDuration = 0.2f;
    private const int OrderOnGround = 2;

    private readonly StepSemaphore stepSemaphore = new();
    private readonly ContinuesPathWithDelay drive;

    private SpriteRenderer ring = null!;
    private CarSprite car = null!;
    private StoryPlacesView places = null!;

    [SetByCode]
    private IMapModel model = null!;

    [SetByCode]
    private ContinuesPathWithDelay speedUp;

    private float acceleration = 1;
    private float remainingMoveProgress;
    private Quaternion rotation = FacingAlong(Vector2.UnitY);

    public PlayerChipView() => (drive, speedUp) = (new(stepSemaphore), new(stepSemaphore));

    /// <summary>The current position of the car, which may be between two cells.</summary>
    public Vector2 Position => Transform.LocalPosition.XY();

    [Inject]
    public void Initialize(IMapViewModel map, IMapModel model)
    {
        base.Initialize(map);
        this.model = model;
        map.OnConnectionLost += StopDriving;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        drive.Update();
        speedUp.Update();

        // Fade the ring in while the car is waiting for the player, and out while it is moving.
        float fade = Time.Delta / RingFadeDuration;
        ring.Alpha = Mathf.Clamp01(ring.Alpha + (stepSemaphore.Wait ? fade : -fade));
    }

    protected override void EnterLocation()
    {
        car.Show(Helper.GetCarLook(model.CarInExpeditionIndex.Value));

        // Not cached, so that the car stops immediately. Cached changes arrive only at the end of the frame, when a car that an enemy has
        // stopped would already have left its cell.
        Bind(Map.MovementStopped, OnStop, cached: false);
        Bind(Location.FullPath, Move, cached: false, invokeOnStart: false);
        Bind(Location.StartPlayerPosition, PutOn, cached: false);
        Location.OnPlayerPositionChanged += PutOn;
        OnUnbind(() => Location.OnPlayerPositionChanged -= PutOn);

        PutOn(Location.CarPositionInMatrix.Value);
        if (Location.StartPlayerRotation.Value != Quaternion.Identity) rotation = Location.StartPlayerRotation.Value;
        car.Turn(rotation);
    }

    protected override void OnDestroyed()
    {
        Map.OnConnectionLost -= StopDriving;
        base.OnDestroyed();
    }

    /// <summary>
    /// Returns the rotation of a car that drives in this direction. The rotation includes the tilt of the map's camera, so it is never the
    /// identity. In <see cref="ILocationViewModel.StartPlayerRotation"/>, the identity means that the car has not moved since the
    /// location was loaded.
    /// </summary>
    private static Quaternion FacingAlong(Vector2 direction) =>
        new Vector3(35, 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X))).ToRotation();

    private void StopDriving()
    {
        drive.Stop();
        speedUp.Stop();
    }

    private void OnStop(bool stopped)
    {
        stepSemaphore.Wait = stopped;
        if (stopped) drive.Stop();
    }

    private void PutOn(Int2 cell) => Put(PositionOf(cell));

    private void Put(Vector2 position)
    {
        Transform.LocalPosition = new Vector3(position, 0);
        ring.SortingOrder = car.Get<SpriteRenderer>()!.SortingOrder =
            places.Hides(position) ? OrderOnGround : MapOrder.Of(position) + 2; // + 2 draws the car above an icon on the same cell
        Map.CameraFollowPosition = position;
    }

    private void Move(IReadOnlyList<Int2>? path)
    {
        drive.Stop();
        remainingMoveProgress = 0;
        if (path is not [_, ..]) return;

        acceleration = AccelerationMin;
        speedUp = new ContinuesPathWithDelay(stepSemaphore);
        speedUp.Add(AccelerationDuration, progress => acceleration = float.Lerp(AccelerationMin, AccelerationMax, progress));

        Vector2 from = Position;
        foreach (Int2 cell in path)
        {
            AddStep(from, PositionOf(cell));
            from = PositionOf(cell);
        }
    }

    private void AddStep(Vector2 from, Vector2 to) => drive.Add(path =>
    {
        if (!Map.EnoughFuelForMove) return Statuses.NextImmediately;

        rotation = Quaternion.Slerp(rotation, FacingAlong(to - from), Math.Min(Time.Delta * TurningSpeed, 1));
        car.Turn(rotation);

        float progress = remainingMoveProgress + path.DeltaF * SpeedMove * acceleration;
        Put(Vector2.Lerp(from, to, Math.Min(progress, 1)));
        if (progress < 1) return Statuses.Wait;

        // If the car has moved beyond this cell, the additional distance counts for the next cell. After a very slow frame, it could be
        // longer than a cell. In this case, ignore it, so that the car skips no cell.
        remainingMoveProgress = progress < 2 ? progress - 1 : 0;
        Map.SaveStartRotation(rotation);
        Map.StepDone();
        return Statuses.NextImmediately;
    });

    /// <summary>Pauses the movement while the car must not drive.</summary>
    private sealed class StepSemaphore : ISemaphore
    {
        public bool Wait { get; set; } = true;
    }
}
