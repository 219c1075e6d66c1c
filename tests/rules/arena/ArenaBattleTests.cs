using System.Data.Common;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Cinderlot.Tests.Support;
using static Brassfold.Cinderlot.Tests.Rules.ArenaSetup;

namespace Brassfold.Cinderlot.Tests.Rules;

public class ArenaBattleTests
{
    [Fact]
    public async Task The_arena_opponent_is_a_generated_squad_if_there_is_no_suitable_player()
    {
        Game game = await Game.StartAsync(World.Town);
        Assert.Equal((int)RatingType.Calibration, game.Snapshot.Arena.Rating.RatingType);

        var start = await game.CallAsync(Calls.StartPvp, game.PvpRequest);
        Assert.False(start.BattleInitData.RealEnemy);
        Assert.Equal(Balance.ArenaAttentionMax - Balance.ArenaCombatEntryCost, game.Store(ResourceEnum.ArenaInterst).Amount);
        BotBattle battle = game.Bot.CreateBattle(start.BattleInitData, game.KnownHeroes);
        for (int turn = 0; turn < 5; turn++)
            await game.ReportAsync(battle.PlayTurn());
        bool won = await game.FightAsync(await game.ResumeBattleAsync());
        Assert.All(
            [start.BattleInitData, game.Snapshot.BattleInitData], sent => Assert.Equal("combat_background_arena", sent.BackgroundKey));
        await game.RejectedAsync("Battle isn't in map state", Calls.BattleEnd, won);
        await game.RejectedAsync("Wrong battle result", Calls.ArenaBattleEnd, !won);

        await game.CallAsync(Calls.ArenaBattleEnd, won);

        var end = game.Pushed(Pushes.ArenaBattleEndResult);
        Assert.Equal((won, won ? CommonLeagues[0].BaseReward : 0), (end.EloDelta > 0, game.Balance(CurrencyEnum.VictoryToken)));
        Assert.All(game.Player.Heroes, hero => Assert.Equal(hero.MaxHealth, hero.Health));
        await game.RejectedAsync("Battle isn't in arena state", Calls.ArenaBattleEnd, won);

        // The player has not logged out since the battle, so the login shows only data that was saved immediately.
        await game.LoginAsync();
        Assert.Equal((Balance.StartElo + end.EloDelta, null), (game.Snapshot.Arena.Rating.Elo, game.Snapshot.BattleInitData));
        Assert.Equal((won ? 1 : -1, 1), (game.Player.Arena.WinStrike, game.Player.Arena.Calibration.WinsAmount));
    }

