namespace Brassfold.Cinderlot.Model;

/// <summary>The current activity of a car.</summary>
public enum CarState
{
    Free = 0,
    WaitForUnload = 1,
    Pushing = 2,
    OnMission = 3,
}
