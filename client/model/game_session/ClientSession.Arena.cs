using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Leaderboard;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tavern;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    Task StartPvpBattle(IEnumerable<ulong> heroesId, IEnumerable<ITacticModel> tactics, decimal squadPower, long spendId);

    void GetArenaTicketsForAds();

    void DailyRewardArenaTimerTick();

    void SeasonTimerTick();

    void UpdatePvPEnergy();

    void PurchasePvPEnergy();

    void LeaderboardShowNext(LeaderboardType leaderboardType, bool up, int startPosition);

    void UpdateLeadearboard(LeaderboardType leaderboardType);
}

public sealed partial class ResponseHandlerModel
{
    public IArenaModelInternal ArenaModel => Get<IArenaModelInternal>();
    public ILeaderboardModelInternal LeaderboardModel => Get<ILeaderboardModelInternal>();
    public IPvPEnergyRegenModelInternal PvPEnergyRegenModel => Get<IPvPEnergyRegenModelInternal>();
}

public sealed partial class ClientSession
{
    public async Task StartPvpBattle(IEnumerable<ulong> heroesId, IEnumerable<ITacticModel> tactics, decimal squadPower, long spendId)
    {
        var request = new Msg.StartPvpRequest(heroesId, tactics.Select(TacticFactory.Create), squadPower);
        Msg.StartPvpResponse response = await ExecuteAsync(Calls.StartPvp, request);
        ConfirmSpending(spendId, response.EntryPricePaid, Spendings.Arena.Entry);
        InitializeBattle(response.BattleInitData);

        // Heroes in a car may be wounded, but an arena battle starts with full health.
        foreach (Hero hero in heroesInCombat.Cast<Hero>()) hero.ResetHealth();
    }

    public void GetArenaTicketsForAds()
    {
        Models.VantorelleEventHandler.IncrementAdWatchCounter();
        ExecuteAsync(Calls.GetArenaTicketsForAds).ContinueWithCallbacks(cooldown =>
        {
            PassCooldown(cooldown, Models.ArenaModel.AdsAvailabilityTimeUpdate);
            Models.ArenaModel.OnArenaTicketsForAdsReceived();
        });
    }

    public void DailyRewardArenaTimerTick() => Send(Calls.DailyRewardArenaTimerTick);

    public void SeasonTimerTick() => Send(Calls.SeasonTimerTick);

    public void UpdatePvPEnergy() => Send(Calls.UpdatePvPEnergy);

    public void PurchasePvPEnergy() => Send(Calls.PurchasePvPEnergy);

    public void LeaderboardShowNext(LeaderboardType leaderboardType, bool up, int startPosition) =>
        Send(Calls.ShowNext, new Msg.LeaderboardShowNextRequest((int)leaderboardType, up, startPosition));

    public void UpdateLeadearboard(LeaderboardType leaderboardType) => Send(Calls.UpdateLeadearboard, (int)leaderboardType);

    [RemotingMethod(nameof(Pushes.ArenaBattleEndResult))]
    public void ArenaBattleEndResult(Msg.ArenaBattleEndResponse result)
    {
        BattleEndResult(result.BattleEnd);
        UpdateLeagueResponse(result.Rating);
        Models.PlayerCurrenciesModel.Add(CurrencyEnum.VictoryToken, result.VictoryTokens);
        Models.ArenaModel.SetBattleResult(new ArenaBattleResult(
            Victory: result.BattleEnd.WinResult is not null, result.Rating.Elo, result.EloDelta, result.VictoryTokens,
            result.EnemyNickname, result.PreviousLeaguePriority, result.TakenLeaguePriority, result.StayInSuperLeague));
    }

    [RemotingMethod(nameof(Pushes.UpdateSeasonResponse))]
    public void UpdateSeasonResponse(Msg.SeasonUpdateResponse response) => UpdateSeason(response.Rating, response.SeasonReward);

    [RemotingMethod(nameof(Pushes.UpdatePvPEnergyResult))]
    public void UpdatePvPEnergyResult(Msg.UpdatePvPEnergyResponce response) =>
        Models.PlayerResourcesModel.AddResources(ResourceEnum.ArenaInterst, response.Added, force: false);

    [RemotingMethod(nameof(Pushes.PurchasePvPEnergyResponse))]
    public void PurchasePvPEnergyResponse(Msg.PurchasePvPEnergyResponce response)
    {
        int cost = response.HardCurrencySubtracted;
        Models.PvPEnergyRegenModel.PurchaseDone();
        Models.PlayerResourcesModel.AddResources(ResourceEnum.ArenaInterst, response.Added, force: true);
        Models.PlayerCurrenciesModel.Substruct(CurrencyEnum.Hard, cost);
        OxmireAnalytics.Report(() => new EconomyServiceUsage(ServiceTypeEnum.arena_tickets_refill, 0, CurrencyEnum.Hard, cost));
    }

