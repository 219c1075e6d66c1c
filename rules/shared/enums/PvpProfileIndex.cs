namespace Brassfold.Cinderlot.Model;

/// <summary>A field of the public arena profile for which the backend can search.</summary>
public enum PvpProfileIndex
{
    SaveVersion = 0,
    Season = 1,
    Elo = 2,
    Calibrated = 3,
    PlayerId = 4,
    SquadPower = 5,
}
