using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Leaderboard;

/// <summary>The arena's two rankings, a page at a time, and what the season would pay.</summary>
public interface ILeaderboardModel
{
    event Action OnRewardChanged;

    ILeaderboard GlobalLeaderboard { get; }

    /// <summary>The players around this one.</summary>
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
        /// <summary>Null until the first page has come.</summary>
        IReadOnlyModelItem<IReadOnlyList<LeaderboardPlayer>?> LeaderboardPlayers { get; }

        IReadOnlyModelItem<bool> PlayersAbove { get; }
        IReadOnlyModelItem<bool> PlayersBelow { get; }

        /// <summary>Ready when the next page may be asked for.</summary>
        ITimerModel RequestLimit { get; }
    }
}

public interface ILeaderboardModelInternal
{
    /// <summary>Stops waiting for a page that the last connection owed.</summary>
    void OnConnect();

    void SetSeasonReward(IEnumerable<IItem> items, IReadOnlyDictionary<CurrencyEnum, int> currency);

    void SetupLeaderboard(LeaderboardType type, IEnumerable<LeaderboardPlayer> players, bool playersAbove, bool playersBelow);

    void UpdateMyPosition(LeaderboardPlayer position);
}
