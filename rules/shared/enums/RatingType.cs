namespace Brassfold.Cinderlot.Model;

/// <summary>How an arena player is ranked.</summary>
public enum RatingType
{
    CommonLeague = 0,
    SuperLeague = 1,
    Calibration = 2,
}
