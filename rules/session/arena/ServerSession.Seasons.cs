using Brassfold.Cinderlot.Lib.Model.Arena;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Updates the player's league and grants the daily and seasonal rewards of the arena.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.DailyRewardArenaTimerTick))]
    public void DailyRewardArenaTimerTick() => Arena.UpdateDay();

    [RemotingMethod(nameof(Calls.SeasonTimerTick))]
    public void SeasonTimerTick()
    {
        if (TryUpdateSeason(out Msg.RewardResponse? reward))
            Send(Pushes.UpdateSeasonResponse, new Msg.SeasonUpdateResponse(GetRatingResponse(), reward));
    }

    /// <summary>
    /// If the player has won enough arena battles today, gives him the daily chest, but only once. Returns his progress towards the chest.
    /// </summary>
    internal Msg.BattleWin GrantArenaDailyReward()
    {
        var win = new Msg.BattleWin();
        if (!Arena.DailyRewardTaken && Arena.DailyWinsAmount >= stuff.GlobalVariables.Arena.PvPDailyWinAmount)
        {
            ChestItem chest = GetArenaRewardItem();
            Arena.DailyRewardTaken = true;
            modelPlayer.Inventory.Put(chest, out ItemsHolder.PutResult put, force: true);
            win.RewardItemToShow = ItemMessageFactory.Create(chest, stuff);
            win.InventoryChangedItems = ItemsHolderChangeMessageFactory.Create(stuff, put);
        }

        win.DailyRewardInfo = GetDailyRewardInfo();
        return win;
    }

    /// <summary>Updates the day, season, league and shop of the arena. Returns the reward of a season that has ended.</summary>
    private async Task<Msg.RewardResponse?> UpdateArenaAsync()
    {
        Arena.UpdateDay();
        if (!TryUpdateSeason(out Msg.RewardResponse? seasonReward)) await UpdateLeague();

        // The shop is updated last, because its offers depend on the league, and the end of a season can change the league.
        TryRenewArenaShop();
        return seasonReward;
    }

    private Msg.ArenaStartData GetArenaStartData(Msg.RewardResponse? seasonReward)
    {
        ArenaStruct balance = stuff.GlobalVariables.Arena;
        return new Msg.ArenaStartData
        {
            Rating = GetRatingResponse(),
            DailyWinsRequired = balance.PvPDailyWinAmount,
            DailyRewardTimer = TimerMessageFactory.Create(Arena.DailyRewardTimer),
            DailyRewardInfo = GetDailyRewardInfo(),
            SeasonTimer = TimerMessageFactory.Create(Arena.SeasonTimer),
            SeasonReward = seasonReward,
            CalibrationCurrent = Arena.Calibration.WinsAmount,
            CalibrationRequired = Arena.Calibration.WinsRequire,
            Shop = ArenaShopMessageFactory.Create(Arena.Shop, stuff),
            Leagues = { stuff.Get<RatingLeagueTable>().Select(LeagueFactory.Create) },
            SuperLeagues = { stuff.Get<RatingSuperLeagueTable>().Select(LeagueFactory.Create) },
            EntryPrice = PriceMessageFactory.Create(Arena.EntryPrice),
            ArenaFakeWaitMin = balance.ArenaFakeWaitMin,
            ArenaFakeWaitMax = balance.ArenaFakeWaitMax,
            SuperLeagueStartElo = balance.SuperLeagueEloStart,
            AdsCooldown = GetAdCooldown(modelPlayer.AdCooldowns.GetArenaTiketsRefill()),
            AdsRefilAmount = stuff.GlobalVariables.RewardedAds.ArenaInterestRefilAmount,
        };
    }

    private async Task UpdateLeague()
    {
        if (Arena.GetCurrentRatingType != RatingType.SuperLeague)
        {
            Arena.UpdateCommonLeague();
            return;
        }

        // If the season has ended but the player's rating is not reset yet, his league stays the same. In the new season, almost no players
        // are ranked yet. He would therefore be ranked among the best and get an undeserved reward.
        if (Arena.IsSeasonOver) return;

        Arena.EnterLeague(Arena.Leagues.SuperFor(await Leaderboards.GetGreaterPlayerCount(), await Leaderboards.GetPlayerCount()));
    }

    /// <summary>
    /// If the player's season has ended, grants its reward and resets his rating. This happens only once, even if several seasons have
    /// passed. A player without a finished calibration gets no reward.
    /// </summary>
    private bool TryUpdateSeason(out Msg.RewardResponse? rewardMessage)
    {
        rewardMessage = null;
        if (!Arena.IsSeasonOver) return false;

        if (Arena.Calibration.Done) rewardMessage = Grant(GetCurrentSeasonReward(), silent: false);
        Arena.ResetSeason();
        return true;
    }

    private ParsedReward GetCurrentSeasonReward()
    {
        IReadOnlyList<RatingSeasonRewards> rows = stuff.Get<RatingSeasonRewards>().WithKey(Arena.HighestSeasonLeague);
        return rows.FirstOrDefault(row => !DropTraits.Of(row.DropType).Sources.HasFlag(DropSources.Season)) is { } unsupported
                ? throw new NotSupportedException("Unknown season reward item type " + unsupported.DropType)
            : ParseReward(rows);
    }

    private ChestItem GetArenaRewardItem()
    {
        Table<RatingLeaguesChests> chests = stuff.Get<RatingLeaguesChests>();
        RatingLeaguesChests row = chests.Find(Arena.CurrentLeague.Key) ?? chests.Row(Arena.Leagues.Entry.Key);
        return itemFactory.CreateChestItem(row.ChestKey, 1, modelPlayer.IdGenerator);
    }

    private Msg.DailyRewardInfoResponse GetDailyRewardInfo() => new(Arena.DailyWinsAmount, Arena.DailyRewardTaken);

    /// <summary>
    /// Describes the player's rating. Leaves out the rewards if the session has last sent those of the same league and season.
    /// </summary>
    private Msg.RatingResponse GetRatingResponse()
    {
        CurrentLeague league = Arena.CurrentLeague;
        var rating = new Msg.RatingResponse
        {
            RatingType = (int)Arena.GetCurrentRatingType,
            Elo = Arena.Elo,
            CurrentLeague = league.Key,
            HighestSeasonLeague = Arena.HighestSeasonLeague,
            ShowType = (int)league.ShowType,
            ShowValue = league.ShowValue,
            CalibrationCurrent = Arena.Calibration.WinsAmount,
        };
        if (Arena.CurrentLeagueCache == league.Key) return rating;

        ParsedReward reward = GetCurrentSeasonReward();
        rating.DailyRewardItem = ItemMessageFactory.Create(GetArenaRewardItem(), stuff);
        rating.SeasonRewardToShow = new Msg.RewardToShowResponse(
            reward.Currencies.ToDictionary(amount => (int)amount.Key, amount => amount.Value),
            ItemMessageFactory.Create(reward.Items, stuff));
        Arena.CurrentLeagueCache = league.Key;
        return rating;
    }
}
