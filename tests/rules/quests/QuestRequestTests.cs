using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Places;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class QuestRequestTests
{
    private const string Medkit = "questitem_medkit";
    private const string Tutorial = "location_tutorial";
    private const string Plains = "location_greatplains";

    [Fact]
    public async Task A_quest_gives_its_rewards_even_if_the_warehouse_has_not_enough_room()
    {
        Game game = await InTownAsync(
            $"on town; give soft=5 Fuel=9000 mod_random_common=900; promise {Medkit}=2 Scrap=7; "
            + "on picked:1; promise Hard=3; on town; exit");
        int soft = game.Balance(CurrencyEnum.Soft);
        float fuel = game.Store(ResourceEnum.Fuel).Amount;

        Msg.Quest given = Assert.Single(await StepAsync(game, nameof(Calls.SetQuestDowntownEntry)));
        Assert.Equal(5, given.GivenCurrencies[(int)CurrencyEnum.Soft]);
        Assert.Equal((9000, 900), (given.GivenResources[0].Count, given.GivenItems[0].Count));
        Assert.Equal((soft + 5, fuel + 9000), (game.Balance(CurrencyEnum.Soft), game.Store(ResourceEnum.Fuel).Amount));
        Assert.Equal((901, 0), (game.Held("mod_random_common"), game.Held(Medkit)));

        Msg.Quest promised = Assert.Single(await StepAsync(game, nameof(Calls.SetPlayerQuestActivated), 1));
        Assert.Equal(3, promised.AddedRewardCurrencies[(int)CurrencyEnum.Hard]);
        Assert.Equal((2, 7), (promised.AddedRewardItems.Single().Count, promised.AddedRewardResources.Single().Count));

        await game.LoginAgainAsync();
        Assert.Equal(Medkit, game.Snapshot.Quests.Quests.Single().AddedRewardItems.Single().Key);

        float scrap = game.Store(ResourceEnum.Scrap).Amount;
        Msg.Quest paid = Assert.Single(await StepAsync(game, nameof(Calls.SetQuestDowntownEntry)));
        Assert.Equal(3, paid.RewardedCurrencies[(int)CurrencyEnum.Hard]);
        Assert.Equal((2, 7), (paid.RewardedItems[0].Count, paid.RewardedResources[0].Count));

        await game.LoginAgainAsync();
        Assert.Empty(game.Snapshot.Quests.Quests);
        Assert.Equal((2, 3), (game.Held(Medkit), game.Balance(CurrencyEnum.Hard)));
        Assert.Equal(scrap + 7, game.Store(ResourceEnum.Scrap).Amount);
    }

    [Fact]
    public async Task The_login_data_includes_all_changes_that_quests_make_during_the_login()
    {
        Game game = await InTownAsync("on town; on RareOre>=1; take Scrap=100; give Parts=40; hire Fuel=2; exit");
        await StepAsync(game, nameof(Calls.SetQuestDowntownEntry));
        float scrap = game.Store(ResourceEnum.Scrap).Amount;
        float parts = game.Store(ResourceEnum.Parts).Amount;

        // This change does not run the quests, so they react only at the login, as after a long absence.
        game.Store(ResourceEnum.RareOre).Add(1, force: true);
        await game.LoginAgainAsync();

        var shown = game.Snapshot.ManorData.BuildingsData.ToDictionary(building => (ResourceEnum)building.BuildingType);
        Assert.Equal(scrap - 100, shown[ResourceEnum.Scrap].ContainedResourcesCount);
        Assert.Equal(parts + 40, shown[ResourceEnum.Parts].ContainedResourcesCount);
        Assert.Equal(2, shown[ResourceEnum.Fuel].MaxWorkers);
    }

    /// <summary>
    /// After an update, a quest can take something that an earlier step gives, but did not give yet when the player was there.
    /// </summary>
    [Fact]
    public async Task A_quest_that_takes_more_than_the_player_has_continues_with_all_its_effects()
    {
        Game game = await InTownAsync(
            $"on RareOre>=1; take {Medkit}=3 Soft=9999 Parts=9999; exit", $"on town; take {Medkit}=1 Soft=1 Parts=1; hire Fuel=2; exit");
        game.Give<Item>(Medkit, 2);

        // This change does not run the quests, so they react only at the login.
        game.Store(ResourceEnum.RareOre).Add(1, force: true);
        await game.LoginAgainAsync();

        Assert.Equal(QuestStateEnum.Complete, game.Player.Quests.Find(1)!.Info.State);
        Assert.Equal((0, 0, 0), (game.Held(Medkit), game.Balance(CurrencyEnum.Soft), game.Store(ResourceEnum.Parts).Amount));

        game.Store(ResourceEnum.Parts).Add(0.5f); // the manor can produce fractions
        Msg.Quest step = Assert.Single(await StepAsync(game, nameof(Calls.SetQuestDowntownEntry)));

        Assert.Equal(QuestStateEnum.Complete, game.Player.Quests.Find(2)!.Info.State);
        Assert.Equal(2, game.Player.Manor.GetBuilding(ResourceEnum.Fuel).MaxWorkers);
        Assert.Equal((0, 0, 0), (step.ConsumedItems.Count, step.ConsumedCurrencies.Count, step.ConsumedResources.Count));
    }

    [Theory]
    [InlineData(false, null)]
    [InlineData(true, Plains)] // although the location is locked
    public async Task A_quest_that_moves_the_car_during_the_login_does_not_lock_the_player_out(bool isOnMap, string? location)
    {
        string script = $"on RareOre>=1; goto {Plains} 0,0; exit";
        Game game = await (isOnMap ? OnMapAsync(script) : InTownAsync(script));

        // This change does not run the quests, so they react only at the login.
        game.Store(ResourceEnum.RareOre).Add(1, force: true);
        await game.LoginAgainAsync();

        Assert.Equal(QuestStateEnum.Complete, game.Player.Quests.Find(1)!.Info.State);
        Assert.Equal(location, game.Snapshot.Map.MapInfoResponse?.Key);
    }

    [Fact]
    public async Task One_push_reports_all_quest_steps_that_a_quest_reward_triggers()
    {
        Game game = await InTownAsync(
            $"on town; give {Medkit}=1 Hard=4; hire Fuel=2; on {Medkit}>=1; give Hard=6 Parts=1; take Soft=10; hire Fuel=1",
            $"on town; promise Exp=8; on {Medkit}>=1; exit");
        int soft = game.Balance(CurrencyEnum.Soft);
        int workers = game.Player.Manor.Buildings[ResourceEnum.Fuel].MaxWorkers;

        IList<Msg.Quest> quests = await StepAsync(game, nameof(Calls.SetQuestDowntownEntry));

        Assert.Equal([70, 40], quests.Select(quest => quest.Current));
        Assert.Equal((10, 10), (quests[0].GivenCurrencies[(int)CurrencyEnum.Hard], quests[0].ConsumedCurrencies[(int)CurrencyEnum.Soft]));
        Assert.Equal((1, 3), (quests[0].GivenResources.Single().Count, quests[0].AddMaxWorkers[(int)ResourceEnum.Fuel]));
        Assert.Equal([soft - 10, 10, 8, 0], Enum.GetValues<CurrencyEnum>().Select(game.Balance));
        Assert.Equal(workers + 3, game.Player.Manor.Buildings[ResourceEnum.Fuel].MaxWorkers);
    }

    [Fact]
    public async Task The_client_gets_the_result_of_a_request_before_the_update_of_a_quest_that_takes_the_new_items()
    {
        Game game = await OnMapAsync($"on {Trips.Plate}>=3; take {Trips.Plate}=3", "on Scrap>=1001; take Scrap=1001");
        game.Player.Loot.Put([game.Make(Trips.Plate, 3)]);

        await game.CallAsync(Calls.LootSync, new Msg.LootSyncRequest(new Dictionary<string, int> { [Trips.Plate] = 3 }, [], []));
        Assert.Equal([nameof(Pushes.LootSyncResult), nameof(Pushes.UpdateQuests)], game.PushNames);

        await game.CallAsync(Calls.AddWorkerIntoBuilding, new Msg.ChangeWorkersCountData(2, (int)ResourceEnum.Scrap));
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        await game.CallAsync(Calls.ManorTimerTick);
        Assert.Equal([nameof(Pushes.ManorTick), nameof(Pushes.UpdateQuests)], game.PushNames);
    }

    [Fact]
    public async Task Dialogue_options_show_their_conditions_and_only_available_ones_are_accepted()
    {
        Game game = await InTownAsync("on town; talk secret!Hard>=1 dear?Hard>=100 cheap?Soft>=1; give Exp=1; exit");
        await game.RejectedAsync("is not offered", Calls.SetQuestDialogueOption, "cheap");

        Msg.Dialogue dialogue = (await StepAsync(game, nameof(Calls.SetQuestDowntownEntry))).Single().Dialogue;
        Assert.Equal([("dear", false), ("cheap", true)], dialogue.Options.Select(option => (option.Key, option.Conditions[0].Available)));
        Assert.Equal(["Hard", "100"], dialogue.Options[0].Conditions[0].Values);
        Assert.Equal(100, dialogue.Options[0].Conditions[0].Requirements.PriceUnits.Single().Amount);

        foreach (string invalid in (string[])["secret", "dear", "2", "unknown", ""])
            await game.RejectedAsync("is not offered", Calls.SetQuestDialogueOption, invalid);

        Assert.Equal((int)QuestStateEnum.Complete, (await StepAsync(game, nameof(Calls.SetQuestDialogueOption), "3")).Single().State);
        int exp = game.Balance(CurrencyEnum.Exp);

        // The server ignores a second selection of the same option, because the client would close the connection if it were rejected.
        await game.CallAsync(Calls.SetQuestDialogueOption, "cheap");
        Assert.Equal((0, exp), (game.Connection.Pushes.Count, game.Balance(CurrencyEnum.Exp)));
        await game.RejectedAsync("is not offered", Calls.SetQuestDialogueOption, "unknown");
    }

    [Fact]
    public async Task An_open_dialogue_stays_open_if_another_quest_changes()
    {
        Game game = await InTownAsync("on town; talk yes; exit", "on picked:2; log news");
        await game.CallAsync(Calls.SetQuestDowntownEntry);

        IList<Msg.Quest> quests = await StepAsync(game, nameof(Calls.SetPlayerQuestActivated), 2);

        Assert.Equal([(2, false), (1, true)], quests.Select(quest => (quest.ID, quest.IsActive)));
        Assert.Equal("yes", quests[1].Dialogue.Options.Single().Key);
    }

    [Fact]
    public async Task A_chosen_dialogue_option_is_saved_immediately()
    {
        Game game = await InTownAsync("on town; talk yes; talk sure; exit");
        await game.CallAsync(Calls.SetQuestDowntownEntry);
        await game.CallAsync(Calls.SetQuestDialogueOption, "yes");

        await game.LoginAsync();

        Assert.Equal("sure", game.Snapshot.Quests.Quests.Single().Dialogue.Options.Single().Key);
    }

    [Fact]
    public async Task A_dialogue_is_shown_again_if_the_next_step_is_not_possible_yet()
    {
        Game game = await InTownAsync("on town; talk yes; on answer:yes Hard>=100; exit");
        await game.CallAsync(Calls.SetQuestDowntownEntry);

        Msg.Quest quest = (await StepAsync(game, nameof(Calls.SetQuestDialogueOption), "yes")).Single();

        Assert.Equal(("yes", false), (quest.Dialogue.Options.Single().Key, quest.IgnoreAnalytics));
    }

    [Fact]
    public async Task After_a_login_an_open_dialogue_continues_and_other_quests_wait_for_it()
    {
        Game game = await InTownAsync("on town; talk first; talk second; exit", "on town; talk other; exit");
        await game.CallAsync(Calls.SetQuestDowntownEntry);

        await game.LoginAgainAsync();

        Assert.Equal([true, false], game.Snapshot.Quests.Quests.Select(quest => quest.IsActive));
        Assert.Equal(30, (await StepAsync(game, nameof(Calls.SetQuestDialogueOption), "FIRST")).Single().Current);
        Assert.Equal(
            [false, true], (await StepAsync(game, nameof(Calls.SetQuestDialogueOption), "second")).Select(quest => quest.IsActive));
    }

    [Fact]
    public async Task Quests_run_at_login_only_after_all_data_of_the_player_is_loaded()
    {
        Game game = await InTownAsync("on Scrap<1; give Hard=1", "on heroes:Common>=1 mod_random_common>=1; give Hard=7", "655:exit @260");

        Msg.Quest listed = Assert.Single(game.Snapshot.Quests.Quests);
        Assert.Equal(2, listed.ID);
        Assert.Empty(listed.GivenCurrencies);
        Assert.Equal(7, game.Balance(CurrencyEnum.Hard));
        Assert.Equal(260, game.Snapshot.Quests.AdditionalStageInfo[655]);
        Assert.Empty(game.PushNames);
    }

    [Fact]
    public async Task The_client_gets_a_quest_update_each_time_the_player_enters_the_town()
    {
        Game game = await InTownAsync("on win");

        Assert.Empty(await StepAsync(game, nameof(Calls.SetQuestDowntownEntry)));
        Assert.True(game.Pushed(Pushes.UpdateQuests).Downtown);

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);
        Assert.Empty(game.PushNames);
    }

    [Theory]
    [InlineData("location_craterlake", "Manor", 1, 2)]
    [InlineData("all", "all", null, 1)] // the quest unlocks all locations, which does not change the dungeon level
    public async Task Everything_that_a_quest_has_unlocked_is_still_unlocked_after_the_next_login(
        string location, string building, int? opened, int dungeonLevel)
    {
        int locations = opened ?? World.Stuff.Get<DungeonsTable>().Count;
        Game game = await InTownAsync($"on town; open {location}; build {building}; teach design_firework=1");

        await game.CallAsync(Calls.SetQuestDowntownEntry);

        Assert.Equal([nameof(Pushes.DrawingsUnlocked), nameof(Pushes.UpdateQuests)], game.PushNames);
        Assert.Equal(locations, game.Pushed(Pushes.UpdateQuests).Quests.Single().Locations.Count);
        Assert.Equal(dungeonLevel, game.Player.DungeonLevel);
        await game.LoginAgainAsync();
        Assert.Equal(locations, game.Snapshot.LocationsResponse.Count);
        Assert.False(game.Player.Downtown.Buildings[BuildingType.Manor].Locked);
        Assert.Equal(building == "all", game.Player.Downtown.EntirelyUnlocked);
        Assert.True(game.Player.Workshop.IsReceiptUnlocked("design_firework"));
    }

    [Fact]
    public async Task A_drawing_unlocked_by_a_quest_is_the_same_in_the_push_and_in_the_data_of_the_next_login()
    {
        Game game = await InTownAsync("on town; teach design_laurel_hat=1");

        await game.CallAsync(Calls.SetQuestDowntownEntry);
        Msg.Drawing unlocked = game.Pushed(Pushes.DrawingsUnlocked).Drawings.Single();

        await game.LoginAgainAsync();
        Assert.Contains(unlocked, game.Snapshot.Workshop.Drawings);
    }

    [Theory]
    [InlineData("questitem_firework", "design_firework", false)]
    [InlineData("questitem_medkit", "design_medkit", true)] // the player keeps the design, because his workshop level unlocks it, too
    public async Task When_a_quest_takes_an_item_back_it_also_removes_the_drawing_that_it_has_given_for_the_item(
        string item, string drawing, bool isKept)
    {
        Game game = await InTownAsync($"on town; teach {drawing}=1; give {item}=1; on picked:1; take {item}=1; on town");
        await game.CallAsync(Calls.SetQuestDowntownEntry);
        Assert.True(game.Player.Workshop.IsReceiptUnlocked(drawing));

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);

        Assert.Equal(!isKept, game.PushNames.Contains(nameof(Pushes.DrawingsUnlocked)));
        Assert.Equal(isKept, game.Player.Workshop.IsReceiptUnlocked(drawing));
        await game.LoginAgainAsync();
        Assert.Equal(isKept, game.Player.Workshop.IsReceiptUnlocked(drawing));
    }

    [Fact]
    public async Task The_player_keeps_the_drawings_from_other_quests_when_a_quest_takes_an_item()
    {
        Game game = await InTownAsync(
            "on town; teach design_firework=1; on town",
            "on town; give questitem_firework=1; on picked:1; take questitem_firework=1; on town");
        await game.CallAsync(Calls.SetQuestDowntownEntry);

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);

        Assert.Equal(0, game.Held("questitem_firework"));
        Assert.True(game.Player.Workshop.IsReceiptUnlocked("design_firework"));
    }

    [Fact]
    public async Task A_special_offer_that_two_quests_trigger_is_sent_only_once()
    {
        Game game = await Game.StartAsync(World.WithStory(
            QuestScript.Project("on picked:1; offer unknown=1 wink=1", "on picked:1; offer wink=1"),
            ("ShopSpecialOffersKeys.csv", table => table.Replace("TavernLevelup,3", "QuestNodeReached,wink"))));

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);

        Assert.Equal([nameof(Pushes.AddSpecialOffer), nameof(Pushes.UpdateQuests)], game.PushNames);
    }

    [Fact]
    public async Task Quests_on_the_map_take_items_from_the_trunk_first_and_quests_in_town_only_from_the_warehouse()
    {
        Game game = await OnMapAsync($"on {Medkit}>=13; on picked:1; take {Medkit}=5; on town; talk pay?{Medkit}>=9");
        CarTrunk trunk = game.Player.Garage.Cars[0].Trunk;
        game.Give<Item>(Medkit, 10);
        trunk.Put(new ItemFactory(game.Stuff).CreateQuestItem(Medkit, 3, game.Player.IdGenerator));

        Msg.Quest quest = (await StepAsync(game, nameof(Calls.SetPlayerQuestActivated), 1)).Single();

        Assert.Equal((0, 8, 5), (trunk.Items.Peek(Medkit), game.Held(Medkit), quest.ConsumedItems.Single().Count));
        Assert.Single(quest.CarChangedItems.RemovedItems);

        trunk.Put(new ItemFactory(game.Stuff).CreateQuestItem(Medkit, 1, game.Player.IdGenerator));
        await game.CallAsync(Calls.EvacuateForAds);
        await game.CallAsync(Calls.SetQuestDowntownEntry);
        await game.RejectedAsync("is not offered", Calls.SetQuestDialogueOption, "pay");
    }

    [Fact]
    public async Task Quest_conditions_for_the_squad_power_are_updated_when_the_heroes_on_the_map_change()
    {
        int full = (int)(await Game.StartAsync(World.Town)).Player.Heroes.Take(4).Sum(hero => hero.PowerValue);
        Game game = await InTownAsync(
            $"on enter:{Plains}; on power<{full}; on power>={full}", $"on enter:{Plains}; on power<{full / 2}");
        await game.MeetSquadAsync("squad_litter");
        await game.StartMapBattleAsync();
        var dead = game.Player.Battle.BattleProcess!.HeroesSquad[0];
        dead.ChangeHealth(-dead.Health, EffectTypeEnum.Dmg_Instant, StatType.None, heroImmortal: false, 0);

        await game.CallAsync(Calls.BattleEnd, await game.FightAsync(await game.StartMapBattleAsync(), win: true));
        Assert.Equal([20, 10], game.Player.Quests.Select(quest => quest.Info.Stage));

        game.CarOnMap.ReservedHeroes.Add((Hero)dead.CreatureModel);
        await game.CallAsync(Calls.ManorTimerTick);
        Assert.Equal([30, 10], game.Player.Quests.Select(quest => quest.Info.Stage));
    }

    [Theory]
    [InlineData(-100, 0)]
    [InlineData(25, 0.75)]
    [InlineData(80, 1)]
    public async Task A_quest_can_change_the_health_of_heroes_by_a_percentage_but_cannot_kill_them(int percent, decimal share)
    {
        Game game = await OnMapAsync($"on picked:1 power>=1 stat:Health>=1; health {percent}");
        Hero hero = game.Player.Garage.Cars[0].ReservedHeroes[0];
        hero.Health = hero.MaxHealth / 2;

        await game.CallAsync(Calls.SetPlayerQuestActivated, 1);

        Assert.Equal(Math.Max(1, hero.MaxHealth * share), hero.Health);
    }

    [Fact]
    public async Task A_player_must_drive_to_a_quest_chip_before_the_quest_continues()
    {
        Game game = await OnMapAsync($"on picked:1; chip well {Tutorial} 5,4; on reach:well; unspawn 2");
        game.Player.Map.MapInfo!.PlayerPosition = new Int2(5, 3);

        Msg.Quest activated = (await StepAsync(game, nameof(Calls.SetPlayerQuestActivated), 1)).Single();
        Msg.QuestChipResponse chip = activated.Spawns.Interactives.Single();
        Assert.Equal(("well", IDResolver.GetUID(1, 2)), (chip.Key, chip.SpawnerID));

        await game.RejectedAsync("The car is not at", Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest("well", 0));
        await game.RejectedAsync("Path is null", Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest("well", 1));
        await game.CallAsync(Calls.StartMovingOnMap, new Msg.PathData([chip.Position]));
        await game.RejectedAsync("The car is not at", Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest("mill", 1));

        IList<Msg.Quest> quests =
            await StepAsync(game, nameof(Calls.SetQuestInteractiveReached), new Msg.InteractiveReachedRequest("well", 1));
        Msg.Quest quest = quests.Single();
        Assert.Equal([chip.SpawnerID], quest.Spawns.Removed);
        Assert.Empty(game.Player.Map.MapInfo.Quests);
    }

    [Theory]
    [InlineData(Tutorial, "")]
    [InlineData(Plains, Plains)]
    public async Task A_quest_can_move_the_car_and_start_a_battle_in_one_step(string target, string sentMap)
    {
        Game game = await OnMapAsync(
            $"on picked:1; open {Plains}; chip well {target} 5,7; goto {target} 5,6; fight squad_toll_gate; on win");

        Msg.Quest quest = (await StepAsync(game, nameof(Calls.SetPlayerQuestActivated), 1)).Single();

        Assert.True(quest.InBattle);
        Assert.Equal((sentMap, new Msg.Int2Response(5, 6)), (quest.GoToLocation.Key, quest.GoToLocation.PlayerPosition));
        Assert.Equal(target, game.Player.Map.MapInfo!.Key);
        Assert.Single(game.Player.Map.MapInfo.Quests);
    }

    [Fact]
    public async Task A_defeated_quest_monster_does_not_appear_on_the_next_map()
    {
        Game game = await OnMapAsync($"monsters squad_toll_gate {Tutorial} 5,3 5,12; on win; log beaten");
        await game.CallAsync(Calls.StartFight);

        await game.CallAsync(Calls.BattleEnd, await game.FightAsync(await game.StartMapBattleAsync(), win: true));

        Assert.Equal("beaten", game.Pushed(Pushes.UpdateQuests).Quests.Single().Log.Description);
        await game.CallAsync(Calls.EvacuateForAds);
        await game.CallAsync(Calls.UnloadCar, 0);
        await game.CallAsync(Calls.GoOnMap, new Msg.GoOnMapRequest(Tutorial, 0, []));
        Assert.Single(game.Player.Map.MapInfo!.Monsters);
    }

    [Fact]
    public async Task The_next_quest_step_is_reported_to_the_client_even_if_the_previous_step_has_failed()
    {
        Game game = await InTownAsync($"on picked:1; goto {Plains} 0,0", "on town; exit");

        await game.RejectedAsync("You use node GoToLocation from town", Calls.SetPlayerQuestActivated, 1);

        Assert.Single(await StepAsync(game, nameof(Calls.SetQuestDowntownEntry)));
    }

    [Fact]
    public async Task An_endless_loop_in_a_quest_is_stopped_and_logged()
    {
        Game game = await InTownAsync("on town; on Hard<1; give Hard=1; on Hard>=1; take Hard=1; back 1");

        await game.CallAsync(Calls.SetQuestDowntownEntry);

        Assert.Contains("Quest 1 is in an endless loop", Assert.Single(game.Host.Log.Errors));
    }

    [Theory]
    [InlineData("3001:fight squad_toll_gate @95; on win; give Hard=5 #4161 @99", 99)]
    [InlineData("3001:log x @200; on win; give Hard=5 #4161 @99", 99)]
    [InlineData("3001:log x @201; on win; give Hard=5 #4161 @99", 201)]
    [InlineData($"387:chip a {Plains} 1,1 @1001; on win; give Hard=5 #14 @99", 99)]
    public async Task At_login_a_quest_that_is_stuck_at_a_step_without_a_continuation_is_repaired(string script, int stage)
    {
        Game game = await InTownAsync(script);

        Msg.Quest quest = game.Snapshot.Quests.Quests.Single();
        Assert.Equal(stage, quest.Current);
        Assert.Equal(stage == 99 ? 5 : 0, quest.GivenCurrencies.Values.Sum());
    }

    [Fact]
    public async Task At_login_a_car_is_moved_away_from_a_cell_where_it_blocks_a_quest()
    {
        Game game = await OnMapAsync("5346:log x @520; on win; log free #43 @99");
        Msg.LocationSettingsResponse settings = game.Stuff.GetLocationSettings(Tutorial);
        settings.PatencyMapDimentionLength = 50;
        settings.PatencyMap.Clear();
        settings.PatencyMap.Add(Enumerable.Repeat((int)ThreatLevelEnum.Empty, 50 * 50));
        game.Player.Map.MapInfo!.PlayerPosition = new Int2(42, 38);

        await game.LoginAgainAsync();

        Assert.Equal((new Int2(41, 38), 99), (game.Player.Map.MapInfo!.PlayerPosition, game.Snapshot.Quests.Quests.Single().Current));
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(30, false)]
    public async Task At_login_a_location_that_an_active_quest_needs_is_unlocked(int stage, bool open)
    {
        Game game = await InTownAsync($"5709:log x @{stage}");

        Assert.Equal(open, game.Snapshot.LocationsResponse.Any(location => location.Key == "location_zapchurch"));
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(11, 1)]
    [InlineData(569, 1)]
    [InlineData(570, 0)]
    public async Task At_login_a_missing_quest_chip_is_added_to_the_map(int stage, int chips)
    {
        Game game = await OnMapAsync($"3374:log x @{stage}");

        await game.LoginAgainAsync();

        Assert.Equal(chips, game.Snapshot.Map.MapInfoResponse.Quests.Count);
        Assert.Equal(chips, game.Player.Quests.GetSpawns("location_craterlake", immediate: false).Count);
    }

    [Theory]
    [InlineData("title", "second", true, "title", "second")] // the title comes from the quest, the description from its node
    [InlineData("title", "gone", true, "title", "first")]
    [InlineData("gone", "second", true, "title", "second")]
    [InlineData("gone", "second", false, "", "second")]
    [InlineData("", "gone", false, "", "second")]
    [InlineData("gone", "gone", false, null, null)]
    public async Task The_current_log_text_of_a_quest_is_shown_if_the_saved_text_no_longer_exists(
        string title, string description, bool appearsAtOnce, string? sentTitle, string? sentDescription)
    {
        global::Data.Project story = QuestScript.Project("log second; on town");
        story.Quests[0].AppearInLog = appearsAtOnce;
        Game game = await Game.StartAsync(World.WithStory(story));
        var saved = new LogInfo(title, description, Plains);
        game.Player.Quests.Single().Info.Log = saved;

        await game.LoginAgainAsync();

        Msg.Log? sent = game.Snapshot.Quests.Quests.Single().Log;
        Assert.Equal((sentTitle, sentDescription), (sent?.Title, sent?.Description));
        Assert.Equal(sent is null ? null : Plains, sent?.Location); // the sent entry still contains the saved location
        Assert.Equal(saved, game.Player.Quests.Single().Info.Log);
    }

    private static Task<Game> InTownAsync(params string[] scripts) =>
        Game.StartAsync(World.WithStory(QuestScript.Project(scripts), ("ABTesting.csv", World.StartInTown)));

    private static Task<Game> OnMapAsync(params string[] scripts) => Game.StartAsync(World.WithStory(QuestScript.Project(scripts)));

    private static async Task<IList<Msg.Quest>> StepAsync(Game game, string method, object? argument = null)
    {
        await game.CallAsync(method, argument);
        Assert.Single(game.PushNames, nameof(Pushes.UpdateQuests));
        return game.Pushed(Pushes.UpdateQuests).Quests;
    }
}
