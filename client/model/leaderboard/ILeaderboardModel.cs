using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Leaderboard;

/// <summary>The two leaderboards of the arena, one page at a time, and the reward for the season.</summary>
public interface ILeaderboardModel
{
    event Action OnRewardChanged;

    ILeaderboard GlobalLeaderboard { get; }

    /// <summary>
    /// The leaderboard of the player's league. For a common league, it contains some of the members. For a super league, it contains all
    /// ranked players and opens at the player's position.
    /// </summary>
    ILeaderboard CurrentLeaderboard { get; }

    IReadOnlyModelItem<LeaderboardPlayer> MyPosition { get; }
    IReadOnlyModelItem<bool> UpdatingNow { get; }
    IReadOnlyList<IItem> Reward { get; }
    IReadOnlyDictionary<CurrencyEnum, int> CurrencyReward { get; }

    void UpdateLeadearboard(LeaderboardType type);

    void ShowNextUp(LeaderboardType type, int startPosition);

    void ShowNextDown(LeaderboardType type, int startPosition);

    public interface ILeaderboard
    {
        /// <summary>The players on the current page. Null until the first page has arrived.</summary>
        IReadOnlyModelItem<IReadOnlyList<LeaderboardPlayer>?> LeaderboardPlayers { get; }

        IReadOnlyModelItem<bool> PlayersAbove { get; }
        IReadOnlyModelItem<bool> PlayersBelow { get; }

        /// <summary>The next page may be requested only when this timer is ready.</summary>
        ITimerModel RequestLimit { get; }
    }
}

public interface ILeaderboardModelInternal
{
    /// <summary>Stops waiting for a page that was requested over the last connection.</summary>
    void OnConnect();

    void SetSeasonReward(IEnumerable<IItem> items, IReadOnlyDictionary<CurrencyEnum, int> currency);

    void SetupLeaderboard(LeaderboardType type, IEnumerable<LeaderboardPlayer> players, bool playersAbove, bool playersBelow);

    void UpdateMyPosition(LeaderboardPlayer position);
}
