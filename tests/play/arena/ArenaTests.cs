using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Leaderboard;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ArenaTests : IDisposable
{
    private readonly TestClient game = TestClient.Play(
        seed => seed.Veteran().Named().Squad(level: 25), installers: new WatchedAds { IsVideoAvailable = false }.Installer);

    private readonly TestBattle field;

    public ArenaTests()
    {
        game.Host.Clock.Stop(); // otherwise, seasons and pauses between two requests could end too early on a slow machine
        field = new TestBattle(game);
        EnterArena();
    }

    private IArenaModel Model => game.Get<IArenaModel>();
    private IArenaViewModel Screen => game.Get<IArenaViewModel>();
    private IPvPEnergyViewModel Energy => game.Get<IPvPEnergyViewModel>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_arena_battle_costs_its_entry_price_exactly_once()
    {
        game.LogIn(seed => seed.Set(ResourceEnum.ArenaInterst, 100).Player.Heroes.ToList().ForEach(hero => hero.Health = 1));
        EnterArena();
        float entry = ((IResourcePriceUnit)Model.EntryPrice.Value!.PriceUnits.Single()).Amount;

        foreach (bool win in (bool[])[true, false, true])
        {
            Search();
            game.RunUntil<UpdateQueueViewState>();
            if (win) field.Fight();
            else field.Surrender();

            IBattleResult result = game.Get<IBattleResult>();
            Assert.Equal((win, win, Model.Elo.Value), (result.Victory.Value, result.VictoryTokens.Value > 0, result.Elo.Value));
            Assert.Equal(4, result.EnemySquad.Value!.Heroes.Value.Count);
            result.Close();
            game.RunUntil<ArenaEntryState>();
        }

        Assert.Equal(100 - 3 * entry, Energy.Amount.Value);
        Assert.Equal(2, Model.DailyWinsAmount.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_response_to_the_start_of_an_arena_battle_is_lost_the_battle_continues_after_a_reload()
    {
        ulong[] squad = [.. Model.HeroesForReserve.Select(slot => slot.Value!.Id)];
        game.Connection.Responses.Hold();
        Search();
        game.RunUntil(() => game.OnServer.Battle.IsRunning);

        field.CutAndReload();

        Assert.Equal(squad.Order(), field.Heroes.Select(hero => hero.Id).Order());
        Assert.True(field.Fight());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_arena_battle_continues_after_an_update_that_has_given_the_classes_another_skill()
    {
        Search();
        game.RunUntil<UpdateQueueViewState>();
        game.Settle();
        SavedPlayer record = new ServerRecord(game).Read();
        foreach (var skills in record.Heroes.Select(hero => hero.Skills)) skills.RemoveAt(skills.Count - 1);
        foreach (var skills in record.BattleProcessor.Enemies.Select(enemy => enemy.ArenaEnemyInfo.Skills))
            skills.RemoveAt(skills.Count - 1);

        game.LogIn(record);

        game.RunUntil<UpdateQueueViewState>();
        Assert.True(field.Fight());
    }

    [Fact]
    public void The_player_can_finish_an_arena_battle_after_a_reconnect()
    {
        Search();
        game.RunUntil<UpdateQueueViewState>();
        field.Auto().PlayUntil<CreatureStepState>();
        game.Connection.RefusesConnections = true;
        game.Connection.Cut();
        game.RunUntil<IConnectionPendingState>();

        // The opponent's thinking time ends while the connection is lost. The opponent must not act then.
        for (int second = 0; second < 10; second++) game.Stage.Step(1);
        game.Connection.RefusesConnections = false;
        game.RunUntil<UpdateQueueViewState>();
        int logins = game.Host.Logins;
        field.Fight();
        Assert.Equal(logins, game.Host.Logins);

        game.CutAndReconnect();
        game.Get<IBattleResult>().Close();
        game.RunUntil<ArenaEntryState>();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_connection_is_lost_at_the_end_of_an_arena_battle_the_win_still_counts()
    {
        LoseResult();

        Assert.Equal(1, Model.DailyWinsAmount.Value);
        EnterArena();
        Search();
        game.RunUntil<UpdateQueueViewState>();
        Assert.True(field.Fight());
    }

    [Fact]
    public void A_battle_on_the_map_does_not_show_the_arena_background_after_the_result_of_an_arena_battle_was_lost()
    {
        LoseResult();
        field.PlaceEnemies("squad_ridgebacks_all");
        game.Settle();

        // Delays the server's responses, so that the battle scene opens before the server has described the battle.
        game.Connection.Responses.Hold();
        game.Get<IMapModel>().StartFight();
        game.RunUntil<BattleEntryState>();
        game.Connection.Responses.Release();
        game.RunUntil<UpdateQueueViewState>();

        Assert.NotEqual(Lib.Model.Battle.ArenaBackgroundKey, game.Get<IBattleViewModel>().BackgroundKey.Value);
    }

    [Fact]
    public void After_a_reconnect_the_power_of_the_arena_squad_matches_the_data_on_the_server()
    {
        var hero = game.OnServer.Heroes[0];
        hero.UnequipEquipment(0);
        game.CutAndReconnect();

        Search();

        game.RunUntil<UpdateQueueViewState>();
    }

    [Fact]
    public void If_the_player_cancels_the_search_for_an_opponent_no_battle_starts()
    {
        Screen.StartBattle();
        game.Get<IBattleQueueViewModel>().Back();

        game.Advance(TimeSpan.FromSeconds(Model.FakeWaitMax + 1));

        Assert.IsType<ArenaEntryState>(game.Window);
    }

    [Fact]
    public void Arena_energy_is_refilled_over_time_or_for_gems()
    {
        int cost = game.Host.Stuff.GlobalVariables.Arena.ArenaAttentionCapCost;
        game.LogIn(seed => seed.Set(ResourceEnum.ArenaInterst, 0).Set(CurrencyEnum.Hard, cost));
        EnterArena();

        Screen.StartBattle();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();
        Assert.Equal(Energy.Capacity.Value, Energy.Amount.Value);

        game.Get<INestedStateMachine>().Event(ArenaEntryState.ShowAdsConfirmation);
        game.Get<IArenaConfirmViewModel>().OnHardButtonClick();
        game.Get<IMessageWithPriceModel>().Accept();
        Assert.IsType<GoToShopState>(game.Window);

        game.LogIn(seed => seed.Set(ResourceEnum.ArenaInterst, 0));
        game.Advance(Energy.Timer.TimeLeft + TimeSpan.FromSeconds(1));
        Energy.Timer.TimerDone();
        game.Settle();
        Assert.Equal(game.Get<IPvPEnergyRegenModel>().PvpEnergyAddValueOnTick, Energy.Amount.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Watching_a_video_adds_arena_energy_even_above_the_capacity()
    {
        using var viewer = TestClient.Play(seed => seed.Veteran().Named(), installers: new WatchedAds().Installer);
        IArenaModel arena = viewer.Get<IArenaModel>();
        IPvPEnergyRegenModel energy = viewer.Get<IPvPEnergyRegenModel>();
        Assert.True(arena.AdsAvailable.Value);

        arena.ShowAdsVideo();
        viewer.Settle();

        Assert.Equal(energy.Capacity.Value + arena.AdsRefilAmount, energy.Amount.Value);
        viewer.AssertSameAfterLogin();
    }

    [Fact]
    public void The_number_of_the_arena_season_increases_by_exactly_one_when_the_season_ends()
    {
        int season = Model.CurrentSeason.Value;
        game.Advance(Model.SeasonTimer.TimeLeft + TimeSpan.FromSeconds(1));

        // The client calculates the number of the season again when the server sends the player's rating, at the start and at the end of
        // this battle, and when the season timer ends. It must count the new season only once.
        Search();
        game.RunUntil<UpdateQueueViewState>();
        field.Fight();
        Screen.SeasonTimer.TimerDone();
        game.Settle();

        Assert.Equal(season + 1, Model.CurrentSeason.Value);
        Assert.Equal(season + 1, game.LogIn().Get<IArenaModel>().CurrentSeason.Value);
    }

    [Fact]
    public void A_client_whose_clock_is_slightly_fast_does_not_miss_the_end_of_a_season()
    {
        game.OnServer.Arena.SeasonTimer.LastTime += TimeSpan.FromSeconds(3);
        game.Advance(Model.SeasonTimer.TimeLeft);

        for (int second = 0; second < 10; second++)
        {
            game.Advance(TimeSpan.FromSeconds(1));
            if (Screen.SeasonTimer.IsReady) Screen.SeasonTimer.TimerDone();
        }

        game.Settle();
        Assert.Equal(Model.CurrentSeason.Value, game.OnServer.Arena.Calibration.SeasonNumber);
    }

    [Fact]
    public void If_an_arena_battle_starts_before_midnight_and_is_won_afterwards_the_win_counts_for_the_new_day()
    {
        Search();
        game.RunUntil<UpdateQueueViewState>();
        game.Advance(Model.DailyRewardTimer.TimeLeft + TimeSpan.FromSeconds(1));
        field.Fight();
        game.Get<IBattleResult>().Close();
        game.RunUntil<ArenaEntryState>();
        if (Screen.DailyRewardTimer.IsReady) Screen.DailyRewardTimer.TimerDone();
        game.Settle();

        Assert.Equal(1, Model.DailyWinsAmount.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Invalid_player_names_are_rejected_before_they_are_sent_to_the_server()
    {
        game.LogIn(seed => seed.Player.PlayerInfo.IsNameSelected = false);
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        IInputPlayerNameViewModel window = game.Get<IInputPlayerNameViewModel>();
        string forbidden = game.Host.Stuff.Get<Lib.Storage.Maps.PlayerNameForbidden>()[0].Text;

        foreach (string name in (string[])["", "two words", "ёж", "thirteen_long", forbidden.ToUpperInvariant()]) window.Accept(name);
        Assert.True(window.IsActive.Value);
        Assert.All(Enumerable.Range(0, 300).Select(_ => window.GetRandomName()), name => Assert.True(window.ValidateText(name), name));

        window.Accept("Rust_7\n");
        game.Settle();
        Assert.IsType<ArenaEntryState>(game.Window);
        Assert.Equal("Rust_7", game.LogIn().Get<IPlayerInfoModel>().Name.Value);
    }

    [Fact]
    public void The_player_must_choose_another_name_if_names_must_be_unique_and_the_name_is_taken()
    {
        using var host = new TestHost(configure: settings => settings.UniqueNicknames = true);
        List<string>[] toasts = [Enter("Anna"), Enter("anna", "Bella")];
        Assert.Equal([[], ["arena_select_name_error_taken"]], toasts);

        List<string> Enter(params string[] names)
        {
            TestClient player = host.AddClient().LogIn(seed => seed.Veteran().Player.PlayerInfo.IsNameSelected = false);
            player.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
            List<string> shown = player.WatchToasts();
            foreach (string name in names)
            {
                Assert.IsType<RenamePlayerState>(player.Window);
                player.Get<IInputPlayerNameViewModel>().Accept(name);
                player.Settle();
            }
            Assert.IsType<ArenaEntryState>(player.Window);
            return shown;
        }
    }

    [Fact]
    public void A_late_response_to_a_name_change_does_not_close_the_window_that_the_player_has_opened_since()
    {
        Screen.ToRenamePlayerWindow();
        game.Connection.Responses.Hold();
        game.Get<IInputPlayerNameViewModel>().Accept("Rust_7");
        game.GoBack();
        Screen.OpenShop();
        IReadOnlyState? shop = game.Window;

        game.Connection.Responses.Release();
        game.Settle();

        Assert.Equal("Rust_7", game.Get<IPlayerInfoModel>().Name.Value);
        Assert.IsNotType<ArenaEntryState>(shop);
        Assert.Same(shop, game.Window);
    }

    [Fact]
    public void The_ranking_of_the_league_is_available_only_after_the_first_battles()
    {
        Assert.Equal(RatingType.Calibration, Screen.RatingType.Value);

        Screen.OpenLeaderboardSuccess();

        Assert.IsType<ArenaEntryState>(game.Window);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ranking_of_the_league_closes_when_the_season_ends(bool isCovered)
    {
        game.LogIn(seed => seed.Player.Arena.Calibration.Done = true);
        EnterArena();
        game.Advance(TimeSpan.FromSeconds(5));
        Screen.OpenLeaderboardSuccess();
        game.Settle();
        ICurrentLeaderboardViewModel board = game.Get<ICurrentLeaderboardViewModel>();
        Assert.NotNull(board.LeaderboardPlayers.Value);
        if (isCovered) board.Reward.Value.OfType<IItemViewModel>().First().OnClick();

        game.Advance(Model.SeasonTimer.TimeLeft + TimeSpan.FromSeconds(6));
        Screen.SeasonTimer.TimerDone();
        game.Settle();
        if (isCovered) game.GoBack();
        game.Settle();

        Assert.False(board.IsActive.Value);
    }

    [Fact]
    public void After_the_end_of_a_season_its_ranking_cannot_be_opened_before_the_server_has_responded()
    {
        Screen.Close();
        game.LogIn(seed => seed.Player.Arena.Calibration.Done = true);
        game.Advance(Model.SeasonTimer.TimeLeft + TimeSpan.FromSeconds(6));
        List<string> toasts = game.WatchToasts();

        game.Connection.Responses.Hold();
        EnterArena();
        Screen.SeasonTimer.TimerDone();
        Screen.OpenLeaderboardSuccess();
        game.Connection.Responses.Release();
        game.Settle();

        Assert.Equal(["arena_ranking_require_calibration"], toasts);
    }

    [Fact]
    public void The_ranking_of_the_league_is_soon_available_again_if_the_season_has_not_ended_on_the_server()
    {
        game.LogIn(seed => seed.Player.Arena.Calibration.Done = true);
        EnterArena();
        game.OnServer.Arena.SeasonTimer.LastTime += TimeSpan.FromMinutes(1);
        game.Advance(Model.SeasonTimer.TimeLeft + TimeSpan.FromSeconds(6));
        Screen.SeasonTimer.TimerDone();
        game.Settle();

        game.Advance(TimeSpan.FromSeconds(10));
        Screen.OpenLeaderboardSuccess();
        game.Settle();

        Assert.NotNull(game.Get<ICurrentLeaderboardViewModel>().LeaderboardPlayers.Value);
    }

    [Fact]
    public void If_the_ranking_cannot_be_requested_yet_it_appears_a_few_seconds_later()
    {
        Screen.Close();
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenLeaderboard);
        IGlobalLeaderboardViewModel board = game.Get<IGlobalLeaderboardViewModel>();
        Assert.Null(board.LeaderboardPlayers.Value);

        game.Advance(TimeSpan.FromSeconds(5));

        Assert.NotNull(board.LeaderboardPlayers.Value);
    }

    [Fact]
    public void The_ranking_in_town_starts_the_new_season_and_shows_the_reward_when_it_closes()
    {
        game.LogIn(seed => seed.Player.Arena.Calibration.Done = true);
        game.Advance(Model.SeasonTimer.TimeLeft + TimeSpan.FromSeconds(6));

        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenLeaderboard);
        game.Settle();
        IGlobalLeaderboardViewModel board = game.Get<IGlobalLeaderboardViewModel>();
        Assert.NotNull(board.LeaderboardPlayers.Value);
        Assert.Equal(RatingType.Calibration, board.RatingType.Value); // the player has no position yet

        board.Close();
        game.RunUntil<RewardState>();
        IRewardModel rewards = game.Get<IRewardModel>();
        Assert.Equal(RewardSourceEnum.ArenaSeason, rewards.CurrentReward.Value!.Source);
        rewards.TakeButtonPressed();

        EnterArena();
        Screen.SeasonTimer.TimerDone();
        game.Settle();
        Assert.IsType<ArenaEntryState>(game.Window); // without a second reward
    }

    [Fact]
    public void The_ranking_is_requested_again_after_a_lost_request_but_otherwise_at_most_every_four_seconds()
    {
        Screen.Close();
        IGlobalLeaderboardViewModel board = game.Get<IGlobalLeaderboardViewModel>();
        game.Advance(TimeSpan.FromSeconds(5));
        game.Connection.Requests.Hold();
        Open();
        Assert.True(board.UpdatingNow.Value);
        game.CutAndReconnect();

        Open();
        game.Settle();
        Assert.NotNull(board.LeaderboardPlayers.Value);

        board.Close();
        game.Host.Clock.Advance(TimeSpan.FromSeconds(3));
        Open();
        Assert.False(board.UpdatingNow.Value);

        void Open() => game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenLeaderboard);
    }

    [Fact]
    public void A_healed_hero_returns_to_the_same_slot_of_the_squad()
    {
        ulong[] squad = Seated();
        Screen.Close();
        game.LogIn(seed => seed.Injure(TimeSpan.FromMinutes(5), game.Host.Clock));

        // The arena must remember the injured hero, even if the player visits it twice without him.
        for (int visit = 0; visit < 2; visit++)
        {
            game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
            Assert.Equal(3, Seated().Length);
            if (visit == 0) Screen.Close();
        }

        game.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(squad, Seated());

        ulong[] Seated() => [.. Model.HeroesForReserve.Select(slot => slot.Value).OfType<IHero>().Select(hero => hero.Id)];
    }

    /// <summary>Wins a battle, but loses the connection before the result arrives.</summary>
    private void LoseResult()
    {
        Search();
        game.RunUntil<UpdateQueueViewState>();
        game.Connection.Responses.Hold();
        field.Auto().PlayUntil<BattleFinalizationState>();
        game.RunUntil(() => !game.OnServer.Battle.IsRunning);

        game.CutAndReconnect();
        game.RunUntil<DowntownEntryState>();
    }

    private void EnterArena()
    {
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        Model.ClearHeroes();
        foreach (var (slot, hero) in game.Get<ITavernModel>().FreeHeroes.Index()) Model.SetHero(slot, hero);
    }

    private void Search()
    {
        Screen.StartBattle();
        game.Host.Clock.Advance(TimeSpan.FromSeconds(Model.FakeWaitMax));
    }
}
