namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Flags that define whether a location is unlocked and visible for the player.</summary>
[Flags]
public enum LocationFlag
{
    None = 0,
    Unlock = 1,
    Lock = 2,
    Hidden = 4,
    Visible = 8,
}
