using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Engine.Platform;
using Replica = Brassfold.Cinderlot.Model.Shared.Battle.BattleProcessor<Brassfold.Cinderlot.Lib.Model.BattleModel.FightCreatureModel>;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class BattleTests : IDisposable
{
    private const string Squad = "squad_ridgebacks_all";

    private readonly TestClient game = TestClient.Play(seed => seed.Veteran().Squad(level: 3));
    private readonly TestBattle field;

    public BattleTests() => field = new TestBattle(game);

    private Replica OnServer => game.OnServer.Battle.BattleProcess!;
    private ISkillsPanelViewModel Panel => game.Get<ISkillsPanelViewModel>();

    private ISkillViewModel AimedAttack => Panel.SkillsViewModels.Value.First(
        button => button.Skill is { TargetAmount: TargetAmountEnum.One, SkillTarget: SkillTargetEnum.Enemy });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_battle_can_be_won_manually_and_its_reward_goes_into_the_trunk()
    {
        field.Attack(Squad).PlayUntil(() => field.IsDecided, () =>
        {
            AimedAttack.OnClickSkill();
            field.Monsters.First(monster => monster.MarkAsTarget.Value).ClickOnCharacter();
        });

        IVictoryViewModel victory = game.Get<IVictoryViewModel>();
        Assert.True(victory.IsActive.Value);
        Assert.Equal(4, victory.Heroes.Count + victory.Fallen.Count);
        Assert.Equal(victory.TextReward.Value![CurrencyEnum.Soft], game.Get<IMapModelInternal>().CarOnMap!.Trunk.Soft.Value);
        field.Leave();
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_attack_plays_its_sound_and_shows_its_visual_effect_on_the_side_of_its_targets(bool confused)
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle =>
        {
            battle.EnemiesSquad[0].AddPoints(1000);
            if (confused) field.AddEffect(battle.EnemiesSquad[0], EffectTypeEnum.Confusion);
        });
        List<string> sides = [];
        field.Model.HeroesSkillSceneVFX.Bind(() => sides.Add("heroes"));
        field.Model.MonstersSkillSceneVFX.Bind(() => sides.Add("monsters"));

        field.PlayUntil<ApplySkillToTargets>();

        Assert.Equal(SkillTargetEnum.Enemy, field.Model.SelectedSkill.Value!.SkillTarget);
        Assert.Equal([confused ? "monsters" : "heroes"], sides);
        Assert.Contains($"play_combat_character_{field.Monsters[0].AppearanceKey}_attack_1", ((SilentAudio)game.Get<IAudio>()).Events);
    }

    [Fact]
    public void Only_a_taunting_enemy_can_be_selected_as_the_target()
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle => field.AddEffect(battle.EnemiesSquad[2], EffectTypeEnum.Taunt));
        field.PlayUntil<UserSelectSkillState>();

        AimedAttack.OnClickSkill();

        Assert.Equal([false, false, true, false], field.Monsters.Select(monster => monster.MarkAsTarget.Value));
        Assert.True(game.Get<IStepQueueViewModel>().PointerVisibility.Value);
    }

    [Fact]
    public void Client_and_server_calculate_the_same_battle_if_creatures_are_confused_or_die_at_the_start_of_their_turn()
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle =>
        {
            foreach (var squad in new[] { battle.HeroesSquad, battle.EnemiesSquad })
            {
                field.AddEffect(squad[0], EffectTypeEnum.Dmg_Timed, amount: 1_000_000);
                field.AddEffect(squad[1], EffectTypeEnum.Confusion);
                field.AddEffect(squad[2], EffectTypeEnum.Ward);
            }
        });
        Assert.False(field.Heroes[1].IsAutoControllInteractable.Value);
        IHeroViewModel wounded = field.Heroes[0];
        int logins = game.Host.Logins;

        field.Fight();

        Assert.False(wounded.Alive.Value);
        Assert.Equal(logins, game.Host.Logins);
    }

    [Fact]
    public void If_a_slowdown_causes_a_tie_in_the_turn_order_client_and_server_agree_about_who_acts_first()
    {
        game.LogIn(seed =>
        {
            foreach (var hero in seed.Player.Heroes.ToArray()) seed.Player.Heroes.Remove(hero);
            seed.FillTavern(4);
        });
        field.Attack(Squad);

        // After the slowdown, both enemies have the same number of action points. The slowed enemy acts first only because AddPoints has
        // set its APBoostToggle. Without this, the enemy with the lower ID would act first.
        var (slowed, rival) = (OnServer.EnemiesSquad.MaxBy(IdOf)!, OnServer.EnemiesSquad.MinBy(IdOf)!);
        field.ChangeOnServer(battle =>
        {
            rival.SpendPoints(rival.ActivePoints - 200_000);
            slowed.AddPoints(200_050 - slowed.ActivePoints);
            slowed.DodgeReduce = 1_000_000;
            battle.HeroesSquad[0].AddPoints(200_051 - battle.HeroesSquad[0].ActivePoints);
        });
        field.PlayUntil<UserSelectSkillState>();
        Panel.SkillsViewModels.Value.Single(button => button.Skill.Key == "skill_pin_down").OnClickSkill();
        field.Monsters.Single(monster => monster.CreatureModel.Id == IdOf(slowed)).ClickOnCharacter();
        field.PlayUntil<UpdateQueueViewState>();

        Assert.Equal(2, field.Model.BattleProcess!.EnemiesSquad.Count(enemy => enemy.ActivePoints == 200_000));
        field.PlayUntil<UseSkillState>();
        Assert.Equal(IdOf(slowed), field.Model.CurrentActiveCreature.Value!.CreatureModel.Id);
        int logins = game.Host.Logins;
        field.Fight();
        Assert.Equal(logins, game.Host.Logins);

        static ulong IdOf(FightCreature<Lib.Model.Creature> creature) => creature.CreatureModel.Id;
    }

    [Fact]
    public void If_the_last_hero_and_the_last_enemy_die_together_the_battle_is_lost()
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle =>
        {
            foreach (var creature in battle.HeroesSquad.Skip(1).Concat(battle.EnemiesSquad.Skip(1))) Damage(creature, creature.Health);
            Damage(battle.EnemiesSquad[0], battle.EnemiesSquad[0].Health - 0.01m);
            battle.EnemiesSquad[0].DodgeReduce = 1_000_000;
            battle.HeroesSquad[0].AddPoints(1000);
            field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Dmg_Timed, amount: 1_000_000, EffectReleaseTime.StepEnd);
        });
        IMonsterViewModel lastEnemy = field.Monsters[0];

        field.PlayUntil(() => field.IsDecided, () =>
        {
            AimedAttack.OnClickSkill();
            lastEnemy.ClickOnCharacter();
        });

        Assert.False(lastEnemy.Alive.Value);
        Assert.IsType<DefeatState>(game.Window);
        field.Leave();
        Assert.Equal(4, game.Get<IHospitalModel>().Heroes.Count);
        game.AssertSameAfterLogin();
        Assert.IsType<DowntownState>(game.Place);
    }

    [Fact]
    public void After_a_reconnect_during_a_turn_the_battle_continues_with_the_state_on_the_server()
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle =>
        {
            foreach (var creature in battle.HeroesSquad.Concat(battle.EnemiesSquad))
                field.AddEffect(creature, EffectTypeEnum.Dmg_Timed, amount: 1);
        });

        Type[] expectedStates =
        [
            typeof(UserSelectSkillState), typeof(CharInfoInBattleState), typeof(UseSkillState),
            typeof(ApplySkillToTargets), typeof(UpdateQueueViewState),
        ];
        foreach (Type state in expectedStates)
        {
            field.PlayUntil<UserSelectSkillState>();
            AimedAttack.OnClickSkill();
            if (state == typeof(CharInfoInBattleState)) field.Heroes.First(hero => hero.Alive.Value).ClickOnCharacter();
            else if (state != typeof(UserSelectSkillState)) field.Monsters.First(monster => monster.MarkAsTarget.Value).ClickOnCharacter();
            field.PlayUntil(() => state.IsInstanceOfType(game.Window));

            game.Connection.Requests.Hold();
            game.CutAndReconnect();

            Assert.IsType<UpdateQueueViewState>(game.Window);
            Assert.Null(field.Model.SelectedSkill.Value);
            Assert.Equal(OnServer.HeroesSquad.Select(hero => hero.Health), field.Heroes.Select(hero => hero.CurrentHealth.Value));
        }

        int logins = game.Host.Logins;
        field.Fight();
        Assert.Equal(logins, game.Host.Logins);
    }

    [Theory]
    [InlineData(true, typeof(MapState))]
    [InlineData(false, typeof(DowntownState))]
    public void If_the_connection_is_lost_at_the_end_of_a_battle_the_player_continues_on_the_map_or_in_the_town(bool win, Type place)
    {
        field.Attack(Squad);
        if (win) field.Auto();
        game.Connection.Responses.Hold();
        field.PlayUntil(() => game.Window is BattleFinalizationState, Panel.ClickOnSkipStepView);
        game.RunUntil(() => !game.OnServer.Battle.IsRunning);

        game.CutAndReconnect();

        game.RunUntil(() => place.IsInstanceOfType(game.Place));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_can_close_the_result_window_of_a_battle_after_a_reconnect(bool win)
    {
        field.Attack(Squad);
        if (win) field.Fight();
        else field.Surrender();

        game.CutAndReconnect();

        Assert.IsType(win ? typeof(VictoryState) : typeof(DefeatState), game.Window);
        field.Leave();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_server_has_ended_a_battle_the_player_returns_to_the_map_after_a_reconnect()
    {
        field.Attack(Squad).PlayUntil<UserSelectSkillState>();
        game.Settle();
        game.OnServer.Battle.Finish();
        game.OnServer.Map.MapInfo!.Monsters.Clear();

        game.CutAndReconnect();

        game.RunUntil<OnMapState>();
        Assert.Null(field.Model.BattleProcess);
    }

    [Fact]
    public void A_skill_that_was_selected_before_auto_battle_started_is_not_used_if_the_tactic_skips_the_turn()
    {
        field.Attack(Squad).PlayUntil<UserSelectSkillState>();
        var hero = (FightHeroCreatureModel)Panel.CurrentActiveFightHero.Value!;
        decimal[] health = [.. field.Monsters.Select(monster => monster.CurrentHealth.Value)];
        decimal points = hero.ActivePoints;
        hero.InitAI([]);
        AimedAttack.OnClickSkill();

        field.Heroes.Single(shown => shown.Id == hero.Id).SetAutoBattle(true);
        game.Settle();

        Assert.IsType<UpdateQueueViewState>(game.Window);
        Assert.DoesNotContain(field.Monsters, monster => monster.MarkAsTarget.Value);
        Assert.Equal(health, OnServer.EnemiesSquad.Select(enemy => enemy.Health));
        Assert.InRange(
            OnServer.HeroesSquad.Single(known => known.CreatureModel.Id == hero.Id).ActivePoints, decimal.MinValue, points - 0.01m);
    }

    [Fact]
    public void Holding_a_skill_shows_its_description_and_does_not_use_it()
    {
        field.Attack(Squad).PlayUntil<UserSelectSkillState>();
        ISkillViewModel button = Panel.SkillsViewModels.Value[1];

        button.OnHold();
        game.Host.Clock.Advance(TimeSpan.FromSeconds(button.HoldTimeRequired));
        button.OnHold();
        button.OnHoldEnd();
        button.OnClickSkill();

        ICharInfoViewModel window = game.Get<ICharInfoViewModel>();
        Assert.True(window.IsActive.Value && window.SkillInfoIsActive.Value);
        Assert.Equal(1, window.CurrentSkillIndex.Value);
        Assert.Null(field.Model.SelectedSkill.Value);
        window.HideCharInfoWindow();
        Assert.IsType<UserSelectSkillState>(game.Window);
    }

    [Fact]
    public void If_the_turn_order_changes_while_an_info_window_is_open_the_battle_continues_when_the_window_closes()
    {
        field.Attack(Squad).Monsters[0].ClickOnCharacter();
        game.Get<IBattleViewModel>().QueueUpdateIsOver();
        Assert.Null(field.Model.CurrentActiveCreature.Value);

        game.Get<ICharInfoViewModel>().HideCharInfoWindow();

        Assert.NotNull(field.Model.CurrentActiveCreature.Value);
    }

    [Fact]
    public void The_rage_of_the_enemies_in_one_battle_is_not_shown_in_the_next_battle()
    {
        field.Attack(Squad);
        field.ChangeOnServer(battle => battle.EnrageContainer.AddSpendedPoints(5000));
        Assert.NotNull(field.Model.CurrentEnrage.Value);

        field.Fight();
        field.Leave();

        // The next battle scene can open before the server has sent its data. The value of the last battle must not remain.
        Assert.Null(field.Model.CurrentEnrage.Value);
    }

    [Fact]
    public void If_the_server_cannot_start_a_battle_the_player_sees_the_window_about_a_lost_connection()
    {
        field.PlaceEnemies(Squad);
        game.Settle();
        game.OnServer.Map.OnMap = false;
        game.Host.ExpectError("The server has no battle to start");

        game.Get<IMapModel>().StartFight();

        game.RunUntil<IConnectionLostState>();
    }

    [Fact]
    public void A_battle_on_the_map_continues_after_the_game_was_reloaded()
    {
        field.PlaceEnemies(Squad);
        game.Await(game.Session.InitializeBattleOnMapData());

        field.CutAndReload();

        Assert.True(field.Fight());
    }

    private static void Damage(FightCreature<Lib.Model.Creature> creature, decimal amount) =>
        creature.ChangeHealth(-amount, EffectTypeEnum.Dmg_Timed, StatType.PhysicalResistance, heroImmortal: false, 0);
}
