using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>The player's standing in the arena, and the squad that he is putting together for it.</summary>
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

    /// <summary>Whether the player stands in his league's ranking. In a new season he does so after the first bouts.</summary>
    bool HasLeagueRanking { get; }

    IReadOnlyModelItem<ShowType> ShowType { get; }

    /// <summary>In a super league: the player's position, or the share of players ahead of him.</summary>
    IReadOnlyModelItem<float> ShowValue { get; }

    IReadOnlyModelItem<IItem?> DailyRewardItem { get; }
    IReadOnlyModelItem<int> DailyWinsAmount { get; }
    IReadOnlyModelItem<int> DailyWinsNeeded { get; }
    IReadOnlyModelItem<bool> DailyRewardTaken { get; }
    IReadOnlyModelItem<int> CalibrationCurrent { get; }
    IReadOnlyModelItem<int> CalibrationRequired { get; }
    IReadOnlyModelItem<IPrice?> EntryPrice { get; }

    /// <summary>The lowest first.</summary>
    IReadOnlyList<League> Leagues { get; }

    IReadOnlyList<SuperLeague> SuperLeagues { get; }

    /// <summary>Arrives after the result window has been entered: bind to it.</summary>
    IReadOnlyModelItem<ArenaBattleResult> BattleResult { get; }

    IReadOnlyModelItem<bool> AdsAvailable { get; }

    /// <summary>The bounds, in seconds, of the pretended search for an opponent.</summary>
    float FakeWaitMin { get; }

    float FakeWaitMax { get; }

    /// <summary>The league of a leaderboard's row.</summary>
    ILeague GetLeague(int position, int elo);

    void StartBattle();

    void DailyRewardTimerTick();

    void SeasonTimerTick();

    void ShowAdsVideo();
}

/// <summary>The arena as the client session writes it.</summary>
public interface IArenaModelInternal : IArenaModel
{
    void SetStartData(ArenaStartData data);

    /// <summary>A snapshot makes all heroes anew: points each slot at the new object of its hero, or empties it.</summary>
    void ReplaceHeroes(Func<ulong, IHero?> findHero);

    /// <summary>Without a reward item the present one stays.</summary>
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
