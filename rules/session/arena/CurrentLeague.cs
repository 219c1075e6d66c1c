namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>A player's league, which is either a common league or a super league.</summary>
/// <param name="KFactor">The maximum change of the rating by one battle after the calibration.</param>
/// <param name="BaseReward">The victory tokens for a win.</param>
/// <param name="Priority">The rank of the league. The best league has the smallest number.</param>
/// <param name="MaxPower">The maximum power of a real opponent, as a multiple of the player's own power. 0 means no limit.</param>
/// <param name="ShowValue">
/// The number that the client shows for a super league: the player's rank or the share of players with a higher rating. It is 0 in a common
/// league.
/// </param>
public sealed record CurrentLeague(
    string Key, int KFactor, int BaseReward, int Priority, float MaxPower, int StartElo, ShowType ShowType, float ShowValue)
{
    public CurrentLeague(RatingLeagueTable row)
        : this(row.Key, row.KFactor, row.BaseReward, row.Priority, row.MaxPower, row.StartElo, ShowType.None, ShowValue: 0)
    {
    }

    public CurrentLeague(RatingSuperLeagueTable row, float showValue)
        : this(row.Key, row.KFactor, row.BaseReward, row.Priority, row.MaxPower, StartElo: 0, row.ShowType, showValue)
    {
    }
}
