namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A stage of a newcomer's placement matches.</summary>
public sealed class RatingCalibration : BaseItem
{
    [Unique]
    public int StageId { get; init; }

    /// <summary>The wins that the stage lasts.</summary>
    public int MatchesAmount { get; init; }

    public float KMulti { get; init; }
}
