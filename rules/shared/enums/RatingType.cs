namespace Brassfold.Cinderlot.Model;

/// <summary>The type of an arena player's rating.</summary>
public enum RatingType
{
    CommonLeague = 0,
    SuperLeague = 1,
    Calibration = 2,
}
