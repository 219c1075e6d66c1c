namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Whether a location is open to the player and shown to him.</summary>
[Flags]
public enum LocationFlag
{
    None = 0,
    Unlock = 1,
    Lock = 2,
    Hidden = 4,
    Visible = 8,
}
