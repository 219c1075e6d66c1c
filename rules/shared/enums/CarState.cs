namespace Brassfold.Cinderlot.Model;

/// <summary>
/// The activity of a car: available (Free), on the map or waiting to be unloaded (WaitForUnload), being pushed home, or on an outpost
/// mission.
/// </summary>
public enum CarState
{
    Free = 0,
    WaitForUnload = 1,
    Pushing = 2,
    OnMission = 3,
}
