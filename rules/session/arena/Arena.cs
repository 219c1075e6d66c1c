using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>One player's standing in the arena, through the battles of a day and of a season.</summary>
public sealed class Arena
{
    private readonly IStuff stuff;

    public Arena(IStuff stuff, TimeProvider clock, Shop.Shop shop)
    {
        this.stuff = stuff;
        Shop = shop;
        Leagues = new Leagues(stuff);
        Elo = Balance.StartElo;
        HighestSeasonLeague = Leagues.Entry.Key;
        CurrentLeague = new CurrentLeague(Leagues.Entry);
        Calibration = new CalibrationInfo(stuff.Get<RatingCalibration>().Sum(stage => stage.MatchesAmount));
        EntryPrice = new Price.Price(new ResourcePriceUnit(ResourceEnum.ArenaInterst, Balance.ArenaCombatEntryCost));

        SeasonTimer = CreateSeasonTimer(clock, Balance);
        DailyRewardTimer = new TimerInterval(clock, TimeSpan.FromDays(1), quantized: true, mustBeReady: false);

        CurrentLeaderboardRequestLimit = new RequestLimit(clock);
        GlobalLeaderboardRequestLimit = new RequestLimit(clock);
        ShowNextLeaderboardRequestLimit = new RequestLimit(clock);
    }

    /// <summary>Whether the public profile lags behind. Elo, calibration, streak and highest league are stored nowhere else.</summary>
    public bool Dirty { get; set; }

    public int Elo { get; set; }

    /// <summary>Wins in a row, or losses in a row as a negative number.</summary>
    public int WinStrike { get; set; }

    public CalibrationInfo Calibration { get; }

    public Leagues Leagues { get; }

    /// <summary>The entry league until the start data has placed the player.</summary>
    public CurrentLeague CurrentLeague { get; private set; }

    /// <summary>The league that the client was last told of.</summary>
    public string? CurrentLeagueCache { get; set; }

    /// <summary>The league for which the season's reward is paid.</summary>
    public string HighestSeasonLeague { get; set; }

    /// <summary>The players fought last, oldest first.</summary>
    public Queue<long> LastEnemies { get; } = [];

    /// <summary>The names of the invented squads fought last in this session.</summary>
    public Queue<string> FakeNames { get; } = [];

    public Shop.Shop Shop { get; }

    public Price.Price EntryPrice { get; }

    public bool DailyRewardTaken { get; set; }

    public int DailyWinsAmount { get; set; }

    public TimerInterval DailyRewardTimer { get; }

    /// <summary>Runs from the start of the first season and is never shifted.</summary>
    public TimerInterval SeasonTimer { get; }

    public RequestLimit CurrentLeaderboardRequestLimit { get; }

    public RequestLimit GlobalLeaderboardRequestLimit { get; }

    public RequestLimit ShowNextLeaderboardRequestLimit { get; }

    public int CurrentSeason => SeasonTimer.TimesReady + 1;

    /// <summary>Whether the season that the player's standing belongs to has ended, and its reward and reset are still to come.</summary>
    /// <remarks>A clock that ran ahead may have brought them early. Then they do not come again.</remarks>
    public bool IsSeasonOver => CurrentSeason > Calibration.SeasonNumber;

    public RatingType GetCurrentRatingType =>
        !Calibration.Done ? RatingType.Calibration
        : Elo >= Balance.SuperLeagueEloStart ? RatingType.SuperLeague
        : RatingType.CommonLeague;

    private ArenaStruct Balance => stuff.GlobalVariables.Arena;

    /// <summary>A timer that runs from the start of the first season.</summary>
    public static TimerInterval CreateSeasonTimer(TimeProvider clock, ArenaStruct balance) => new(
        clock,
        TimeSpan.FromHours(balance.RatingSeasonLength),
        DateTime.ParseExact(balance.FirstSeasonStartDate, ArenaStruct.DateForm, CultureInfo.InvariantCulture));

    public void EnterLeague(CurrentLeague league)
    {
        if (league.Priority <= Leagues.PriorityOf(HighestSeasonLeague)) HighestSeasonLeague = league.Key;
        CurrentLeague = league;
    }

    public void UpdateCommonLeague() => EnterLeague(new CurrentLeague(Calibration.Done ? Leagues.CommonFor(Elo) : Leagues.Entry));

    /// <summary>Begins the current season with a new calibration, for a calibrated player from two leagues further down.</summary>
    public void ResetSeason()
    {
        if (Calibration.Done)
        {
            RatingLeagueTable league = Leagues.AfterSeason(Elo);
            HighestSeasonLeague = league.Key;
            Elo = league.StartElo;
        }

        Calibration.SeasonNumber = CurrentSeason;
        Calibration.Done = false;
        Calibration.WinsAmount = 0;
        Dirty = true;
        UpdateCommonLeague();

        // He may be in the same league as before and yet have lost the best one, for which the reward is announced.
        CurrentLeagueCache = null;
    }

    /// <summary>Starts a new count of daily wins once midnight has passed.</summary>
    public void UpdateDay()
    {
        if (!DailyRewardTimer.IsReady) return;

        DailyRewardTimer.Shift();
        DailyRewardTaken = false;
        DailyWinsAmount = 0;
    }

    /// <summary>Books a finished battle. The league stays as it is until the session has asked where the player stands now.</summary>
    public void CountBattle(bool win, int enemyElo)
    {
        WinStrike = win ? Math.Max(WinStrike, 0) + 1 : Math.Min(WinStrike, 0) - 1;
        if (win)
        {
            UpdateDay();
            if (!DailyRewardTaken) DailyWinsAmount++;
        }

        UpdateRating(win, enemyElo);
        Calibration.CountBattle();
        Dirty = true;
    }

    public void RememberEnemy(long playerId)
    {
        while (LastEnemies.Count >= Balance.RematchCooldown)
            LastEnemies.Dequeue();
        LastEnemies.Enqueue(playerId);
    }

    private void UpdateRating(bool win, int enemyElo)
    {
        float expected = 1 / (1 + Mathf.Pow(Balance.EResultArg1, (enemyElo - Elo) / Balance.EResultArg2));
        int delta = (int)(((win ? 1 : 0) - expected) * GetKFactor());

        // Even a foregone result is worth a point.
        if (delta == 0) delta = win ? 1 : -1;
        Elo = Math.Max(0, Elo + delta);
    }

    private int GetKFactor()
    {
        if (Calibration.Done) return CurrentLeague.KFactor;

        float multiplier = 1;
        int battles = Calibration.WinsAmount;
        foreach (RatingCalibration stage in stuff.Get<RatingCalibration>().OrderBy(stage => stage.StageId))
        {
            multiplier = stage.KMulti;
            if (battles < stage.MatchesAmount) break;
            battles -= stage.MatchesAmount;
        }

        return (int)(multiplier * CurrentLeague.KFactor);
    }
}
