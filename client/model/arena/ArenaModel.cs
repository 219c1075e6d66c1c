using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>Manages the player's arena rating, his daily reward and the current season.</summary>
public sealed partial class ArenaModel(
    IClient client,
    IAdCooldownModelInternal adCooldowns,
    IPlayerResourcesModel resources,
    ITacticsModelInternal tactics,
    INestedStateMachine windows,
    IMainStateMachine places,
    SelectHeroesPanel selectHeroesPanel,
    IWallet wallet,
    IAdvertisement advertisement,
    IConnectionExceptionHolder exceptionHolder,
    TimeProvider clock) : IArenaModelInternal
{
    // How long the client waits after a season has ended before it notifies the server. If the server's clock is behind, the server ignores
    // an earlier call, and the next call would come only a season later.
    private static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(5);

    // How long the client waits for the rating of the new season. If the season has not ended by the server's clock, no rating arrives.
    private static readonly TimeSpan SeasonTimeout = TimeSpan.FromSeconds(10);

    private readonly TimerModel dailyRewardTimer = new(clock);
    private readonly TimerModel seasonTimer = new(clock);
    private readonly ModelItem<RatingType> ratingType = new(Model.RatingType.CommonLeague);
    private readonly ModelItem<int> currentSeason = new(1);
    private readonly ModelItem<int> elo = new(0);
    private readonly ModelItem<ILeague?> currentLeague = new(null);
    private readonly ModelItem<ILeague?> highestSeasonLeague = new(null);
    private readonly ModelItem<ShowType> showType = new(Model.ShowType.None);
    private readonly ModelItem<float> showValue = new(0);
    private readonly ModelItem<IItem?> dailyRewardItem = new(null);
    private readonly ModelItem<int> dailyWinsAmount = new(0);
    private readonly ModelItem<int> dailyWinsNeeded = new(0);
    private readonly ModelItem<bool> dailyRewardTaken = new(false);
    private readonly ModelItem<int> calibrationCurrent = new(0);
    private readonly ModelItem<int> calibrationRequired = new(0);
    private readonly ModelItem<IPrice?> entryPrice = new(null);

    // Notifies its listeners even if the value is the same, because two battles in a row can have the same result.
    private readonly ModelItemWithoutCheck<ArenaBattleResult> battleResult = new(default);

    private ArenaStartData terms = new();
    private int seasonAtLastShift = 1;
    private TimerModel? seasonAnswer;
    private int allPlayersCount;

    public ITimerModel DailyRewardTimer => dailyRewardTimer;
    public ITimerModel SeasonTimer => seasonTimer;
    public IReadOnlyModelItem<RatingType> RatingType => ratingType;
    public IReadOnlyModelItem<int> CurrentSeason => currentSeason;
    public IReadOnlyModelItem<int> Elo => elo;
    public IReadOnlyModelItem<ILeague?> CurrentLeague => currentLeague;
    public IReadOnlyModelItem<ILeague?> HighestSeasonLeague => highestSeasonLeague;
    public IReadOnlyModelItem<ShowType> ShowType => showType;
    public IReadOnlyModelItem<float> ShowValue => showValue;
    public IReadOnlyModelItem<IItem?> DailyRewardItem => dailyRewardItem;
    public IReadOnlyModelItem<int> DailyWinsAmount => dailyWinsAmount;
    public IReadOnlyModelItem<int> DailyWinsNeeded => dailyWinsNeeded;
    public IReadOnlyModelItem<bool> DailyRewardTaken => dailyRewardTaken;
    public IReadOnlyModelItem<int> CalibrationCurrent => calibrationCurrent;
    public IReadOnlyModelItem<int> CalibrationRequired => calibrationRequired;
    public IReadOnlyModelItem<IPrice?> EntryPrice => entryPrice;
    public IReadOnlyModelItem<ArenaBattleResult> BattleResult => battleResult;
    public IReadOnlyList<League> Leagues => terms.Leagues;
    public IReadOnlyList<SuperLeague> SuperLeagues => terms.SuperLeagues;
    public bool HasLeagueRanking => ratingType.Value != Model.RatingType.Calibration && seasonAnswer is not { IsActive: true };
    public float FakeWaitMin => terms.FakeWaitMin;
    public float FakeWaitMax => terms.FakeWaitMax;

    public void SetStartData(ArenaStartData data)
    {
        terms = data;
        dailyWinsNeeded.Set(data.DailyWinsNeeded);
        dailyRewardTimer.Initialize(data.DailyRewardTimer);

        // The server's season timer began with season 1. ShiftSeason adds the number of seasons that have passed since then.
        seasonAtLastShift = 1;
        seasonTimer.Initialize(data.SeasonTimer);
        ShiftSeason();

        calibrationRequired.Set(data.CalibrationRequired);
        entryPrice.Set(data.EntryPrice);
    }

    public void UpdateRating(
        RatingType ratingType, int elo, IItem? rewardItem, string currentLeague, string highestSeasonLeague,
        ShowType showType, float showValue, int calibrationCurrent)
    {
        this.elo.Set(elo);
        this.currentLeague.Set(GetLeague(currentLeague));
        this.highestSeasonLeague.Set(GetLeague(highestSeasonLeague));
        this.showType.Set(showType);
        this.showValue.Set(showValue);
        if (rewardItem is not null) dailyRewardItem.Set(rewardItem);
        this.ratingType.Set(ratingType);
        this.calibrationCurrent.Set(calibrationCurrent);
        currentSeason.Set(seasonAtLastShift + seasonTimer.TimesReady);
    }

    public void DailyRewardUpdateInfo(int dailyWinsAmount, bool dailyRewardTaken)
    {
        // Starts the new day if the old one is over. Otherwise the timer would do this later and delete the win that is counted here.
        dailyRewardTimer.Shift();
        this.dailyWinsAmount.Set(dailyWinsAmount);
        this.dailyRewardTaken.Set(dailyRewardTaken);
    }

    public void SetBattleResult(ArenaBattleResult result) => battleResult.Set(result);

    public void UpdateAllPlayerCount(int allPlayersCount) => this.allPlayersCount = allPlayersCount;

    public ILeague GetLeague(string key) =>
        Leagues.Concat<ILeague>(SuperLeagues).FirstOrDefault(league => league.Key == key)
        ?? throw new ArgumentException("Unknown league " + key);

    public ILeague GetLeague(int position, int elo)
    {
        if (elo >= terms.SuperLeagueStartElo && SuperLeagues.Count > 0)
            return SuperLeagues.LastOrDefault(league => league.Includes(position, allPlayersCount)) ?? SuperLeagues[0];

        return Leagues.LastOrDefault(league => league.EloMin <= elo) ?? Leagues[0];
    }

    public void DailyRewardTimerTick()
    {
        DailyRewardUpdateInfo(dailyWinsAmount: 0, dailyRewardTaken: false);
        if (client.IsSessionExist) client.Session.DailyRewardArenaTimerTick();
    }

    public void SeasonTimerTick()
    {
        if (!client.IsSessionExist || seasonTimer.TimeElapsed < seasonTimer.Interval + ClockTolerance) return;

        client.Session.SeasonTimerTick();
        seasonAnswer = new TimerModel(clock, SeasonTimeout);
        ShiftSeason();
    }

    private void ShiftSeason()
    {
        if (seasonTimer.IsReady) seasonAtLastShift += seasonTimer.TimesReady;
        seasonTimer.Shift();
        currentSeason.Set(seasonAtLastShift);
    }
}
