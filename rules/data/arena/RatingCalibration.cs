namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stage of a newcomer's placement matches.</summary>
public sealed class RatingCalibration : BaseItem
{
    [Unique]
    public int StageId { get; init; }

    /// <summary>The wins that the stage lasts.</summary>
    public int MatchesAmount { get; init; }

    /// <summary>The factor on the league's <see cref="RatingLeagueTable.KFactor"/> while the stage lasts.</summary>
    public float KMulti { get; init; }
}
