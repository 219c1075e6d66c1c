using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

public class BattleReplayTests
{
    private const string Pack = "squad_litter";
    private const ulong Nobody = 999;

    private static readonly Dictionary<string, Action<Msg.BattleTurnRequest>> Lies = new()
    {
        ["another creature acts"] = turn => turn.ActiveCreatureId = Nobody,
        ["a skill that he lacks"] = turn => turn.SkillKey = "skill_quake",
        ["an enemy who is not there"] = turn => turn.SelectedTargetId = Nobody,
        ["an ally who is not there"] = turn => (turn.SelectedTargetId, turn.SelectedTargetIsAlly) = (Nobody, true),
        ["a shot at nobody"] = turn => turn.SelectedTargetId = 0,
        ["one more health for a hero"] = turn => Change(turn.HeroesValidate, 1),
        ["one less health for an enemy"] = turn => Change(turn.EnemiesValidate, -1),
        ["a hundredth less"] = turn => Change(turn.EnemiesValidate, -0.01m),
        ["a shot at a friend"] = turn => (turn.SelectedTargetId, turn.SelectedTargetIsAlly) = (turn.ActiveCreatureId, true),
    };

    [Theory]
    [InlineData("squad_litter", 1)]
    [InlineData("squad_full_choir", 22)] // wards, confusion, heals over time
    [InlineData("squad_state_funeral", 30)] // marks, taunts, debuffs
    [InlineData("squad_chief_bucketjaw", 13)]
    public async Task An_honest_client_is_never_refused_however_often_it_reconnects(string squad, int level)
    {
        Game game = await Game.StartAsync(World.Town);
        foreach (Hero hero in game.Player.Heroes)
            game.Train(hero, level);
        await game.FaceAsync(squad);
        BotBattle battle = await game.StartMapBattleAsync();

        for (int turn = 1; !battle.IsOver; turn++)
        {
            await game.ReportAsync(battle.PlayTurn());
            if (turn % 7 == 0) battle = await game.ResumeBattleAsync();
        }

        await game.CallAsync(Calls.BattleEnd, battle.IsWon);
        Assert.Equal(battle.IsWon, game.Pushed(Pushes.BattleEndResult).WinResult is not null);
    }

    [Fact]
    public async Task The_same_seed_rolls_the_same_battle()
    {
        Assert.Equal(await RollAsync(), await RollAsync());

        static async Task<int> RollAsync()
        {
            Game game = await Game.StartAsync(World.Town, seed: 5);
            await game.FaceAsync(Pack);
            return (await game.StartMapBattleAsync()).Processor.SerializableRandom.Seed;
        }
    }

    [Fact]
    public async Task A_client_that_asks_for_the_running_battle_after_every_turn_stays_in_step()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.FaceAsync("squad_road_closed");
        BotBattle battle = await game.StartMapBattleAsync();
        int seed = battle.Processor.SerializableRandom.Seed;
        Assert.Equal(0, battle.Processor.SerializableRandom.Step);

        while (!battle.IsOver)
        {
            await game.ReportAsync(battle.PlayTurn());
            battle = await game.StartMapBattleAsync();

            // A buff on oneself waits a turn, which start data does not say: the replica must have forgotten it too.
            Assert.DoesNotContain(
                game.Player.Battle.BattleProcess!.HeroesSquad.SelectMany(hero => hero.LastingSkillsEffects),
                effect => effect is MagicSkillEffectInstance { Wait: true });
        }

