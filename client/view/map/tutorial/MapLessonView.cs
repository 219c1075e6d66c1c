using System.Numerics;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The base of the map's lessons, which look at a place of the land and then back at the car.</summary>
public abstract class MapLessonView : TutorialProviderView
{
    protected MapView Land { get; private set; } = null!;

    protected MapUIView Panels { get; private set; } = null!;

    [SetByCode]
    protected IMapViewModel Map { get; private set; } = null!;

    [Inject]
    public void Initialize(IMapViewModel map) => Map = map;

    protected void LookAt(Vector2 place) => (Map.CameraFollowPosition, Land.MapCamera.FlagFocus) = (place, true);

    protected void LookAtCar() => LookAt(Land.Car.Place);
}
