namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stage of the calibration, which consists of the battles that determine a player's league at the start of a season.</summary>
public sealed class RatingCalibration : BaseItem
{
    [Unique]
    public int StageId { get; init; }

    /// <summary>The number of battles that complete the stage, including lost ones.</summary>
    public int MatchesAmount { get; init; }

    /// <summary>Multiplies the league's <see cref="RatingLeagueTable.KFactor"/> during this stage.</summary>
    public float KMulti { get; init; }
}