    [Fact]
    public async Task Other_players_fight_an_arena_squad_with_the_equipment_and_the_tactics_of_its_owner()
    {
        Game defender = await CalibratedAt(Balance.StartElo);
        await defender.CallAsync(Calls.EquipEquipment, new Msg.HeroEquipRequest(1, 0, defender.GiveEquipment("armor_road_vest").Id));
        await defender.CallAsync(Calls.EquipTalisman, new Msg.HeroEquipRequest(1, 0, defender.Give<TalismanItem>("talisman_lighter").Id));
        await defender.CallAsync(Calls.SetSelectedTacticInHero, new Msg.SetTacticOnHeroRequest(1, 2));
        Msg.StartPvpRequest request = defender.PvpRequest;
        request.HeroesTactics.Add(new Msg.HeroTacticMessage("gunner", "mine", 2,
        [
            new() { SkillKey = "skill_quake" },
            new() { SkillKey = "skill_aimed_shot", SkillDelayMin = 5, SkillDelayMax = 1 },
            new() { SkillKey = "skill_pin_down", GoalPriorities = { Goal(7, CharacterRoleEnum.Healer), Goal(3, CharacterRoleEnum.Boss) } },
        ]));
        var own = await defender.CallAsync(Calls.StartPvp, request);
        Lib.Common.V1.CellBehaviour published =
            Assert.Single(defender.Player.Battle.HeroesForSave.Single(hero => hero.Key == "gunner").Cells);
        Assert.Equal(
            [(1, (int)CharacterRoleEnum.Boss), (2, (int)CharacterRoleEnum.Healer)],
            published.GoalPriorities.Select(goal => (goal.PriorityId, goal.TargetCreatureRole)));
        await defender.CallAsync(
            Calls.ArenaBattleEnd, await defender.FightAsync(defender.Bot.CreateBattle(own.BattleInitData, defender.KnownHeroes)));

        Game attacker = await defender.JoinAsync("Attacker");
        var start = (await attacker.CallAsync(Calls.StartPvp, attacker.PvpRequest)).BattleInitData;

        Msg.StartBattleEnemyData gunner = start.EnemiesData.Single(enemy => enemy.Enemy.Key == "gunner");
        Assert.True(start.RealEnemy);
        Assert.Equal(defender.Player.FindHero(1).MaxHealth, (decimal)gunner.HealthValue);
        Assert.Equal(("armor_road_vest", "talisman_lighter"), (gunner.Enemy.Equipment[0].Key, gunner.Enemy.Talisman[1].Key));
        Assert.Equal("skill_pin_down", Assert.Single(gunner.BehaviourCells).SkillKey);

        // The heroes of both squads have the IDs 1 to 4. The server must nevertheless apply each turn to the right squad.
        await attacker.CallAsync(Calls.ArenaBattleEnd, await attacker.FightAsync(attacker.Bot.CreateBattle(start, attacker.KnownHeroes)));
        Assert.Equal("Tester", attacker.Pushed(Pushes.ArenaBattleEndResult).EnemyNickname);

        static Msg.TargetPriorityResponse Goal(int rank, CharacterRoleEnum role) => new(rank, (int)role);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    [InlineData(-2, -1)]
    [InlineData(-9, -2)]
    public async Task After_several_wins_or_losses_in_a_row_the_arena_search_prefers_stronger_or_weaker_opponents(int streak, int tier)
    {
        Game game = await CalibratedAt(Balance.StartElo);
        foreach (int rivalTier in (int[])[-2, -1, 0, 1, 2])
            await game.AddRival(EloOf(rivalTier));
        game.Player.Arena.WinStrike = streak;

        await game.StartPvpAsync();

        Assert.Equal(EloOf(tier), game.Player.Battle.EnemyElo);

        static int EloOf(int tier) => Balance.StartElo + Math.Sign(tier) * CommonLeagues[0].KFactor
            * (Math.Abs(tier) == 2 ? Balance.MatchmakingStreakTwoMulti : Balance.MatchmakingStreakOneMulti);
    }

    [Fact]
    public async Task Players_who_are_too_strong_or_were_recent_opponents_are_not_selected_as_arena_opponents()
    {
        const int Elo = 1000;
        Game game = await CalibratedAt(Elo);
        await game.AddRival(Elo + 1, hero => hero.Power = (decimal)hero.Power * 10);
        await game.AddRival(Elo + 2, hero => hero.Skills.Add("skill_of_old"));
        await game.AddRival(Elo + 3, hero => hero.Skills.Clear());
        await game.AddRival(Elo + 30);
        await game.AddRival(Elo + 500);

        Assert.Equal("elo_1030", (await game.FightInArenaAsync(win: true)).EnemyNickname);
        Assert.DoesNotContain("elo_", (await game.FightInArenaAsync(win: true)).EnemyNickname);
    }

    [Theory]
    [InlineData(1, "+-+-+-+-")]
    [InlineData(2, "++-+-+-+")]
    [InlineData(3, "+++-+-+-")]
    [InlineData(4, "++++++++")]
    public async Task A_player_fights_arena_opponents_in_a_fixed_order_if_there_are_only_few_of_them(int others, string realOnes)
    {
        Game game = await CalibratedAt(1000);
        for (int i = 0; i < others; i++) await game.AddRival(1000 + i);

        List<string> met = [];
        foreach (char isReal in realOnes)
        {
            game.Set(ResourceEnum.ArenaInterst, 5);
            string enemy = (await game.FightInArenaAsync(win: met.Count % 2 == 0)).EnemyNickname;
            Assert.Equal(isReal == '+', enemy.StartsWith("elo_", StringComparison.Ordinal));
            if (isReal == '+') met.Add(enemy);
        }

        Assert.Distinct(met.Take(others));
        Assert.Equal(met.SkipLast(others), met.Skip(others));
    }

    [Fact]
    public async Task Only_the_most_recent_arena_opponents_are_stored()
    {
        Arena arena = (await CalibratedAt(Balance.StartElo)).Player.Arena;

        for (long opponent = 1; opponent <= Balance.RematchCooldown + 2; opponent++)
            arena.RememberEnemy(opponent);

        Assert.Equal((Balance.RematchCooldown, 3), (arena.LastEnemies.Count, arena.LastEnemies.Peek()));
    }

    [Theory]
    [InlineData("1 2 3", "4 heroes required to start pvp")]
    [InlineData("1 2 3 4 5", "4 heroes required to start pvp")]
    [InlineData("1 1 1 1", "4 heroes required to start pvp")]
    public async Task An_arena_squad_must_consist_of_four_different_heroes(string ids, string error)
    {
        Game game = await Game.StartAsync(World.Town);
        var squad = game.Describe(ids.Split(' ').Select(id => game.Player.FindHero(ulong.Parse(id))));

        await game.RejectedAsync(error, Calls.StartPvp, game.Bot.PvpRequest(squad));
    }

    [Fact]
    public async Task An_arena_battle_needs_enough_energy_and_heroes_who_are_not_on_an_expedition()
    {
        Game game = await Game.StartAsync(World.Town);
        Msg.StartPvpRequest faultyRequest = game.PvpRequest;
        faultyRequest.SquadPower = (decimal)faultyRequest.SquadPower + 0.0001m;
        await game.RejectedAsync("Start arena battle power mismatch", Calls.StartPvp, faultyRequest);

        game.Set(ResourceEnum.ArenaInterst, 0);
        await game.RejectedAsync("Not enough ArenaInterst resource", Calls.StartPvp, game.PvpRequest);

        game.Set(ResourceEnum.ArenaInterst, 5);
        await game.StartPvpAsync();
        await game.RejectedAsync("Another battle is running", Calls.StartPvp, game.PvpRequest);

        Game onMap = await Game.StartAsync();
        await onMap.RejectedAsync("on an expedition", Calls.StartPvp, onMap.Bot.PvpRequest(onMap.Describe(onMap.CarOnMap.ReservedHeroes)));
    }

    [Theory]
    [InlineData(1400, 1400, true, 16)] // in this league, the K-factor of the Elo formula is 32
    [InlineData(1400, 1400, false, -16)]
    [InlineData(1400, 1600, true, 24)]
    [InlineData(1400, 1600, false, -7)]
    [InlineData(1400, 400, true, 1)]
    [InlineData(1400, 2400, false, -1)]
    [InlineData(3, 3, false, -3)]
    public async Task An_unexpected_arena_result_changes_the_rating_more_than_an_expected_one(int elo, int enemyElo, bool win, int delta)
    {
        Arena arena = (await CalibratedAt(elo)).Player.Arena;
        arena.EnterLeague(arena.CurrentLeague with { KFactor = 32 });

        arena.CountBattle(win, enemyElo);

        Assert.Equal(elo + delta, arena.Elo);
    }

    [Fact]
    public async Task Calibration_battles_change_the_rating_more_and_count_even_if_they_are_lost()
    {
        Game game = await Game.StartAsync(World.Town);
        Arena arena = game.Player.Arena;
        var weights = game.Stuff.Get<RatingCalibration>().SelectMany(stage => Enumerable.Repeat(stage.KMulti, stage.MatchesAmount));

        foreach (float weight in weights)
        {
            int elo = arena.Elo;
            bool done = arena.Calibration.Done;
            arena.CountBattle(win: false, elo);
            Assert.Equal((false, elo - (int)(weight * arena.CurrentLeague.KFactor) / 2), (done, arena.Elo));
        }

        Assert.Equal((RatingType.CommonLeague, -weights.Count()), (arena.GetCurrentRatingType, arena.WinStrike));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_win_is_rewarded_even_if_the_leaderboard_cannot_be_read(bool isDiskMissing)
    {
        Game game = await CalibratedAt(Balance.SuperLeagueEloStart + 100);
        await game.AddRival(Balance.SuperLeagueEloStart + 100);
        game.Host.SearchFailure = isDiskMissing ? new IOException() : new DiskError();

        Msg.ArenaBattleEndResponse end = await game.FightInArenaAsync(win: true);

        Assert.NotEqual(0, end.VictoryTokens);
    }

    [Fact]
    public async Task A_win_that_leads_to_a_better_league_pays_the_reward_of_that_league()
    {
        RatingLeagueTable next = CommonLeagues[1];
        Game game = await CalibratedAt(next.StartElo - 1);
        await game.AddRival(next.StartElo);

        Msg.ArenaBattleEndResponse end = await game.FightInArenaAsync(win: true);

        Assert.Equal((next.Key, next.Priority), (end.Rating.HighestSeasonLeague, end.TakenLeaguePriority));
        Assert.Equal(next.BaseReward, end.VictoryTokens);
        Assert.NotNull(end.Rating.SeasonRewardToShow);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_arena_rating_that_could_not_be_published_is_published_at_logout_or_undone_after_a_crash(bool crash)
    {
        Game game = await CalibratedAt(Balance.StartElo);
        await game.FightAsync(await game.StartPvpAsync(), win: false);
        game.Account.PublishFailure = new IOException("The disk is full");
        await game.CallAsync(Calls.ArenaBattleEnd, false);
        game.Account.PublishFailure = null;

        if (!crash) await game.Connection.CloseAsync();
        await game.LoginAsync();

        Assert.Equal(crash, game.Snapshot.Arena.Rating.Elo == Balance.StartElo);
    }

    [Fact]
    public async Task A_player_who_wins_enough_arena_battles_gets_one_chest_per_day()
    {
        Game game = await Game.StartAsync(World.Town);
        for (int day = 0; day < 2; day++)
        {
            List<bool> chests = [];
            for (int wins = 0; wins <= Balance.PvPDailyWinAmount; wins++)
            {
                game.Set(ResourceEnum.ArenaInterst, 5);
                chests.Add((await game.FightInArenaAsync(win: true)).BattleEnd.WinResult.RewardItemToShow is not null);
            }

            Assert.Equal([.. new bool[Balance.PvPDailyWinAmount - 1], true, false], chests);
            game.Host.Time.Advance(TimeSpan.FromDays(1));
        }

        await game.LoginAgainAsync();
        Assert.Equal(new Msg.DailyRewardInfoResponse(0, false), game.Snapshot.Arena.DailyRewardInfo);
    }

    [Fact]
    public void Generated_squads_have_the_power_of_their_league_and_varying_names()
    {
        var random = new Random(1);
        Hero[] heroes = [.. World.Stuff.Get<TutorialStartSquad>().Take(4).Select(row => new Hero(row, 1, World.Stuff, random))];
        Queue<string> recent = [];

        foreach (RatingLeagueTable league in Enumerable.Repeat(CommonLeagues, 50).SelectMany(leagues => leagues))
        {
            string[] before = [.. recent];
            Squad squad = FakeSquadGenerator.GenerateFakeSquad(heroes, recent, () => 1, league, random, World.Stuff);

            decimal power = squad.Creatures.Sum(enemy => enemy.PowerValue);
            Assert.InRange(power, league.BotsMinPower, league.BotsMaxPower);
            Assert.All(squad.Creatures, enemy => Assert.InRange(enemy.PowerValue, 0.2m * power, 0.3m * power));
            Assert.Equal(league.MaxRarityAmount, squad.Creatures.Count(enemy => enemy.Rarity == league.MaxRarity));
            Assert.DoesNotContain(squad.Name, before);
            Assert.Distinct(squad.Creatures.Select(enemy => enemy.Name));
            Assert.Distinct(squad.Creatures.Select(enemy => enemy.AppearanceKey).Concat(heroes.Select(hero => hero.AppearanceKey)));
        }
    }

    [Fact]
    public void A_generated_opponent_never_has_the_appearance_of_a_promoted_class()
    {
        const string Longshot = "hero_longshot,longshot,Female,Common,1,1,0,0,0,0,true,1,Kestrel";
        IStuff stuff = World.Edited(("CharacterAppearance.csv", table =>
            $"{Regex.Replace(table, "(?<!,gunner,.*),true,", ",false,").TrimEnd()}\n{Longshot}"));

        // In this table, the arena may use only gunners and a promoted class. It must therefore select a gunner, although the test requests
        // a healer.
        for (int seed = 0; seed < 20; seed++)
        {
            var random = new Random(seed);
            Assert.Equal("gunner", HeroFactory.GetRandomCharacterForArena(stuff, random, 1, CharacterRoleEnum.Healer).Appearance.Class);
        }
    }

    private sealed class DiskError : DbException;
}
