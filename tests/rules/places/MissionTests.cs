using System.Text.RegularExpressions;
using static Brassfold.Cinderlot.Model.CharacterRoleEnum;
using static Brassfold.Cinderlot.Model.MissionCompletionEnum;

namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class MissionTests
{
    private const ulong MissionId = 5000;
    private const string Faction = "faction_neutral";
    private static readonly TimeSpan Duration = TimeSpan.FromHours(2);

    [Theory]
    [InlineData(new[] { Healer, Any, None }, new[] { Defender, Healer }, 3)]
    [InlineData(new[] { SingleDamage, Healer, Any }, new[] { Healer, Defender }, 2)]
    [InlineData(new[] { Healer, Any, None }, new[] { Defender, Defender }, 1)]
    [InlineData(new[] { SingleDamage, Healer, Any }, new[] { Defender }, 1)]
    [InlineData(new[] { Healer, Healer, Healer, Defender }, new[] { Defender }, 0)]
    [InlineData(new[] { None, None }, new[] { Defender }, 3)]
    public void Each_role_that_no_hero_fills_removes_one_item_from_the_mission_reward(
        CharacterRoleEnum[] required, CharacterRoleEnum[] heroes, int kept)
    {
        var ids = new IdGenerator();
        Item[] items =
            [.. Enumerable.Range(1, 3).Select(count => new ItemFactory(World.Stuff).CreateCraftMaterialItem(Trips.Plate, count, ids))];
        var mission = new AvailableMission(1, "job", Faction, 60, 0, required, items, isLocked: false, 0, 0, []);

        Assert.Equal(items.Take(kept), mission.GetItemsFor(heroes));
    }

    [Fact]
    public async Task Generated_missions_match_the_fame_of_the_player_and_the_levels_of_the_factions()
    {
        Game game = await Trips.InTownAsync();
        Avanpost outpost = game.Player.Avanpost;
        MissionsStruct rules = game.Rules.Missions;
        game.Set(CurrencyEnum.Hard, 1_000_000);

        foreach (JobsFameLevels fame in game.Stuff.Get<JobsFameLevels>())
        {
            foreach (int factionLevel in game.Stuff.Get<JobsFactionLevelReq>().Select(row => row.Level))
            {
                outpost.FameLevel.Set(fame.Level, 0);
                outpost.Factions.ForEach(faction => faction.RelationShipLevel.Set(factionLevel, 0));

                var board = (await game.CallAsync(Calls.ForceRefreshMissions))
                    .RefreshMissionsResponse.AvailableMissions;

                IEnumerable<bool> locks = Enumerable.Range(0, rules.JobSlotAmount).Select(slot => slot >= rules.JobsSlotFreeAmount);
                Assert.Equal(locks, board.Select(mission => mission.IsLocked));
                Assert.Distinct(board.Select(mission => (mission.Key, mission.Faction)));
                Assert.All(board, mission =>
                {
                    JobsFactionJobsList offer =
                        game.Stuff.Get<JobsFactionJobsList>().WithKey(mission.Key).First(row => row.Faction == mission.Faction);
                    Assert.InRange(offer.MinFameLevel, 0, fame.Level);
                    Assert.InRange(offer.MinFactionLevel, 0, factionLevel);
                    Assert.Equal(3, mission.Items.Count);
                });
            }
        }
    }

    [Fact]
    public async Task The_first_offered_mission_rewards_any_hero_with_a_stamp_until_the_player_has_completed_a_mission()
    {
        Game game = await Trips.InTownAsync();
        game.Set(CurrencyEnum.Hard, 1_000_000);
        for (int refresh = 0; refresh < 20; refresh++)
        {
            AvailableMission first = game.Player.Avanpost.AvailableMissions.CurrentObjects.First();
            Assert.False(first.IsLocked);
            foreach (Hero hero in game.Player.Heroes)
                Assert.Contains(first.GetItemsFor([hero.Role]), item => item.Key == "questitem_stamp");
            await game.CallAsync(Calls.ForceRefreshMissions);
        }
    }

    [Fact]
    public async Task A_mission_with_a_weight_of_0_is_never_offered()
    {
        Game game = await Game.StartAsync(World.Edited(
            ("JobsGlobalList.csv", table =>
                Regex.Replace(table.TrimEnd(), @",\d+$", ",0", RegexOptions.Multiline) + "\njob,1,Healer,None,None,None,5,1"),
            ("JobsFactionJobsList.csv", table => table.TrimEnd() + $"\njob,{Faction},1,1")));

        Assert.Equal("job", Assert.Single(game.Snapshot.Avanpost.RefreshMissionsResponse.AvailableMissions).Key);
    }

    [Fact]
    public void The_required_power_and_the_rewards_depend_on_the_mission_and_the_fame_level()
    {
        IStuff stuff = World.Edited(
            ("JobsGlobalList.csv", table => table.TrimEnd() + "\njob,1.25,Healer,None,Any,None,5,1000000"),
            ("JobsFactionJobsList.csv", table => table.TrimEnd() + $"\njob,{Faction},2,1"));
        MissionsStruct rules = stuff.GlobalVariables.Missions;
        JobsFameLevels fame = stuff.Get<JobsFameLevels>().Row(2);
        var outpost = new Avanpost(stuff, new Microsoft.Extensions.Time.Testing.FakeTimeProvider());
        outpost.FameLevel.Set(2, 0);
        var ids = new IdGenerator();
        var generator = new MissionGenerator(
            stuff, outpost, ids, new Random(1), (_, _, count) => new ItemFactory(stuff).CreateCraftMaterialItem(Trips.Plate, count, ids));

        AvailableMission mission = generator.GenerateMissions()[0];

        double levelFactor = (1 + 2 * rules.RewardSXFameMod) * (1 + rules.RewardSXRelationshipMod);
        Assert.Equal(("job", 300, fame.MissionPowerReq * 2.5m), (mission.Key, mission.DurationSeconds, mission.RequirePower));
        Assert.Equal(Math.Round(6.25 * rules.RewardFamePerMin, MidpointRounding.ToEven), mission.FameReward);
        Assert.Equal(
            [
                new(CurrencyEnum.Exp, (int)(5 * rules.RewardXpPerMinute * levelFactor)),
                new(CurrencyEnum.Soft, (int)(5 * rules.RewardSoftPerMinute * levelFactor)),
            ],
            mission.CurrencyRewards);
    }

    [Fact]
    public async Task A_mission_can_be_completed_after_its_duration_and_gives_its_reward_only_once()
    {
        Game game = await StartMissionAsync();
        Assert.Equal(game.Now + Duration.Ticks, game.Pushed(Pushes.AcceptMissionResult).Mission.CompleteTime);
        Assert.Null(game.Player.Heroes.Find(1));
        int soft = game.Balance(CurrencyEnum.Soft);

        // The client's clock may be slightly ahead, so the mission can be completed for free one second early.
        game.Host.Time.Advance(Duration - TimeSpan.FromMinutes(game.Rules.Missions.FreeSkipTreshold) - TimeSpan.FromSeconds(1));
        var done = await game.CallAsync(Calls.CompleteMissions, Complete(CompleteMissionFreeRequest));

        Assert.Null(done.PaidPrice);
        Assert.Equal((soft + 30, 2, CarState.Free), (game.Balance(CurrencyEnum.Soft), game.Held(Trips.Plate), game.Car.State));
        Assert.Equal(
            (11, 12), (game.Player.Avanpost.FameLevel.Points, game.Player.Avanpost.FindFaction(Faction)!.RelationShipLevel.Points));
        Assert.NotNull(game.Player.Heroes.Find(1));
        await game.ChangesNothingAsync("wrong car index for mission", Calls.CompleteMissions, Complete(CompleteMissionFreeRequest));
    }

    [Theory]
    [InlineData(0, "The request contains a mission twice")]
    [InlineData(1, "You can't take mission for free")]
    [InlineData(2, "wrong car index for mission")]
    public async Task If_one_mission_in_a_request_cannot_be_completed_no_mission_is_completed(int car, string error)
    {
        Game game = await StartMissionAsync();
        game.Host.Time.Advance(Duration);
        await ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([2]));
        game.Set(CurrencyEnum.Hard, 1000);
        Msg.CompleteMissionRequest request = Complete(CompleteMissionFreeRequest);
        request.CompleteMissionRequests.Add(new Msg.BaseEndMissionRequest { Index = car, CompleteAndTake = true });

        await game.ChangesNothingAsync(error, Calls.CompleteMissions, request);
        await game.ChangesNothingAsync(error, Calls.CompleteMissionWithExpandInventory, WithExpansion(request));
    }

    [Theory]
    [InlineData(CompleteMissionFreeRequest, 0, "You can't take mission for free")]
    [InlineData(CompleteMissionWithAdRequest, 0, "You can't take mission for AD")]
    [InlineData(CompleteMissionWithPriceRequest, -5, "You try pay less value than need: you pay -5")]
    [InlineData(CompleteMissionWithPriceRequest, 100_000, "Not enough currency")]
    [InlineData((MissionCompletionEnum)3, 0, "Unknown way")]
    public async Task A_mission_cannot_be_completed_early_without_paying_the_price(MissionCompletionEnum type, int price, string error)
    {
        Game game = await StartMissionAsync();

        await game.ChangesNothingAsync(error, Calls.CompleteMissions, Complete(type, price));
    }

    [Fact]
    public async Task To_complete_a_mission_early_the_player_pays_for_each_started_minute()
    {
        Game game = await StartMissionAsync();
        game.Host.Time.Advance(TimeSpan.FromSeconds(30));
        MissionsStruct balance = game.Rules.Missions;
        int cost = SkipPrices.Job(TimeSpan.FromMinutes(120), balance.FreeSkipTreshold, balance.TimerSkipHardCost);
        game.Set(CurrencyEnum.Hard, cost);
        game.Player.Inventory.GeneralInventory.SetCapacity(0, force: true);
        await game.ChangesNothingAsync("enough space", Calls.CompleteMissions, Complete(CompleteMissionWithPriceRequest, cost));
        await game.ChangesNothingAsync(
            "enough currency", Calls.CompleteMissionWithExpandInventory, WithExpansion(Complete(CompleteMissionWithPriceRequest, cost)));
        await game.ChangesNothingAsync(
            $"need {cost}", Calls.CompleteMissions, Complete(CompleteMissionWithPriceRequest, cost - 1, take: false));

        await game.CallAsync(Calls.CompleteMissions, Complete(CompleteMissionWithPriceRequest, cost, take: false));
        Assert.Equal((0, CarState.OnMission), (game.Balance(CurrencyEnum.Hard), game.Car.State));

        game.Set(CurrencyEnum.Hard, 1000);
        await game.CallAsync(Calls.CompleteMissionWithExpandInventory, WithExpansion(Complete(CompleteMissionFreeRequest)));
        Assert.Equal(2, game.Held(Trips.Plate));
    }

    [Fact]
    public async Task Ads_shorten_a_mission_and_can_complete_it_shortly_before_its_end()
    {
        Game game = await StartMissionAsync();
        TimeSpan left = Duration - TimeSpan.FromMinutes(game.Rules.Missions.AdTimerSkip);

        await game.CallAsync(Calls.ReduceMissionTimerByAds, 0);
        Assert.Equal(game.Now + left.Ticks, game.Car.ReturningTime);
        await game.ChangesNothingAsync("ADS is not ready", Calls.ReduceMissionTimerByAds, 0);

        game.Host.Time.Advance(left - TimeSpan.FromMinutes(game.Rules.Missions.AdSkipTreshold));
        await game.CallAsync(Calls.CompleteMissions, Complete(CompleteMissionWithAdRequest));
        Assert.Equal((CarState.Free, 2), (game.Car.State, game.Player.AdMarathon.TotalWatched));

        await ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));
        game.Player.Avanpost.ActiveMissions[0].CompleteTime = game.Now + TimeSpan.FromMinutes(1).Ticks;
        await game.ChangesNothingAsync("AD is not ready", Calls.CompleteMissions, Complete(CompleteMissionWithAdRequest));
    }

    [Theory]
    [InlineData(false, 0, new ulong[] { 1, 1 }, "Cant go with imaginary friends")]
    [InlineData(false, 0, new ulong[] { 1, 2, 3 }, "You send more heroes than mission contains")]
    [InlineData(false, 1_000_000, new ulong[] { 1 }, "Power required: 1000000")]
    [InlineData(true, 0, new ulong[] { 1 }, "is locked")]
    public async Task A_mission_with_invalid_heroes_is_rejected(bool locked, int power, ulong[] heroes, string error)
    {
        Game game = await Trips.InTownAsync();
        await ReserveAsync(game, locked, power);

        await game.ChangesNothingAsync(error, Calls.AcceptMission, new Msg.AcceptMissionRequest(heroes));
    }

    [Fact]
    public async Task A_mission_can_be_accepted_only_once_and_needs_a_free_car()
    {
        Game game = await StartMissionAsync();
        await game.ChangesNothingAsync("No mission is reserved", Calls.AcceptMission, new Msg.AcceptMissionRequest([2]));
        await game.ChangesNothingAsync("No one object to reserve - AvailableMission", Calls.ReserveMission, MissionId);

        await ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([2]));
        await ReserveAsync(game);

        await game.ChangesNothingAsync("No available cars", Calls.AcceptMission, new Msg.AcceptMissionRequest([3]));
    }

    [Fact]
    public async Task The_daily_limit_for_missions_is_reset_at_midnight_but_not_if_the_clock_is_set_back()
    {
        Game game = await Trips.InTownAsync();
        Avanpost outpost = game.Player.Avanpost;
        var midnight = new DateTimeOffset(game.Host.Time.GetUtcNow().Date.AddDays(1), TimeSpan.Zero);
        var request = new Msg.AcceptMissionRequest([1]);
        await ReserveAsync(game);
        game.Host.Time.SetUtcNow(midnight.AddMinutes(30));
        outpost.UpdateMissionsCounter();
        outpost.MissionsCounter = outpost.GetDailyMissionsAmount;

        game.Host.Time.AdjustTime(midnight.AddMinutes(-30));
        await game.ChangesNothingAsync("You already reached max daily missions limit", Calls.AcceptMission, request);

        // On the player's clock, which may be slightly ahead, it is already the next day.
        game.Host.Time.SetUtcNow(midnight.AddDays(1).AddSeconds(-4));
        await game.CallAsync(Calls.AcceptMission, request);
        Assert.Equal(1, outpost.MissionsCounter);
    }

    [Fact]
    public async Task The_free_refresh_of_the_missions_resets_the_price_of_the_paid_refresh()
    {
        Game game = await Trips.InTownAsync();
        var interval = TimeSpan.FromMinutes(game.Rules.Missions.FreeRestockTimer);
        await ReserveAsync(game);
        game.Set(CurrencyEnum.Hard, 0);
        await game.ChangesNothingAsync("Not enough currency", Calls.ForceRefreshMissions);
        game.Fund(game.Player.Avanpost.RefreshPrice);
        var bought = await game.CallAsync(Calls.ForceRefreshMissions);
        Assert.Equal(0, game.Balance(CurrencyEnum.Hard));
        await game.CallAsync(Calls.AvanpostTimerTick);
        Assert.Empty(game.PushNames);

        game.Host.Time.Advance(interval * 3.5);
        await game.CallAsync(Calls.AvanpostTimerTick);

        var tick = game.Pushed(Pushes.AvanpostTimerTickResponse);
        Assert.Equal(game.Now + interval.Ticks / 2, tick.NextTickTime);
        Assert.NotEqual(bought.PriceToSubstruct, bought.RefreshMissionsResponse.RefreshPrice);
        Assert.Equal(bought.PriceToSubstruct, tick.RefreshMissionsResponse.RefreshPrice);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));
    }

    [Fact]
    public async Task A_mission_slot_that_the_player_has_bought_stays_unlocked()
    {
        Game game = await Trips.InTownAsync();
        await ReserveAsync(game, locked: true);
        await game.ChangesNothingAsync("Not enough currency", Calls.UnlockMissionsSlot, MissionId);
        game.Set(CurrencyEnum.Hard, 1000);
        await game.ChangesNothingAsync("not contain mission", Calls.UnlockMissionsSlot, MissionId + 1);

        await game.CallAsync(Calls.UnlockMissionsSlot, MissionId);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));
        var next = await game.CallAsync(Calls.ForceRefreshMissions);

        Assert.Equal(
            game.Rules.Missions.JobsSlotFreeAmount + 1, next.RefreshMissionsResponse.AvailableMissions.Count(mission => !mission.IsLocked));
    }

    [Fact]
    public async Task A_slot_that_the_player_buys_while_new_missions_arrive_is_unlocked_on_the_new_notice_board()
    {
        Game game = await Trips.InTownAsync();
        game.Set(CurrencyEnum.Hard, 1000);
        ulong shown = game.Player.Avanpost.AvailableMissions.CurrentObjects.First(mission => mission.IsLocked).Id;
        game.Host.Time.Advance(TimeSpan.FromMinutes(game.Rules.Missions.FreeRestockTimer));
        await game.CallAsync(Calls.AvanpostTimerTick);

        await game.CallAsync(Calls.UnlockMissionsSlot, shown);

        IList<Msg.AvailableMissionResponse> board =
            game.Pushed(Pushes.AvanpostTimerTickResponse).RefreshMissionsResponse.AvailableMissions;
        Assert.Equal(game.Rules.Missions.JobsSlotFreeAmount + 1, board.Count(mission => !mission.IsLocked));
    }

    internal static async Task ReserveAsync(Game game, bool locked = false, int power = 0)
    {
        game.Player.Avanpost.AvailableMissions.AddToCurrent(new AvailableMission(
            MissionId, "mission_odd_1", Faction, (int)Duration.TotalSeconds, power, [Any, None], [game.Make(Trips.Plate, 2)], locked,
            fameReward: 11, factionReward: 12, [new(CurrencyEnum.Soft, 30)]));
        await game.CallAsync(Calls.ReserveMission, MissionId);
    }

    [Theory]
    [InlineData(false, CarState.OnMission, 1)]
    [InlineData(true, CarState.Free, 0)]
    public async Task The_login_frees_a_car_whose_mission_no_longer_exists(bool missionRemoved, CarState state, int heroes)
    {
        Game game = await StartMissionAsync();
        if (missionRemoved) game.Player.Avanpost.ActiveMissions.Clear();

        await game.LoginAgainAsync();

        Assert.Equal((state, heroes), (game.Car.State, game.Car.ReservedHeroes.Count));
        Assert.Equal(missionRemoved, game.Car.HasReturned(game.Host.Time.GetUtcNow().UtcDateTime));
    }

    private static async Task<Game> StartMissionAsync()
    {
        Game game = await Trips.InTownAsync();
        await ReserveAsync(game);
        await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([1]));
        return game;
    }

    private static Msg.CompleteMissionRequest Complete(MissionCompletionEnum type, int price = 0, bool take = true) => new()
    {
        CompleteMissionRequests = { new Msg.BaseEndMissionRequest { Type = (int)type, Price = price, CompleteAndTake = take } },
    };

    private static Msg.CompleteMissionWithExpandInventoryRequest WithExpansion(Msg.CompleteMissionRequest request) => new()
    {
        CompleteMissionRequests = { request.CompleteMissionRequests },
        UpgradesQuantity = { new Msg.ExpandInventoryRequest(0, 2) },
    };
}
