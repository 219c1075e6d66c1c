using Brassfold.Cinderlot.Lib.Model.Arena;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// The player's league, and what the arena pays by the day and by the season.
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

    /// <summary>What a win brings towards the daily chest; the win that completes the count carries the chest itself.</summary>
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

    /// <summary>Brings the arena up to date, and returns the reward that an ended season has paid.</summary>
    private async Task<Msg.RewardResponse?> CatchUpWithArenaAsync()
    {
        Arena.UpdateDay();
        if (!TryUpdateSeason(out Msg.RewardResponse? seasonReward)) await UpdateLeague();

        // Last, since it stocks what the league allows, and a season ends at the very moment of a renewal.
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

        // A battle may outlast its season. Hardly anybody is ranked in the next one yet, so he would come first and be paid for it.
        if (Arena.IsSeasonOver) return;

        Arena.EnterLeague(Arena.Leagues.SuperFor(await Leaderboards.GetGreaterPlayerCount(), await Leaderboards.GetPlayerCount()));
    }

    /// <summary>One reward and one reset, however many seasons have passed. Only a calibrated player is rewarded.</summary>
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
        return rows.FirstOrDefault(row => !DropTraits.Of(row.DropType).Ways.HasFlag(DropWays.Season)) is { } stray
            ? throw new NotSupportedException("Unknown season reward item type " + stray.DropType)
            : ParseReward(rows);
    }

    private ChestItem GetArenaRewardItem()
    {
        Table<RatingLeaguesChests> chests = stuff.Get<RatingLeaguesChests>();
        RatingLeaguesChests row = chests.Find(Arena.CurrentLeague.Key) ?? chests.Row(Arena.Leagues.Entry.Key);
        return itemFactory.CreateChestItem(row.ChestKey, 1, modelPlayer.IdGenerator);
    }

    private Msg.DailyRewardInfoResponse GetDailyRewardInfo() => new(Arena.DailyWinsAmount, Arena.DailyRewardTaken);

    /// <summary>The previews of the rewards travel only when the league is new to the client.</summary>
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
            reward.Currencies.ToDictionary(amount => (int)amount.Key, amount => amount.Value), ItemMessageFactory.Create(reward.Items, stuff));
        Arena.CurrentLeagueCache = league.Key;
        return rating;
    }
}