        Assert.Equal(seed, battle.Processor.SerializableRandom.Seed);
    }

    [Theory]
    [InlineData("another creature acts", "Wrong active creature id. Client: 999. Server: 1!", false)]
    [InlineData("a skill that he lacks", "creatureModel gunner not contain skill with key! target key : skill_quake", false)]
    [InlineData("an enemy who is not there", "No one enemy with id 999 found. All enemies: ", false)]
    [InlineData("an ally who is not there", "No one ally with id 999 found. All alies: ", false)]
    [InlineData("a shot at nobody", "needs a target", false)]
    [InlineData("one more health for a hero", "Battle validation mismatch. Client: Heroes {", true)]
    [InlineData("one less health for an enemy", "Battle validation mismatch", true)]
    [InlineData("a hundredth less", "Battle validation mismatch", true)]
    [InlineData("a shot at a friend", "Battle validation mismatch", true)]
    public async Task A_lie_is_refused_and_the_battle_can_still_be_won(string lie, string error, bool turnIsSpent)
    {
        foreach (bool inArena in (bool[])[false, true])
        {
            (Game game, BotBattle battle) = await StartAtGunnersTurn(inArena);
            decimal pointsBefore = battle.Next.ActivePoints;
            Msg.BattleTurnRequest turn = Shoot(battle, battle.Processor.EnemiesSquad[0]);
            Lies[lie](turn);

            await game.RefusedAsync(error, Calls.BattleTurn, turn);

            battle = await game.ResumeBattleAsync();
            Assert.Equal(turnIsSpent, Gunner(battle).ActivePoints < pointsBefore);
            await game.CallAsync(
                inArena ? nameof(Calls.ArenaBattleEnd) : nameof(Calls.BattleEnd), await game.FightAsync(battle, win: true));
        }
    }

    [Fact]
    public async Task A_turn_that_is_repeated_or_left_out_is_refused()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        Msg.BattleTurnRequest shot = Shoot(battle, battle.Processor.EnemiesSquad[0]);
        Msg.BattleTurnRequest second = battle.PlayTurn();

        await game.RefusedAsync("Wrong active creature id", Calls.BattleTurn, second);
        await game.ReportAsync(shot);
        await game.RefusedAsync("Wrong active creature id", Calls.BattleTurn, shot);

        await game.ReportAsync(second);
        Assert.All(game.Host.Log.Errors, error => Assert.Contains("Battle error data: ", error));
        Assert.Equal(2, game.Host.Analytics.Count(sent => sent.EventName == "BattleError"));
    }

    [Fact]
    public async Task A_refused_turn_does_not_let_a_poison_work()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        Afflict(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Dmg_Timed, -5);
        decimal health = battle.Next.Health;

        for (int attempt = 0; attempt < 3; attempt++)
            await game.RefusedAsync("Wrong active creature id", Calls.BattleTurn, new Msg.BattleTurnRequest { ActiveCreatureId = Nobody });

        Assert.Equal(health, (await game.StartMapBattleAsync()).Next.Health);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_hero_who_dies_as_his_turn_begins_does_nothing_more(bool clientLetsHimShoot)
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        decimal points = battle.Next.ActivePoints;
        BotFighter enemy = battle.Processor.EnemiesSquad[0];
        Afflict(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Dmg_Timed, -100_000);
        Msg.BattleTurnRequest turn = Shoot(battle, enemy);
        turn.HeroesValidate.Clear();
        turn.EnemiesValidate.Clear();

        if (clientLetsHimShoot) await game.RefusedAsync("Battle validation mismatch", Calls.BattleTurn, turn);
        else await game.ReportAsync((await game.StartMapBattleAsync()).PlayTurn());

        battle = await game.StartMapBattleAsync();
        Assert.Equal((0, points), (Gunner(battle).Health, Gunner(battle).ActivePoints));
        Assert.Equal(enemy.MaxHealth, battle.Processor.EnemiesSquad[0].Health);
        await game.RefusedAsync("Wrong active creature id", Calls.BattleTurn, turn);
    }

    [Fact]
    public async Task A_hero_who_ignores_a_taunt_loses_his_turn()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        Afflict(game, game.Player.Battle.BattleProcess!.EnemiesSquad[1], EffectTypeEnum.Taunt, 0);
        battle = await game.StartMapBattleAsync();

        await game.RefusedAsync("Battle validation mismatch", Calls.BattleTurn, Shoot(battle, battle.Processor.EnemiesSquad[0]));

        battle = await game.StartMapBattleAsync();
        Assert.All(battle.Processor.EnemiesSquad, enemy => Assert.Equal(enemy.MaxHealth, enemy.Health));
        Assert.NotSame(Gunner(battle), battle.Next);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_enemy_who_is_said_to_skip_fights_all_the_same(bool inArena)
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn(inArena);
        while (battle.IsHeroNext)
            await game.ReportAsync(battle.PlayTurn(skill: null, targetId: 0));

        await game.RefusedAsync("Battle validation mismatch", Calls.BattleTurn, battle.PlayTurn(skill: null, targetId: 0));

        Assert.True((await game.ResumeBattleAsync()).Processor.EnrageContainer.SpendedAp > 0, "He has used a skill");
    }

    [Fact]
    public async Task An_enemy_who_is_said_to_aim_by_a_confusion_that_has_worn_off_is_played_by_the_server()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        while (battle.IsHeroNext)
            await game.ReportAsync(battle.PlayTurn(skill: null, targetId: 0));
        Afflict(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Confusion, 0, turns: 1);
        ulong enemy = battle.Next.CreatureModel.Id;
        ulong friend = battle.Processor.EnemiesSquad.First(other => other != battle.Next).CreatureModel.Id;
        var turn = new Msg.BattleTurnRequest { ActiveCreatureId = enemy, SkillKey = "skill_bite", SelectedTargetId = friend };

        await game.RefusedAsync("Battle validation mismatch", Calls.BattleTurn, turn);

        battle = await game.ResumeBattleAsync();
        Assert.All(battle.Processor.EnemiesSquad, fighter => Assert.Equal(fighter.MaxHealth, fighter.Health));
        Assert.True(battle.Processor.EnrageContainer.SpendedAp > 0, "He has used a skill, and not just skipped");
    }

    [Fact]
    public async Task A_battle_ends_only_when_and_how_the_replica_says()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        await game.RefusedAsync("The battle must not be over!", Calls.BattleEnd, true);
        await game.RefusedAsync("Battle isn't in arena state", Calls.ArenaBattleEnd, true);
        await game.FightAsync(battle, win: false);

        await game.RefusedAsync("Battle must be ended!", Calls.BattleTurn, new Msg.BattleTurnRequest { SkipStep = true });
        await game.RefusedAsync("Wrong battle result", Calls.BattleEnd, true);
        await game.CallAsync(Calls.BattleEnd, false);
        await game.RefusedAsync("Battle isn't in map state", Calls.BattleEnd, false);
    }

    [Fact]
    public async Task Heroes_who_fall_together_with_their_last_enemy_have_lost()
    {
        (Game game, _) = await StartAtGunnersTurn();
        var replica = game.Player.Battle.BattleProcess!;
        foreach (var fighter in replica.HeroesSquad.Concat(replica.EnemiesSquad))
            fighter.ChangeHealth(-fighter.Health, EffectTypeEnum.Dmg_Instant, StatType.None, heroImmortal: false, 0);

        await game.RefusedAsync("Wrong battle result", Calls.BattleEnd, true);
        await game.CallAsync(Calls.BattleEnd, false);

        Assert.Equal(4, game.Pushed(Pushes.BattleEndResult).DeadHeroes.Count);
    }

    [Fact]
    public async Task Automatic_control_outlasts_the_login()
    {
        (Game game, _) = await StartAtGunnersTurn();

        await game.CallAsync(Calls.ChangeAutoControlHero, new Msg.ChangeAutoControlRequest(2, true));
        await game.LoginAgainAsync();

        Assert.Equal(2UL, Assert.Single(game.Snapshot.BattleInitData.HeroesData, hero => hero.IsAutoControll).Id);
    }

    /// <summary>A battle that begins with the turn of the gunner, hero 1. No enemy has his id.</summary>
    private static async Task<(Game, BotBattle)> StartAtGunnersTurn(bool inArena = false)
    {
        Game game = await Game.StartAsync(World.Town);
        game.Player.IdGenerator.LastMonsterId = 100;
        if (!inArena) await game.FaceAsync(Pack);

        BotBattle battle = await (inArena ? game.StartPvpAsync() : game.StartMapBattleAsync());
        decimal start = battle.Next.ActivePoints - Gunner(battle).ActivePoints + 1;
        Gunner(battle).HandleExtraChangePoints(start);
        game.Player.Battle.BattleProcess!.HeroesSquad.Single(hero => hero.CreatureModel.Id == 1).HandleExtraChangePoints(start);
        return (game, battle);
    }

    private static BotFighter Gunner(BotBattle battle) => battle.Processor.HeroesSquad.Single(hero => hero.CreatureModel.Id == 1);

    private static Msg.BattleTurnRequest Shoot(BotBattle battle, BotFighter target) =>
        battle.PlayTurn(battle.Next.GetSkill("skill_aimed_shot"), target.CreatureModel.Id);

    private static void Change(IDictionary<ulong, Msg.DecimalValue> health, decimal by) =>
        health[health.Keys.First()] = (decimal)health.Values.First() + by;

    private static void Afflict(Game game, FightCreatureModel fighter, EffectTypeEnum type, decimal value, int turns = 5) =>
        fighter.AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
            value, "test", type, StatType.PhysicalDamage, iterationCount: 0, turns, EffectReleaseTime.StepStart,
            heroImmortal: false, game.Player.Battle.BattleProcess!.EnrageContainer, ""));
}
