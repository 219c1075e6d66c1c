using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class MissionTests
{
    private static readonly TimeSpan Duration = TimeSpan.FromMinutes(100);

    /// <summary>
    /// The time after which a mission has certainly ended. It is a minute longer than the mission, because the client's countdown can end
    /// slightly later than the server's if the login was slow.
    /// </summary>
    private static readonly TimeSpan UntilHome = Duration + TimeSpan.FromMinutes(1);

    /// <summary>The game tables, changed so that all missions have the same duration and any heroes are strong enough for them.</summary>
    private static readonly IStuff LongAndEasy = TestWorld.EditedWithoutStory(
        // The new rows come first, because the game uses only the first row with a key.
        ("BaseStats.csv", table => Regex.Replace(
            table, "^.*\n", "$0Missions,TimerSkipHardCost,0.5,\nMissions,FreeSkipTreshold,2,\nMissions,AdTimerSkip,30,\n")),
        ("JobsGlobalList.csv", table => Regex.Replace(table, @"(?m),\d+,(\d+)\r?$", $",{Duration.TotalMinutes},$1")),
        ("JobsFameLevels.csv", levels => SetRequiredPower(10, levels)));

    [Fact]
    public void A_mission_can_be_shortened_with_a_video_and_completed_immediately_for_gems()
    {
        using TestClient game = AtBoard(seed => seed.Give("mod_random_common", 5000), new WatchedAds().Installer);
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        IActiveMissionsWindowViewModel list = game.Get<IActiveMissionsWindowViewModel>();
        long end = mission.CompleteTime;

        mission.ReduceMissionTimer();
        Assert.Equal([30], game.Get<IMessage>().ArgsForText!);
        game.Accept();
        game.Settle();
        Assert.Equal(TimeSpan.FromMinutes(30).Ticks, end - mission.CompleteTime);
        Assert.Equal(mission.CompleteTime, game.Garage.AllCars[mission.CarIndex].ReturningTime);
        Assert.Contains(game.Stage.Notifications.Scheduled, note => note.Notification.FireTime.Ticks == mission.CompleteTime);

        // The price does not change while the confirmation is open, even if the mission becomes cheaper in the meantime.
        int left = game.Balance(CurrencyEnum.Hard) - list.CompleteAllPrice.Price.Value!.Amount();
        List<string> toasts = game.WatchToasts();
        list.CompleteAllMissionsButtonPressed();
        game.Advance(TimeSpan.FromMinutes(20));
        game.AgreeToPay();
        game.Settle();
        Assert.Equal((left, 0L), (game.Balance(CurrencyEnum.Hard), list.ActiveMissions.Single().CompleteTime));
        Assert.Equal(0, game.Garage.AllCars[mission.CarIndex].ReturningTime);
        Assert.DoesNotContain(game.Stage.Notifications.Scheduled, note => note.Channel == "missions_channel");
        Assert.Equal(["workshop_text_no_inventory_space"], toasts);

        mission.CompleteMission();
        Assert.IsType<CompleteMissionAndExpandInventoryDialogueState>(game.Window);
        game.AgreeToPay();
        game.RunUntil<RewardState>();
        Assert.True(game.Get<IRewardModel>().CurrentReward.Value is { FameLevelReached: > 1, FactionLevelReached: > 1 });
        Assert.Empty(list.ActiveMissions);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_pays_nothing_to_complete_a_mission_early_if_the_mission_ends_before_the_confirmation(bool completesAll)
    {
        using TestClient game = AtBoard();
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        int money = game.Balance(CurrencyEnum.Hard);

        if (completesAll) game.Get<IActiveMissionsWindowViewModel>().CompleteAllMissionsButtonPressed();
        else mission.ForceCompleteMission(Duration);
        game.Advance(UntilHome);
        game.AgreeToPay();
        game.RunUntil<RewardState>();

        Assert.Equal(money, game.Balance(CurrencyEnum.Hard));
    }

    [Fact]
    public void If_a_mission_ends_while_a_video_is_offered_the_video_stays_available()
    {
        using TestClient game = AtBoard(installers: new WatchedAds().Installer);
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);

        mission.ReduceMissionTimer();
        game.Advance(UntilHome);
        game.Accept();
        game.Settle();

        Assert.True(mission.MissionTimerReduceAdReady.Value);
    }

    // The first four heroes are the main squad, and the mission requires a medic.
    [Theory]
    [InlineData("gunner gunner gunner gunner gunner medic", "success")]
    [InlineData("medic gunner gunner gunner gunner", "less_mainteam")]
    [InlineData("gunner gunner gunner gunner gunner", "less")]
    [InlineData("medic gunner gunner gunner", "failed_mainteam")]
    [InlineData("medic gunner gunner gunner", "failed", 99_999)]
    public void The_message_after_an_automatic_squad_selection_says_whether_the_squad_meets_the_requirements(
        string heroes, string verdict, int power = 10)
    {
        using TestClient game = AtBoard(
            seed =>
            {
                Player player = seed.Player;
                foreach (Lib.Model.Hero beginner in player.Heroes.ToArray()) player.Heroes.Remove(beginner);
                foreach (string trade in heroes.Split(' '))
                {
                    player.Heroes.Add(
                        HeroFactory.Create($"hero_{trade}_m", RarityEnum.Common, player.IdGenerator, seed.Stuff, player.Random));
                }
            },
            ForOneMedic(power));
        foreach ((int seat, IHero hero) in game.Tavern.FreeHeroes.Take(4).Index()) game.Garage.SetHero(seat, hero);
        List<string> toasts = game.WatchToasts();
        game.Board.AvailableMissions.First(mission => !mission.IsLocked).ActionButtonPressed();

        game.Get<IMissionInfoViewModel>().FillHeroesButtonPressed();

        Assert.Equal([$"expedition_merclist_algorithm_{verdict}"], toasts);
    }

    [Fact]
    public void A_slot_that_is_bought_during_a_refresh_of_the_board_unlocks_a_new_mission()
    {
        using TestClient game = AtBoard();
        int locked = game.Board.AvailableMissions.Count(mission => mission.IsLocked);
        game.Board.AvailableMissions.First(mission => mission.IsLocked).ActionButtonPressed();
        Assert.IsType<MissionUnlockConfirmationState>(game.Window);

        WaitForNewMissions(game);
        game.AgreeToPay();
        game.Settle();
        Assert.Equal(locked - 1, game.Board.AvailableMissions.Count(mission => mission.IsLocked));
        game.SendSquad(game.Board.AvailableMissions[^1]);

        ShowActive(game);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_does_not_pay_for_new_missions_if_free_ones_have_arrived_or_are_on_their_way(bool haveArrived)
    {
        using TestClient game = AtBoard();
        int money = game.Balance(CurrencyEnum.Hard);
        game.Board.ForceRefreshMissions();
        Assert.IsType<ForceMissionsRefreshConfirmationState>(game.Window);

        game.Advance(game.Outpost.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));
        game.Get<IAvanpostViewModel>().DeliveryTimer.TimerDone();
        if (haveArrived) game.Settle();
        IAvailableMissionModel[] shown = [.. game.Outpost.AvailableMissions];
        game.AgreeToPay();
        game.Settle();

        Assert.Equal(money, game.Balance(CurrencyEnum.Hard));
        Assert.Equal(haveArrived, shown.SequenceEqual(game.Outpost.AvailableMissions));
    }

    [Fact]
    public void A_mission_that_the_player_has_opened_can_still_be_accepted_after_the_board_was_refreshed()
    {
        using TestClient game = AtBoard();
        IMissionInfoViewModel window = game.Get<IMissionInfoViewModel>();
        OpenPickerThenChangeBoard();
        game.GoBack();
        window.FillHeroesButtonPressed();
        window.AcceptButtonPressed();
        game.Settle();
        Assert.Single(game.Outpost.ActiveMissions);

        OpenPickerThenChangeBoard();
        game.CutAndReconnect();
        Assert.IsType<AvailableMissionsState>(game.Window);

        void OpenPickerThenChangeBoard()
        {
            game.Board.AvailableMissions.First(mission => !mission.IsLocked).ActionButtonPressed();
            window.Heroes[0].OnPressed();
            WaitForNewMissions(game);
            WaitForNewMissions(game);
        }
    }

    [Fact]
    public void If_an_open_mission_disappears_from_the_board_after_a_reconnect_its_window_does_not_open_again()
    {
        using TestClient game = AtBoard();
        game.Board.AvailableMissions.First(mission => !mission.IsLocked).ActionButtonPressed();
        game.Get<INestedStateMachine>().Event(MissionInfoState.ItemInfo);
        game.CutAndReconnect();
        Assert.IsType<ItemInfoState>(game.Window);

        WaitForNewMissions(game);
        game.GoBack();

        Assert.IsType<AvailableMissionsState>(game.Window);
    }

    [Fact]
    public void The_player_can_accept_another_job_after_the_response_to_the_first_one_was_lost()
    {
        using TestClient game = AtBoard();
        game.Connection.Responses.Hold();
        game.SendSquad();
        game.RunUntil(() => game.OnServer.Avanpost.ActiveMissions.Count == 1);
        Assert.False(game.Board.AcceptMissionButton.IsInteractive.Value);

        game.Connection.Cut();
        game.Connection.Responses.Release();
        game.CutAndReconnect();

        Assert.True(game.Board.AcceptMissionButton.IsInteractive.Value);
        Assert.Equal((1, 1), (game.Outpost.ActiveMissions.Count, game.Outpost.MissionsLimitUsed.Value));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void An_expedition_starts_without_the_hero_and_the_car_of_a_mission_even_if_the_response_to_its_start_was_late(int clicksBefore)
    {
        using TestClient game = AtBoard(ReadyForPlains);
        IHero[] heroes = [.. game.Tavern.FreeHeroes.Take(2)];

        StartMissionLateAndGoToPlains(game, heroes, clicksBefore);
        game.RunUntil<IMapState>();

        Assert.Equal([CarState.OnMission, CarState.WaitForUnload], game.Garage.AllCars.Take(2).Select(car => car.State.Value));
        Assert.Equal([heroes[1].Id], game.Garage.AllCars[1].ReservedHeroes.Select(hero => hero.Id));
    }

    [Fact]
    public void An_expedition_does_not_start_if_the_last_free_car_has_left_on_a_mission()
    {
        using TestClient game = AtBoard(seed =>
        {
            ReadyForPlains(seed);
            for (int car = 1; car < seed.Player.Garage.Cars.Count; car++) seed.Send("Mule", car, CarState.WaitForUnload);
        });

        StartMissionLateAndGoToPlains(game, [.. game.Tavern.FreeHeroes.Take(2)]);

        Assert.Equal(CarState.OnMission, game.Garage.AllCars[0].State.Value);
        Assert.IsType<IExpeditionState>(game.Place, exactMatch: false);
    }

    [Fact]
    public void The_player_does_not_pay_for_a_mission_that_started_after_he_was_asked_to_complete_all()
    {
        using TestClient game = AtBoard();
        game.SendSquad();
        game.Settle();
        IActiveMissionModel first = game.Outpost.ActiveMissions.Single();
        game.Connection.Responses.Hold();
        game.SendSquad();
        game.Board.ActiveMissionsButtonPressed();

        game.Get<IActiveMissionsWindowViewModel>().CompleteAllMissionsButtonPressed();
        game.Connection.Responses.Release();
        game.Settle();
        Assert.Equal(2, game.Outpost.ActiveMissions.Count);
        game.AgreeToPay();
        game.Settle();

        Assert.NotEqual(first, game.Outpost.ActiveMissions.Single());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_hero_can_be_neither_changed_nor_dismissed_while_his_mission_is_being_started()
    {
        using TestClient game = AtBoard();
        game.Connection.Responses.Hold();
        game.SendSquad();
        game.Board.BackButtonPressed();
        game.Enter(DowntownState.OpenBar);
        ITavernViewModel hall = game.Get<ITavernViewModel>();
        IHero hero = game.Tavern.FreeHeroes[^1];

        hall.SetCurrentHero(hero);
        hall.ShowHeroInfo();
        hall.DismissHero(hero);

        Assert.IsType<TavernEntryState>(game.Window);
    }

    [Fact]
    public void A_car_can_be_unloaded_only_after_the_reward_of_a_mission_has_reached_the_warehouse()
    {
        using TestClient game = AtBoard(seed => seed.Player.Garage.Cars[1].State = CarState.WaitForUnload);
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        game.Advance(UntilHome);
        game.Connection.Responses.Hold();
        mission.CompleteMission();
        game.Get<IMainStateMachine>().Event(MissionsState.ToGarage);
        game.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();

        game.Get<IReturnPopup>().Go();
        Assert.IsType<ExpeditionReturnState>(game.Window);
        game.Connection.Responses.Release();
        game.Settle();
        game.Get<IReturnPopup>().Go();
        game.Settle();

        Assert.Equal(CarState.Free, game.Garage.AllCars[1].State.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_reward_of_a_mission_is_shown_as_soon_as_the_player_leaves_the_job_board()
    {
        using TestClient game = AtBoard();
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        game.Advance(UntilHome);

        mission.CompleteMission();
        game.Get<IActiveMissionsWindowViewModel>().ToMissionsButton();
        game.Settle();
        Assert.IsType<AvailableMissionsState>(game.Window);
        game.Board.ActiveMissionsButtonPressed();

        game.RunUntil<RewardState>();
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mission_gives_its_reward_even_if_the_client_does_not_have_the_data_of_its_faction_or_car(bool isFactionUnknown)
    {
        using TestClient game = AtBoard();
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        game.Advance(UntilHome);
        IClientSession session = game.Session;

        mission.CompleteMission();
        Assert.True(game.Outpost.OperationInProcess.Value);
        if (isFactionUnknown) game.Get<IAvanpostModelInternal>().SetFactionsRelationship([]);
        else game.Get<IGarageModelInternal>().allCars.ClearCollection();
        game.Settle();

        Assert.IsType<RewardState>(game.Window);
        Assert.Empty(game.Outpost.ActiveMissions);
        Assert.False(game.Outpost.OperationInProcess.Value);
        Assert.Same(session, game.Session);
    }

    [Fact]
    public void Watching_a_video_completes_a_mission_that_is_almost_over()
    {
        using TestClient game = AtBoard(installers: new WatchedAds().Installer);
        game.SendSquad();
        IActiveMissionViewModel mission = ShowActive(game);
        game.Advance(Duration - TimeSpan.FromMinutes(mission.AdCompleteTreshold - 1));

        mission.AdCompleteMission();
        game.Accept();
        game.RunUntil<RewardState>();

        Assert.Equal((false, false), (mission.AdsInProgress.Value, mission.CompleteMissionAdReady.Value));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_double_click_on_the_button_for_new_missions_is_charged_only_once()
    {
        using TestClient game = AtBoard(seed => seed.Set(CurrencyEnum.Hard, seed.Player.Avanpost.RefreshPrice.PriceUnits
            .OfType<Lib.Model.Price.CurrencyPriceUnit>().Single().Amount));
        IAvailableMissionModel old = game.Outpost.AvailableMissions[0];

        game.Board.ForceRefreshMissions();
        game.AgreeToPay();
        game.Board.ForceRefreshMissions();
        game.Settle();
        Assert.DoesNotContain(old, game.Outpost.AvailableMissions);
        Assert.IsType<AvailableMissionsState>(game.Window);

        game.Board.ForceRefreshMissions();
        game.Accept();
        Assert.IsType<ShopState>(game.Place);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Completing_a_mission_early_costs_gems_unless_only_a_few_minutes_remain()
    {
        using TestClient game = AtBoard();
        double[] minutes = [-5, 2, 3, 3.1, 240];

        // Two minutes are free. Each further minute that has begun costs half a gem, and the total is rounded down to whole gems.
        Assert.Equal([0, 0, 0, 1, 119], minutes.Select(left => game.Outpost.GetForceCompliteMissionPriceValue(TimeSpan.FromMinutes(left))));
    }

    /// <summary>
    /// Starts a game at the notice board. The player has additional heroes, because the automatic selection leaves out the first four, who
    /// are the squad for the next expedition.
    /// </summary>
    private static TestClient AtBoard(Action<Seed>? more = null, params Installer[] installers) => AtBoard(more, LongAndEasy, installers);

    private static TestClient AtBoard(Action<Seed>? more, IStuff world, params Installer[] installers)
    {
        var game = TestClient.Play(
            seed =>
            {
                seed.Veteran().FillTavern(9);
                more?.Invoke(seed);
            },
            world,
            installers);
        game.Enter(DowntownState.OpenMissions);
        return game;
    }

    private static void ReadyForPlains(Seed seed) =>
        seed.Set(ResourceEnum.Fuel, 200).Player.Garage.SetUnlocked(MapActions.Plains, true);

    /// <summary>Sends the first hero on a mission, and starts an expedition with all heroes.</summary>
    /// <param name="game">The game at the notice board.</param>
    /// <param name="heroes">The squad of the expedition, which is not complete.</param>
    /// <param name="clicksBefore">
    /// After which click the response to the start of the mission arrives: 1 opens a question because of the free seats, 2 opens the list
    /// of locations, and 3 selects the location.
    /// </param>
    private static void StartMissionLateAndGoToPlains(TestClient game, IHero[] heroes, int clicksBefore = 2)
    {
        game.Board.AvailableMissions.First(mission => !mission.IsLocked).ActionButtonPressed();
        game.Outpost.SetHero(0, heroes[0]);
        game.Connection.Responses.Hold();
        game.Get<IMissionInfoViewModel>().AcceptButtonPressed();
        game.Board.BackButtonPressed();

        game.OpenExpedition();
        game.Garage.ClearHeroes();
        foreach ((int seat, IHero hero) in heroes.Index()) game.Garage.SetHero(seat, hero);
        ILocationInfoViewModel plains =
            game.Get<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == MapActions.Plains);
        Action[] clicks = [game.Get<IExpeditionViewModel>().OpenChooseLocation, () => game.Accept(), plains.GoOnMap];
        foreach (Action click in clicks.Take(clicksBefore)) click();
        game.Connection.Responses.Release();
        game.Settle();
        foreach (Action click in clicks.Skip(Math.Min(clicksBefore, 2))) click();
    }

    private static IStuff ForOneMedic(int power) => TestWorld.EditedWithoutStory(
        ("JobsGlobalList.csv", table => Regex.Replace(table, @"(?m)^(mission_\w+),.*", "$1,1,Healer,None,None,None,5,10")),
        ("JobsFameLevels.csv", levels => SetRequiredPower(power, levels)));

    private static string SetRequiredPower(int power, string levels) => Regex.Replace(levels, @"(?m)^(\d+,\d+),\d+,", $"$1,{power},");

    private static IActiveMissionViewModel ShowActive(TestClient game)
    {
        game.Settle();
        game.Board.ActiveMissionsButtonPressed();
        return game.Get<IActiveMissionsWindowViewModel>().ActiveMissions.Single();
    }

    private static void WaitForNewMissions(TestClient game)
    {
        game.Advance(game.Outpost.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));
        game.Get<IAvanpostViewModel>().DeliveryTimer.TimerDone();
        game.Settle();
    }
}
