using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Keeps a player's rating, league and daily progress in the arena.</summary>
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

    /// <summary>
    /// Whether the public profile must be updated. Only this profile stores the rating, calibration, streak and highest league.
    /// </summary>
    public bool Dirty { get; set; }

    public int Elo { get; set; }

    /// <summary>The number of consecutive wins, or of consecutive losses as a negative number.</summary>
    public int WinStrike { get; set; }

    public CalibrationInfo Calibration { get; }

    public Leagues Leagues { get; }

    /// <summary>The player's league. It is the entry league until the server determines the real one during the login.</summary>
    public CurrentLeague CurrentLeague { get; private set; }

    /// <summary>
    /// The league whose rewards the server last sent to the client. If it is null, the server sends the rewards with the next rating.
    /// </summary>
    public string? CurrentLeagueCache { get; set; }

    /// <summary>
    /// The best league that the player has reached since the last reset of his rating. It determines the reward at the end of the season.
    /// </summary>
    public string HighestSeasonLeague { get; set; }

    /// <summary>The player IDs of the last real opponents, oldest first.</summary>
    public Queue<long> LastEnemies { get; } = [];

    /// <summary>The names of the last generated opponents, oldest first. They are not saved.</summary>
    public Queue<string> FakeNames { get; } = [];

    public Shop.Shop Shop { get; }

    public Price.Price EntryPrice { get; }

    public bool DailyRewardTaken { get; set; }

    public int DailyWinsAmount { get; set; }

    public TimerInterval DailyRewardTimer { get; }

    /// <summary>Determines the number of the current season. The timer starts with the first season and is never restarted.</summary>
    public TimerInterval SeasonTimer { get; }

    public RequestLimit CurrentLeaderboardRequestLimit { get; }

    public RequestLimit GlobalLeaderboardRequestLimit { get; }

    public RequestLimit ShowNextLeaderboardRequestLimit { get; }

    /// <summary>The number of the current season, starting with 1.</summary>
    /// <remarks>
    /// If the host's clock is before the first season, it is wrong, for example because the computer's battery is empty. The player's last
    /// season then continues: he keeps his rating, and his rank is still calculated among the players of this season.
    /// </remarks>
    public int CurrentSeason =>
        SeasonTimer.TimeToStart > TimeSpan.Zero ? Math.Max(Calibration.SeasonNumber, 1) : SeasonTimer.TimesReady + 1;

    /// <summary>
    /// Whether the season of the player's rating has ended, but its reward and the reset of the rating are still due. Also true at the
    /// login of a player who has never fought in the arena.
    /// </summary>
    /// <remarks>
    /// If the host's clock was ahead, the player may have received the reward and the reset before the real end of the season. At the real
    /// end, this property then stays false, so that he does not get them twice.
    /// </remarks>
    public bool IsSeasonOver => CurrentSeason > Calibration.SeasonNumber;

    public RatingType GetCurrentRatingType =>
        !Calibration.Done ? RatingType.Calibration
        : Elo >= Balance.SuperLeagueEloStart ? RatingType.SuperLeague
        : RatingType.CommonLeague;

    private ArenaStruct Balance => stuff.GlobalVariables.Arena;

    /// <summary>Creates the timer that counts the seasons of the arena, starting with the first one.</summary>
    public static TimerInterval CreateSeasonTimer(TimeProvider clock, ArenaStruct balance) => new(
        clock,
        TimeSpan.FromHours(balance.RatingSeasonLength),
        DateTime.ParseExact(balance.FirstSeasonStartDate, ArenaStruct.DateForm, CultureInfo.InvariantCulture));

    public void EnterLeague(CurrentLeague league)
    {
        if (league.Priority < Leagues.PriorityOf(HighestSeasonLeague))
        {
            // The player can rise without a battle, if others lose theirs. Without this flag, his season reward would not be stored.
            HighestSeasonLeague = league.Key;
            Dirty = true;
        }

        CurrentLeague = league;
    }

    public void UpdateCommonLeague() => EnterLeague(new CurrentLeague(Calibration.Done ? Leagues.CommonFor(Elo) : Leagues.Entry));

    /// <summary>
    /// Starts the current season with a new calibration. A player with a finished calibration first drops by up to two common leagues.
    /// </summary>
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

        // The season reward may have changed, even if the league is the same. With null, the server sends the rewards to the client again.
        CurrentLeagueCache = null;
    }

    /// <summary>Resets the daily wins if a new day has begun.</summary>
    public void UpdateDay()
    {
        if (!DailyRewardTimer.IsReady) return;

        DailyRewardTimer.Shift();
        DailyRewardTaken = false;
        DailyWinsAmount = 0;
    }

    /// <summary>
    /// Updates the rating after a battle. The session updates the league later, because a super league depends on the player's rank, which
    /// the session must first request.
    /// </summary>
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

        // Every battle changes the rating by at least one point, but the rating cannot become negative.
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
