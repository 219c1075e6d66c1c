namespace Brassfold.Cinderlot.Model;

/// <summary>A searchable number of the published arena profile.</summary>
public enum PvpProfileIndex
{
    SaveVersion = 0,
    Season = 1,
    Elo = 2,
    Calibrated = 3,
    PlayerId = 4,
    SquadPower = 5,
}
