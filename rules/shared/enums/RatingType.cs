namespace Brassfold.Cinderlot.Model;

/// <summary>The stage of an arena player: the placement matches (Calibration), a common league or the super league.</summary>
public enum RatingType
{
    CommonLeague = 0,
    SuperLeague = 1,
    Calibration = 2,
}