    [RemotingMethod(nameof(Pushes.ShowNextResult))]
    public void ShowNextResult(Msg.LeaderboardUpdateResponse page) => UpdateLeaderboard(page);

    [RemotingMethod(nameof(Pushes.UpdateLeadearboardResult))]
    public void UpdateLeadearboardResult(Msg.LeaderboardUpdateResponse page) => UpdateLeaderboard(page);

    /// <summary>Applies the data of the arena that the server sends after a login. The heroes and the cars must be set first.</summary>
    private void SetArenaStartData(Msg.ArenaStartData arena)
    {
        Models.ArenaModel.SetStartData(new()
        {
            DailyWinsNeeded = arena.DailyWinsRequired,
            DailyRewardTimer = arena.DailyRewardTimer,
            SeasonTimer = arena.SeasonTimer,
            CalibrationRequired = arena.CalibrationRequired,
            Leagues = LeaguesFactory.Create(arena.Leagues, arena.SuperLeagueStartElo),
            SuperLeagues = LeaguesFactory.Create(arena.SuperLeagues),
            SuperLeagueStartElo = arena.SuperLeagueStartElo,
            EntryPrice = PriceFactory.GetPrice(arena.EntryPrice),
            FakeWaitMin = arena.ArenaFakeWaitMin,
            FakeWaitMax = arena.ArenaFakeWaitMax,
            AdsRefilAmount = arena.AdsRefilAmount,
        });
        Models.ArenaModel.DailyRewardUpdateInfo(arena.DailyRewardInfo.DailyWinsAmount, arena.DailyRewardInfo.DailyRewardTaken);
        Models.ArenaModel.ReplaceHeroes(FindHero);
        Models.LeaderboardModel.OnConnect();
        PassCooldown(arena.AdsCooldown, Models.ArenaModel.AdsAvailabilityTimeUpdate);
        UpdateSeason(arena.Rating, arena.SeasonReward);
        SetArenaShopStartData(arena.Shop);
    }

    private void UpdateSeason(Msg.RatingResponse rating, Msg.RewardResponse? reward)
    {
        UpdateLeagueResponse(rating);
        if (reward is not null) AddReward(reward, RewardSourceEnum.ArenaSeason);
    }

    private void UpdateLeagueResponse(Msg.RatingResponse rating)
    {
        Models.ArenaModel.UpdateRating(
            (RatingType)rating.RatingType, rating.Elo, rewardItem: rating.DailyRewardItem is { } chest ? ItemFactory.GetItem(chest) : null,
            rating.CurrentLeague, rating.HighestSeasonLeague, (ShowType)rating.ShowType, rating.ShowValue, rating.CalibrationCurrent);

        if (rating.SeasonRewardToShow is not { } preview) return;
        Models.LeaderboardModel.SetSeasonReward(
            preview.RewardItems.Select(ItemFactory.GetItem), preview.RewardCurrencies.KeyedBy<CurrencyEnum, int>());
    }

    private void UpdateLeaderboard(Msg.LeaderboardUpdateResponse page)
    {
        Models.ArenaModel.UpdateAllPlayerCount(page.AllPlayerCount);
        if (page.MyPosition is { } own) Models.LeaderboardModel.UpdateMyPosition(own);
        Models.LeaderboardModel.SetupLeaderboard(
            (LeaderboardType)page.LeaderboardType, page.LeaderboardPlayers.Select(LeaderboardPlayer (row) => row),
            page.PlayersAbove, page.PlayersBelow);
    }

    /// <summary>
    /// Counts the player's arena battles. A battle that continues after a login is counted again. The first battle of a day also reports
    /// the number of battles on the last day on which he played.
    /// </summary>
    private void CountArenaBattle(bool realEnemy)
    {
        OxmireAnalytics.Report(() => new PvPMatchCount(enemyType: realEnemy ? 0 : 1));

        long today = Models.Clock.GetUtcNow().UtcDateTime.Date.Ticks;
        int played = PlayerPrefsWrapper.GetArenaDailyMathesPlayed();
        bool isNewDay = today > PlayerPrefsWrapper.GetArenaLastGameTime();
        if (isNewDay)
        {
            PlayerPrefsWrapper.SetArenaLastGameTime(today);
            OxmireAnalytics.Report(() => new PvPDailyEngagement());
            OxmireAnalytics.Report(() => new PvPDailyMatchesPlayed(played));
        }

        PlayerPrefsWrapper.SetArenaDailyMathesPlayed(isNewDay ? 1 : played + 1);
    }
}
