using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>Provides the player's arena rating and rewards, and the squad that he chooses for the next battle.</summary>
public interface IArenaModel : IHeroesPanelContext
{
    int AdsRefilAmount { get; }
    ITimerModel DailyRewardTimer { get; }
    ITimerModel SeasonTimer { get; }
    IReadOnlyModelItem<RatingType> RatingType { get; }
    IReadOnlyModelItem<int> CurrentSeason { get; }
    IReadOnlyModelItem<int> Elo { get; }
    IReadOnlyModelItem<ILeague?> CurrentLeague { get; }
    IReadOnlyModelItem<ILeague?> HighestSeasonLeague { get; }

    /// <summary>
    /// Whether the player has a position in the ranking of his league. In a new season, he gets it after the first battles.
    /// </summary>
    bool HasLeagueRanking { get; }

    IReadOnlyModelItem<ShowType> ShowType { get; }

    /// <summary>
    /// The value that a super league shows: the player's position or the proportion of players ahead of him, depending on <see
    /// cref="ShowType"/>.
    /// </summary>
    IReadOnlyModelItem<float> ShowValue { get; }

    IReadOnlyModelItem<IItem?> DailyRewardItem { get; }
    IReadOnlyModelItem<int> DailyWinsAmount { get; }
    IReadOnlyModelItem<int> DailyWinsNeeded { get; }
    IReadOnlyModelItem<bool> DailyRewardTaken { get; }
    IReadOnlyModelItem<int> CalibrationCurrent { get; }
    IReadOnlyModelItem<int> CalibrationRequired { get; }
    IReadOnlyModelItem<IPrice?> EntryPrice { get; }

    /// <summary>All common leagues, starting with the lowest.</summary>
    IReadOnlyList<League> Leagues { get; }

    IReadOnlyList<SuperLeague> SuperLeagues { get; }

    /// <summary>The result of the last battle. It may arrive after the result window has opened, so the window must bind to it.</summary>
    IReadOnlyModelItem<ArenaBattleResult> BattleResult { get; }

    IReadOnlyModelItem<bool> AdsAvailable { get; }

    /// <summary>The shortest duration of the simulated search for an opponent, in seconds.</summary>
    float FakeWaitMin { get; }

    float FakeWaitMax { get; }

    /// <summary>Returns the league of a player with this position and Elo in the leaderboard.</summary>
    ILeague GetLeague(int position, int elo);

    void StartBattle();

    void DailyRewardTimerTick();

    void SeasonTimerTick();

    void ShowAdsVideo();
}

/// <summary>The methods of the arena that the client session and the arena's shop call.</summary>
public interface IArenaModelInternal : IArenaModel
{
    void SetStartData(ArenaStartData data);

    /// <summary>
    /// Replaces the squad's heroes after a login, because the client then creates new objects for all heroes. Empties the slots of missing
    /// heroes.
    /// </summary>
    void ReplaceHeroes(Func<ulong, IHero?> findHero);

    /// <summary>Updates the rating. If the reward item is null, the current one is kept.</summary>
    void UpdateRating(
        RatingType ratingType, int elo, IItem? rewardItem, string currentLeague, string highestSeasonLeague,
        ShowType showType, float showValue, int calibrationCurrent);

    void DailyRewardUpdateInfo(int dailyWinsAmount, bool dailyRewardTaken);

    void SetBattleResult(ArenaBattleResult result);

    void UpdateAllPlayerCount(int allPlayersCount);

    ILeague GetLeague(string key);

    void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown);

    void OnArenaTicketsForAdsReceived();
}
