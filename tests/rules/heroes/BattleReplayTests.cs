/*
 * Tests how the server checks a battle that the client plays on its own. A BotBattle is the
 * client's copy: PlayTurn advances it and returns the request, and the server repeats the turn in
 * BattleProcess and compares the health values. Most fault tests begin with StartAtGunnersTurn,
 * which makes the first actor known, and then falsify a request or change the server's battle
 * alone. After a rejection the two copies may differ, so a test fetches the battle again before it
 * plays on.
 */
using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

public class BattleReplayTests
{
    private const string Pack = "squad_litter";
    /// <summary>
    /// Error texts in the rows below contain this number, so both must change together.
    /// </summary>
    private const ulong UnknownId = 999;

    /// <summary>
    /// Attribute arguments must be constants, so the theory rows pass these keys and the test looks
    /// up the change here. Each change alters one aspect of an otherwise correct turn in place.
    /// </summary>
    private static readonly Dictionary<string, Action<Msg.BattleTurnRequest>> Faults = new()
    {
        ["another creature acts"] = turn => turn.ActiveCreatureId = UnknownId,
        ["a skill that the hero does not have"] = turn => turn.SkillKey = "skill_quake",
        ["an unknown enemy"] = turn => turn.SelectedTargetId = UnknownId,
        ["an unknown ally"] = turn => (turn.SelectedTargetId, turn.SelectedTargetIsAlly) = (UnknownId, true),
        ["a shot without a target"] = turn => turn.SelectedTargetId = 0,
        ["one more health for a hero"] = turn => Change(turn.HeroesValidate, 1),
        ["one less health for an enemy"] = turn => Change(turn.EnemiesValidate, -1),
        ["0.01 less health for an enemy"] = turn => Change(turn.EnemiesValidate, -0.01m),
        ["a shot at an ally"] = turn => (turn.SelectedTargetId, turn.SelectedTargetIsAlly) = (turn.ActiveCreatureId, true),
    };

    [Theory]
    [InlineData("squad_litter", 1)]
    [InlineData("squad_full_choir", 22)] // the monsters use wards and heals over time
    [InlineData("squad_state_funeral", 30)] // the monsters use marks, serial strikes and debuffs
    [InlineData("squad_chief_bucketjaw", 13)]
    public async Task Correct_turns_are_accepted_even_if_the_client_reconnects_often(string squad, int level)
    {
        Game game = await Game.StartAsync(World.Town);
        // The level of each row is given to all heroes before the battle starts, since the
        // fighters are created from them.
        foreach (Hero hero in game.Player.Heroes)
            game.Train(hero, level);
        await game.MeetSquadAsync(squad);
        BotBattle battle = await game.StartMapBattleAsync();

        for (int turn = 1; !battle.IsOver; turn++)
        {
            await game.ReportAsync(battle.PlayTurn());
            // Every seventh turn the client drops its copy and goes on with the one the server
            // sends. Anything missing from that data, such as an effect or the random state, would
            // make a later turn fail the health comparison.
            if (turn % 7 == 0) battle = await game.ResumeBattleAsync();
        }

        await game.CallAsync(Calls.BattleEnd, battle.IsWon);
        Assert.Equal(battle.IsWon, game.Pushed(Pushes.BattleEndResult).WinResult is not null);
    }

    [Fact]
    public async Task The_same_random_seed_leads_to_the_same_battle()
    {
        // Each call starts a separate game with the seed 5, so equal battle seeds can only come
        // from the game's seed.
        Assert.Equal(await RollAsync(), await RollAsync());

        static async Task<int> RollAsync()
        {
            Game game = await Game.StartAsync(World.Town, seed: 5);
            await game.MeetSquadAsync(Pack);
            return (await game.StartMapBattleAsync()).Processor.SerializableRandom.Seed;
        }
    }

    [Fact]
    public async Task A_client_can_request_the_running_battle_after_every_turn()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.MeetSquadAsync("squad_road_closed");
        BotBattle battle = await game.StartMapBattleAsync();
        int seed = battle.Processor.SerializableRandom.Seed;
        Assert.Equal(0, battle.Processor.SerializableRandom.Step);

        while (!battle.IsOver)
        {
            await game.ReportAsync(battle.PlayTurn());
            // While a battle is running, this call returns it in its current state instead of
            // starting a new one. The unchanged seed at the end confirms that.
            battle = await game.StartMapBattleAsync();

            // A buff that a hero gives himself lasts one turn longer. The data for the client does not contain this extension, so the
            // server must not keep it in its own battle after it has sent this data.
            Assert.DoesNotContain(
                game.Player.Battle.BattleProcess!.HeroesSquad.SelectMany(hero => hero.LastingSkillsEffects),
                effect => effect is MagicSkillEffectInstance { Wait: true });
        }

