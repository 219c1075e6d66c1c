namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stage of a new player's placement matches.</summary>
public sealed class RatingCalibration : BaseItem
{
    [Unique]
    public int StageId { get; init; }

    /// <summary>The number of wins that complete the stage.</summary>
    public int MatchesAmount { get; init; }

    /// <summary>Multiplies the league's <see cref="RatingLeagueTable.KFactor"/> during this stage.</summary>
    public float KMulti { get; init; }
}
