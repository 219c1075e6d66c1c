using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Dust behind the rear wheels of a car that drives, in the colour of the land, and the marks of its tyres.</summary>
public sealed class RoadTrailEffect : LocationView
{
    // How far the rear wheels are from the middle of the car, as the slanted camera sees it.
    private static readonly Vector2 ToRearWheels = new(0.44f, 0.38f);

    private ParticleSystem dust = null!;
    private TyreMarks marks = null!;
    private Vector2 carPlace;

    [Inject]
    public new void Initialize(IMapViewModel map) => base.Initialize(map);

    protected override void EnterLocation()
    {
        dust.Clear();
        dust.Get<ParticleRenderer>()!.Sprite = Helper.GetSprite($"map/dust/{Location.Key}");
        marks.Clear();
        carPlace = Map.CameraFollowPosition;
        Location.OnPlayerPositionChanged += StartAnew;
        OnUnbind(() => Location.OnPlayerPositionChanged -= StartAnew);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Vector2 way = Map.CameraFollowPosition - carPlace;
        carPlace = Map.CameraFollowPosition;

        // A quest may have put the car elsewhere, which raises no dust.
        dust.EmissionEnabled = way.Length() is > 0 and < 1;
        if (!dust.EmissionEnabled) return;

        dust.Transform.LocalPosition = new Vector3(carPlace - Vector2.Normalize(way) * ToRearWheels, 0);
        marks.Add(carPlace);
    }

    private void StartAnew(Int2 cell) => marks.Clear();
}
