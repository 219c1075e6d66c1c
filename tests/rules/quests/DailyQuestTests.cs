using System.Globalization;
using Brassfold.Cinderlot.Tests.Rules.Places;
using Microsoft.Extensions.Time.Testing;
using DailyProgress = Brassfold.Cinderlot.Lib.Model.Dailys.QuestInfo;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class DailyQuestTests
{
    // 7 January 2030 is a Monday.
    [Theory]
    [InlineData("01-09 10:00", 3, "01-08 23:00", "01-06 23:00")]
    [InlineData("01-09 10:00", 3.05, "01-08 23:00", "01-06 23:00")] // the client's clock is slightly ahead
    [InlineData("01-07 03:00", -5, "01-06 07:00", "12-31 07:00")] // still Sunday for the player
    [InlineData("01-13 20:00", 8, "01-13 18:00", "01-13 18:00")] // already Monday for the player
    [InlineData("01-09 10:00", 5.75, "01-08 20:15", "01-06 20:15")]
    [InlineData("01-09 10:00", 24 * 7, "01-08 12:00", "01-06 12:00")] // no time zone is a week ahead
    public void Daily_and_weekly_quests_start_at_two_o_clock_in_the_time_zone_of_the_player(
        string utc, double hoursAhead, string day, string week)
    {
        var clock = new FakeTimeProvider(DateTimeOffset.Parse($"2030-{utc}Z", CultureInfo.InvariantCulture));
        var model = new DailyQuestsModel(World.Stuff, new Random(1), clock);

        model.UpdateQuests(clock.GetUtcNow().UtcDateTime.AddHours(hoursAhead), dungeonLevel: 1);

        Assert.Equal((day, week), (Start(model.Day!), Start(model.Week!)));

        static string Start(DailyQuestGroup group) => group.Interval.LastTime.ToString("MM-dd HH:mm", CultureInfo.InvariantCulture);
    }

    [Theory]
    [InlineData(1, 1, 24, 7 * 24)]
    [InlineData(1, 2, 23, 7 * 24 - 1)] // the player's region changes to summer time
    [InlineData(-5, 9, 10, 7 * 24 - 14)] // the player travels to the east
    [InlineData(9, -5, 38, 7 * 24 + 14)] // the player travels back to the west
    [InlineData(-11, 13, 24, 7 * 24 - 24)] // the time of day stays the same, but the date changes
    public void The_next_daily_and_weekly_periods_become_shorter_or_longer_if_the_player_changes_the_time_zone(
        int from, int to, int day, int week)
    {
        var clock = new FakeTimeProvider(new DateTimeOffset(2030, 1, 9, 10, 0, 0, TimeSpan.Zero));
        var model = new DailyQuestsModel(World.Stuff, new Random(1), clock);
        Assert.Equal((day, week), (HoursOfNext(() => model.Day!), HoursOfNext(() => model.Week!)));

        double HoursOfNext(Func<DailyQuestGroup> group)
        {
            model.UpdateQuests(clock.GetUtcNow().UtcDateTime.AddHours(from), dungeonLevel: 1);
            DateTime end = group().Interval.ReadyTime;
            clock.SetUtcNow(end.AddSeconds(1));
            model.UpdateQuests(clock.GetUtcNow().UtcDateTime.AddHours(to), dungeonLevel: 1);
            return (group().Interval.ReadyTime - end).TotalHours;
        }
    }

    [Fact]
    public async Task Changing_the_clock_of_the_phone_does_not_give_additional_daily_quests()
    {
        Game game = await Game.StartAsync();
        HashSet<DailyQuestGroup> days = [];

        for (int hour = 0; hour < 10 * 24; hour++)
        {
            await GetQuestsAsync(game, hoursAhead: hour * 7 % 27 - 12);
            days.Add(game.Player.DailyQuests.Day!);
            game.Host.Time.Advance(TimeSpan.FromHours(1));
        }

        Assert.InRange(days.Count, 7, 11);
    }

    [Fact]
    public async Task The_first_visit_of_a_day_advances_the_daily_and_the_weekly_quests()
    {
        Game game = await Game.StartAsync();

        Msg.DailyQuestsMessage data = await GetQuestsAsync(game);

        int earned = TaskOf(data.Day, TaskTypeEnum.task_enter).Tiers[0].Reward;
        Assert.Equal((earned, earned), (data.Day.Score, TaskOf(data.Week, TaskTypeEnum.task_coins).Progress));
        Assert.Equal(1, TaskOf((await GetQuestsAsync(game)).Week, TaskTypeEnum.task_enter_count).Progress);
        Assert.Empty(game.PushNames);
        Assert.Equal(5, data.Day.Rewards.Count);
    }

    [Fact]
    public async Task One_push_reports_all_daily_and_weekly_tasks_that_an_action_has_advanced()
    {
        Game game = await Game.StartAsync();
        Msg.DailyQuestTaskProgressMessage hunt = TaskOf((await GetQuestsAsync(game)).Day, TaskTypeEnum.task_hunt);

        Assert.Equal("", Register(TaskTypeEnum.task_hunt, 99, hunt.Meta.ToUpperInvariant()));
        Assert.Equal("daily task_hunt, weekly task_coins, weekly task_hunt_count", Register(TaskTypeEnum.task_hunt, 99, hunt.Meta));
        Assert.Equal("", Register(TaskTypeEnum.task_hunt, 1, hunt.Meta));
        Assert.Equal("daily task_fight, weekly task_coins, weekly task_fight", Register(TaskTypeEnum.task_fight, 99, ""));

        string Register(TaskTypeEnum type, int amount, string meta)
        {
            game.Connection.Pushes.Clear();
            game.Player.DailyQuests.RegisterEvent(type, amount, meta);
            return game.Pushed(Pushes.DailyQuestsChanges).Changes
                .ToStringFull(change => $"{(DailyGroupEnum)change.Group} {(TaskTypeEnum)change.Type}");
        }
    }

    [Fact]
    public async Task The_actions_of_a_player_advance_the_matching_daily_tasks()
    {
        const string Rifle = "second_hand_rifle";
        Game game = await Trips.InTownAsync();
        await GetQuestsAsync(game);
        game.Fund(game.Player.Workshop.Receipts[$"design_{Rifle}"].Price);
        game.Set(CurrencyEnum.Exp, 10_000);
        var infusion = new Msg.UpgradeTalismanRequest(
            game.Give<Item>("talisman_bath_duck").Id, [game.GiveEquipment($"weapon_{Rifle}", RarityEnum.Legendary).Id], 0, 0);
        var craft = new Msg.CraftEquipmentItemArgs($"design_{Rifle}", (int)RarityEnum.Common);
        (TaskTypeEnum Task, Func<Task> Action)[] actions =
        [
            (TaskTypeEnum.task_lvlup, () => game.CallAsync(Calls.LevelUpHero, 1UL)),
            (TaskTypeEnum.task_talisman, () => game.CallAsync(Calls.UpgradeTalisman, infusion)),
            (TaskTypeEnum.task_equipment, () => game.CallAsync(Calls.CraftEquipmentItem, craft)),
            (TaskTypeEnum.task_arena, () => game.FightInArenaAsync(win: true)),
            (TaskTypeEnum.task_fuel, () => game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest())),
            (TaskTypeEnum.task_fuel, () =>
            {
                game.Player.Map.MapInfo = Sketch.Draw(Sketch.Plain);
                return game.DriveAsync("1,0");
            }),
            (TaskTypeEnum.task_fight, () => game.FightOnMapAsync("squad_litter", win: true)),
            (TaskTypeEnum.task_hunt, () => game.FightOnMapAsync("squad_litter", win: true)),
            (TaskTypeEnum.task_afk, async () =>
            {
                await MissionTests.ReserveAsync(game);
                await game.CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest([5]));
            }),
        ];

        foreach ((TaskTypeEnum task, Func<Task> action) in actions)
        {
            DailyProgress quest = game.Player.DailyQuests.Day!.Quests.Single(quest => quest.Task.Type == task);
            int before = quest.Progress;
            await action();
            Assert.True(quest.Progress > before, $"Nothing was counted for {task}");
        }

        // If this fails for a new type of task, add an action for it above. Weekly tasks also count completed daily tasks.
        Assert.Empty(Uncounted(game.Player.DailyQuests.Day!));
        foreach (DailyProgress quest in game.Player.DailyQuests.Day!.Quests)
            game.Player.DailyQuests.RegisterEvent(quest.Task.Type, 99, quest.Meta);
        Assert.Empty(Uncounted(game.Player.DailyQuests.Week!));

        static IEnumerable<TaskTypeEnum> Uncounted(DailyQuestGroup group) =>
            group.Quests.Where(quest => quest.Progress == 0).Select(quest => quest.Task.Type);
    }

    [Fact]
    public async Task All_reached_daily_rewards_are_claimed_together_and_only_once()
    {
        Game game = await Game.StartAsync();
        Assert.Equal(new(), await ClaimAsync(game));
        IList<Msg.QuestReward> chests = (await GetQuestsAsync(game)).Day.Rewards;
        int score = game.Player.DailyQuests.Day!.Score = chests[1].Threshold + 1;
        int soft = game.Balance(CurrencyEnum.Soft);

        Msg.GetDailyQuestsRewardsResponse claim = await ClaimAsync(game);

        Assert.Equal((score, chests[1].Threshold), (claim.Score, claim.RewardedScore));
        int shown = chests.Take(2).Sum(chest => chest.Content.Currencies.GetValueOrDefault((int)CurrencyEnum.Soft));
        Assert.InRange(game.Balance(CurrencyEnum.Soft) - soft, Math.Max(shown, 1), claim.Reward.RewardCurrencies[(int)CurrencyEnum.Soft]);

        var saved = game.Player.DailyQuests.GetSaveData();
        await game.LoginAgainAsync();
        Assert.Equal(saved, game.Player.DailyQuests.GetSaveData());
        Assert.Equal(new(), await ClaimAsync(game));
        Assert.Equal(new(), await ClaimAsync(game, (DailyGroupEnum)7));
    }

    [Fact]
    public async Task A_reward_that_cannot_be_created_is_not_marked_as_claimed()
    {
        Game game = await Game.StartAsync(World.With(
            ("ChestKeys.csv", "hat_box,Common,1,hat_box,none,0"),
            ("ChestContent.csv", "hat_box,Drawing,design_laurel_hat,1,1"),
            ("DailyRewardDrop.csv", "daily_box_1,Chest,hat_box,1,1")));
        int threshold = (await GetQuestsAsync(game)).Day.Rewards[0].Threshold;
        game.Player.DailyQuests.Day!.Score = threshold;

        await game.RejectedAsync("Drawing", Calls.GetDailyQuestsRewards, (int)DailyGroupEnum.daily);

        Assert.Equal(0, game.Player.DailyQuests.Day.RewardedScore);
    }

    [Theory]
    [InlineData(24, 2)]
    [InlineData(24 * 30, 1)]
    public async Task After_an_absence_the_weekly_quests_continue_if_their_week_has_not_ended_yet(int hours, int visitsThisWeek)
    {
        Game game = await Game.StartAsync();
        await GetQuestsAsync(game);
        game.Host.Time.Advance(game.Player.DailyQuests.Week!.Interval.TimeLeft + TimeSpan.FromMinutes(1));
        int scorePerVisit = (await GetQuestsAsync(game)).Day.Score;
        game.Player.DailyQuests.RegisterEvent(TaskTypeEnum.task_fight, 99);

        await game.LoginAgainAsync(TimeSpan.FromHours(hours));
        Msg.DailyQuestsMessage data = await GetQuestsAsync(game);

        Assert.Equal((scorePerVisit, visitsThisWeek), (data.Day.Score, TaskOf(data.Week, TaskTypeEnum.task_enter_count).Progress));
    }

    [Fact]
    public void Each_dungeon_level_has_a_daily_fuel_task_and_rewards() => Assert.All(World.Stuff.Get<DungeonsTable>(), dungeon =>
    {
        var model = new DailyQuestsModel(World.Stuff, new Random(1), new FakeTimeProvider());
        model.UpdateQuests(default, dungeon.DungeonLevel);

        Assert.Equal(dungeon.DungeonLevel, model.Day!.Quests.Single(quest => quest.Task.Type == TaskTypeEnum.task_fuel).Task.DungeonLevel);
        Assert.Equal(5, model.GetChests(DailyGroupEnum.daily, model.Day).Count(chest => chest.Content.Count > 0));
    });

    private static Task<Msg.DailyQuestsMessage> GetQuestsAsync(Game game, int hoursAhead = 0) =>
        game.CallAsync(Calls.GetDailyQuestsInitData, game.Host.Time.GetUtcNow().UtcDateTime.AddHours(hoursAhead));

    private static Task<Msg.GetDailyQuestsRewardsResponse> ClaimAsync(Game game, DailyGroupEnum group = DailyGroupEnum.daily) =>
        game.CallAsync(Calls.GetDailyQuestsRewards, (int)group);

    private static Msg.DailyQuestTaskProgressMessage TaskOf(Msg.DailyQuestGroupMessage group, TaskTypeEnum type) =>
        group.Tasks.Single(task => task.Type == (int)type);
}
