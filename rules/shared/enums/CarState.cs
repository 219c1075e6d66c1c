namespace Brassfold.Cinderlot.Model;

/// <summary>What a car is busy with.</summary>
public enum CarState
{
    Free = 0,
    WaitForUnload = 1,
    Pushing = 2,
    OnMission = 3,
}