        Assert.Equal(seed, battle.Processor.SerializableRandom.Seed);
    }

    /// <summary>
    /// The last column tells when the fault is noticed. A wrong creature, skill or target id is
    /// found before the turn is played, so the gunner keeps the action points. A mismatch of health
    /// shows only after the server has played the turn, so the points are gone.
    /// </summary>
    [Theory]
    [InlineData("another creature acts", "Wrong active creature id. Client: 999. Server: 1!", false)]
    [InlineData("a skill that the hero does not have", "creatureModel gunner not contain skill with key! target key : skill_quake", false)]
    [InlineData("an unknown enemy", "No one enemy with id 999 found. All enemies: ", false)]
    [InlineData("an unknown ally", "No one ally with id 999 found. All alies: ", false)]
    [InlineData("a shot without a target", "needs a target", false)]
    [InlineData("one more health for a hero", "Battle validation mismatch. Client: Heroes {", true)]
    [InlineData("one less health for an enemy", "Battle validation mismatch", true)]
    [InlineData("0.01 less health for an enemy", "Battle validation mismatch", true)]
    [InlineData("a shot at an ally", "Battle validation mismatch", true)]
    public async Task A_battle_can_be_won_even_after_the_server_has_rejected_an_invalid_turn(
        string fault, string error, bool turnIsSpent)
    {
        // The same fault is tried on the map and in the arena, which end with different calls.
        foreach (bool inArena in (bool[])[false, true])
        {
            (Game game, BotBattle battle) = await StartAtGunnersTurn(inArena);
            decimal pointsBefore = battle.Next.ActivePoints;
            Msg.BattleTurnRequest turn = Shoot(battle, battle.Processor.EnemiesSquad[0]);
            Faults[fault](turn);

            await game.RejectedAsync(error, Calls.BattleTurn, turn);

            battle = await game.ResumeBattleAsync();
            // The points are read from the battle that the server sent, because the client's copy
            // has already spent them in Shoot.
            Assert.Equal(turnIsSpent, Gunner(battle).ActivePoints < pointsBefore);
            await game.CallAsync(
                inArena ? nameof(Calls.ArenaBattleEnd) : nameof(Calls.BattleEnd), await game.FightAsync(battle, win: true));
        }
    }

    [Fact]
    public async Task A_repeated_or_omitted_turn_is_rejected()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        // Both turns are prepared in advance: Shoot advances the client's copy, so the second
        // request belongs to the next fighter. Sent first, it names a fighter whose turn has not
        // come; the shot sent twice names one whose turn is over.
        Msg.BattleTurnRequest shot = Shoot(battle, battle.Processor.EnemiesSquad[0]);
        Msg.BattleTurnRequest second = battle.PlayTurn();

        await game.RejectedAsync("Wrong active creature id", Calls.BattleTurn, second);
        await game.ReportAsync(shot);
        await game.RejectedAsync("Wrong active creature id", Calls.BattleTurn, shot);

        // The turn rejected earlier is valid now, so a rejection has not damaged the battle. The
        // two rejections account for the two events below.
        await game.ReportAsync(second);
        Assert.All(game.Host.Log.Errors, error => Assert.Contains("Battle error data: ", error));
        Assert.Equal(2, game.Host.Analytics.Count(sent => sent.EventName == "BattleError"));
    }

    [Fact]
    public async Task If_a_turn_is_rejected_the_fighter_takes_no_damage_over_time()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        // Five damage would be due at the start of the gunner's step. Only the server's battle
        // gets the effect, so the health read next from the client's copy is still the full
        // reference value.
        AddEffect(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Dmg_Timed, -5);
        decimal health = battle.Next.Health;

        for (int attempt = 0; attempt < 3; attempt++)
        {
            var turn = new Msg.BattleTurnRequest { ActiveCreatureId = UnknownId };
            await game.RejectedAsync("Wrong active creature id", Calls.BattleTurn, turn);
        }

        // The battle is fetched again, because only the server's state can show whether three
        // failed attempts triggered the damage.
        Assert.Equal(health, (await game.StartMapBattleAsync()).Next.Health);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_hero_who_dies_at_the_start_of_a_turn_does_not_act(bool clientReportsShot)
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        decimal points = battle.Next.ActivePoints;
        BotFighter enemy = battle.Processor.EnemiesSquad[0];
        AddEffect(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Dmg_Timed, -100_000);
        Msg.BattleTurnRequest turn = Shoot(battle, enemy);
        // Shoot calculated these values in a copy that does not know about the deadly effect, so
        // they are removed from the request.
        turn.HeroesValidate.Clear();
        turn.EnemiesValidate.Clear();

        // In the first case the client is unaware of the effect and reports a shot; in the second
        // it fetches the battle first and reports the death correctly. Both must lead to the same
        // state: health 0, points unspent, enemy unhurt.
        if (clientReportsShot) await game.RejectedAsync("Battle validation mismatch", Calls.BattleTurn, turn);
        else await game.ReportAsync((await game.StartMapBattleAsync()).PlayTurn());

        battle = await game.StartMapBattleAsync();
        Assert.Equal((0, points), (Gunner(battle).Health, Gunner(battle).ActivePoints));
        Assert.Equal(enemy.MaxHealth, battle.Processor.EnemiesSquad[0].Health);
        await game.RejectedAsync("Wrong active creature id", Calls.BattleTurn, turn);
    }

    [Fact]
    public async Task A_hero_who_attacks_another_enemy_despite_a_taunt_loses_the_turn()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        // The second enemy taunts, and the client's copy is fetched again to include it. The shot
        // at the first enemy is then a deliberate breach of the taunt, not the result of old data.
        AddEffect(game, game.Player.Battle.BattleProcess!.EnemiesSquad[1], EffectTypeEnum.Taunt, 0);
        battle = await game.StartMapBattleAsync();

        await game.RejectedAsync("Battle validation mismatch", Calls.BattleTurn, Shoot(battle, battle.Processor.EnemiesSquad[0]));

        battle = await game.StartMapBattleAsync();
        Assert.All(battle.Processor.EnemiesSquad, enemy => Assert.Equal(enemy.MaxHealth, enemy.Health));
        // Both fighters come from the same copy, so comparing references is enough to show that
        // the turn has passed on.
        Assert.NotSame(Gunner(battle), battle.Next);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_enemy_still_acts_if_the_client_falsely_reports_a_skipped_turn(bool inArena)
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn(inArena);
        // A turn without a skill and target is a skip. The heroes only skip until an enemy is
        // next, so the points counted below were not spent by them.
        while (battle.IsHeroNext)
            await game.ReportAsync(battle.PlayTurn(skill: null, targetId: 0));

        await game.RejectedAsync("Battle validation mismatch", Calls.BattleTurn, battle.PlayTurn(skill: null, targetId: 0));

        Assert.True((await game.ResumeBattleAsync()).Processor.EnrageContainer.SpendedAp > 0, "The enemy did not use a skill");
    }

    [Fact]
    public async Task If_a_client_reports_an_invalid_target_for_an_enemy_the_server_plays_the_turn_itself()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        while (battle.IsHeroNext)
            await game.ReportAsync(battle.PlayTurn(skill: null, targetId: 0));
        AddEffect(game, game.Player.Battle.BattleProcess!.GetNextCreature(), EffectTypeEnum.Confusion, 0, turns: 1);
        ulong enemy = battle.Next.CreatureModel.Id;
        ulong ally = battle.Processor.EnemiesSquad.First(other => other != battle.Next).CreatureModel.Id;
        // The request is written by hand, because PlayTurn would advance the client's copy. It
        // makes the enemy bite a member of its own squad.
        var turn = new Msg.BattleTurnRequest { ActiveCreatureId = enemy, SkillKey = "skill_bite", SelectedTargetId = ally };

        await game.RejectedAsync("Battle validation mismatch", Calls.BattleTurn, turn);

        battle = await game.ResumeBattleAsync();
        // Full health in the whole squad shows that the reported bite was not carried out, and the
        // spent points show that the enemy acted nevertheless.
        Assert.All(battle.Processor.EnemiesSquad, fighter => Assert.Equal(fighter.MaxHealth, fighter.Health));
        Assert.True(battle.Processor.EnrageContainer.SpendedAp > 0, "The enemy did not use a skill");
    }

    [Fact]
    public async Task A_battle_ends_only_with_the_result_that_the_server_calculated()
    {
        (Game game, BotBattle battle) = await StartAtGunnersTurn();
        await game.RejectedAsync("The battle must not be over!", Calls.BattleEnd, true);
        await game.RejectedAsync("Battle isn't in arena state", Calls.ArenaBattleEnd, true);
        // The fight is played until the heroes have lost. From here on the server accepts no turn,
        // only the result false, and that only once, because the battle then leaves the map state.
        await game.FightAsync(battle, win: false);

        await game.RejectedAsync("Battle must be ended!", Calls.BattleTurn, new Msg.BattleTurnRequest { SkipStep = true });
        await game.RejectedAsync("Wrong battle result", Calls.BattleEnd, true);
        await game.CallAsync(Calls.BattleEnd, false);
        await game.RejectedAsync("Battle isn't in map state", Calls.BattleEnd, false);
    }

    [Fact]
    public async Task A_battle_is_lost_if_all_fighters_on_both_sides_die()
    {
        (Game game, _) = await StartAtGunnersTurn();
        var replica = game.Player.Battle.BattleProcess!;
        // Health is removed directly in the server's battle, since no regular turn would reliably
        // kill both squads at once. With nobody left the result counts as a defeat, and all four
        // heroes are reported dead.
        foreach (var fighter in replica.HeroesSquad.Concat(replica.EnemiesSquad))
            fighter.ChangeHealth(-fighter.Health, EffectTypeEnum.Dmg_Instant, StatType.None, heroImmortal: false, 0);

        await game.RejectedAsync("Wrong battle result", Calls.BattleEnd, true);
        await game.CallAsync(Calls.BattleEnd, false);

        Assert.Equal(4, game.Pushed(Pushes.BattleEndResult).DeadHeroes.Count);
    }

    [Fact]
    public async Task Automatic_control_of_a_hero_is_still_enabled_after_a_login()
    {
        (Game game, _) = await StartAtGunnersTurn();

        await game.CallAsync(Calls.ChangeAutoControlHero, new Msg.ChangeAutoControlRequest(2, true));
        await game.LoginAgainAsync();

        // Single also fails if a second hero has the flag, so the setting must have stayed with
        // hero 2 alone.
        Assert.Equal(2UL, Assert.Single(game.Snapshot.BattleInitData.HeroesData, hero => hero.IsAutoControll).Id);
    }

    /// <summary>Starts a battle in which the gunner, hero 1, has the first turn. No enemy has the same ID.</summary>
    private static async Task<(Game, BotBattle)> StartAtGunnersTurn(bool inArena = false)
    {
        Game game = await Game.StartAsync(World.Town);
        // This has to happen before the squad is met, so that the monsters get ids above those of
        // the heroes.
        game.Player.IdGenerator.LastMonsterId = 100;
        if (!inArena) await game.MeetSquadAsync(Pack);

        BotBattle battle = await (inArena ? game.StartPvpAsync() : game.StartMapBattleAsync());
        // The fighter with the most points acts next. If that one has 12 and the gunner 9, the
        // gunner gets 12 - 9 + 1 = 4 and leads with 13; if the gunner already leads, the result is
        // 1.
        decimal start = battle.Next.ActivePoints - Gunner(battle).ActivePoints + 1;
        Gunner(battle).HandleExtraChangePoints(start);
        // The server's copy needs the same change. Otherwise it would expect another fighter and
        // reject the first turn.
        game.Player.Battle.BattleProcess!.HeroesSquad.Single(hero => hero.CreatureModel.Id == 1).HandleExtraChangePoints(start);
        return (game, battle);
    }

    private static BotFighter Gunner(BotBattle battle) => battle.Processor.HeroesSquad.Single(hero => hero.CreatureModel.Id == 1);

    /// <summary>
    /// Calling this also plays the shot in the client's copy, so battle.Next is another fighter
    /// afterwards and values needed from before must be read first.
    /// </summary>
    private static Msg.BattleTurnRequest Shoot(BotBattle battle, BotFighter target) =>
        battle.PlayTurn(battle.Next.GetSkill("skill_aimed_shot"), target.CreatureModel.Id);

    /// <summary>
    /// Only the first entry is changed, which is enough for a mismatch. The dictionary must not be
    /// empty, or First throws.
    /// </summary>
    private static void Change(IDictionary<ulong, Msg.DecimalValue> health, decimal by) =>
        health[health.Keys.First()] = (decimal)health.Values.First() + by;

    /// <summary>
    /// Fighters from BattleProcess get the effect on the server only; the client learns of it when
    /// it fetches the battle again. The effect is released at the start of a step, and five turns
    /// by default keep it active throughout a short test.
    /// </summary>
    private static void AddEffect(Game game, FightCreatureModel fighter, EffectTypeEnum type, decimal value, int turns = 5) =>
        fighter.AddLastingSkillEffect(SkillEffectInstanceFactory.GenerateSkillEffectInstance(
            value, "test", type, StatType.PhysicalDamage, iterationCount: 0, turns, EffectReleaseTime.StepStart,
            heroImmortal: false, game.Player.Battle.BattleProcess!.EnrageContainer, ""));
}
