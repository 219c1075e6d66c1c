using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// A part of the map that is set up again for each location. Its bindings are removed when the player leaves the location.
/// </summary>
public abstract class LocationView : BaseBindableBehaviour
{
    [SetByCode]
    protected IMapViewModel Map { get; private set; } = null!;

    protected ILocationViewModel Location => Map.CurrentLocation;

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize(IMapViewModel map) => Map = map;

    protected override void OnStarted()
    {
        FollowLocations();
        if (Location.Exists) EnterLocation();
    }

    protected abstract void EnterLocation();

    protected virtual void LeaveLocation()
    {
        Unbind();
        FollowLocations();
    }

    /// <summary>Returns the centre of a cell in world coordinates.</summary>
    protected Vector2 PositionOf(Int2 cell) => Location.DrawParams.PositionOf(cell);

    private void FollowLocations()
    {
        Location.OnEnter += EnterLocation;
        Location.OnLeave += LeaveLocation;
        OnUnbind(() =>
        {
            Location.OnEnter -= EnterLocation;
            Location.OnLeave -= LeaveLocation;
        });
    }
}
