namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>The league in which a player stands, a common or a super one.</summary>
/// <param name="KFactor">The most elo that one battle moves.</param>
/// <param name="BaseReward">The victory tokens for a win.</param>
/// <param name="Priority">The smaller, the better the league.</param>
/// <param name="MaxPower">How many times his own power an opponent may have; 0 for any.</param>
/// <param name="ShowValue">In a super league, his place or the share of players above him.</param>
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
