using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Shows dust behind the rear wheels of a moving car, in the colour of the ground, and its tyre tracks.</summary>
public sealed class RoadTrailEffect : LocationView
{
    // The distance between the centre of the car and its rear wheels, in world units, as the tilted camera sees it.
    private static readonly Vector2 ToRearWheels = new(0.44f, 0.38f);

    private ParticleSystem dust = null!;
    private TyreMarks marks = null!;
    private Vector2 carPosition;

    [Inject]
    public new void Initialize(IMapViewModel map) => base.Initialize(map);

    protected override void EnterLocation()
    {
        dust.Clear();
        dust.Get<ParticleRenderer>()!.Sprite = Helper.GetSprite($"map/dust/{Location.Key}");
        marks.Clear();
        carPosition = Map.CameraFollowPosition;
        Location.OnPlayerPositionChanged += StartDrive;
        OnUnbind(() => Location.OnPlayerPositionChanged -= StartDrive);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Vector2 offset = Map.CameraFollowPosition - carPosition;
        carPosition = Map.CameraFollowPosition;

        // Show no dust if the car has not moved, or if the position has jumped, for example because the camera shows another place.
        dust.EmissionEnabled = offset.Length() is > 0 and < 1;
        if (!dust.EmissionEnabled) return;

        dust.Transform.LocalPosition = new Vector3(carPosition - Vector2.Normalize(offset) * ToRearWheels, 0);
        marks.Add(carPosition);
    }

    private void StartDrive(Int2 cell) => marks.Clear();
}
