using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.View.Battle.StepQueue;
using Cinderlot.Engine.Platform;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class TurnTests() : BattleScreen(level: 25)
{
    private const double Frame = 1 / 60.0;

    [Fact]
    public void If_an_enemy_taunts_the_heroes_only_this_enemy_is_marked_as_a_target()
    {
        Field.Attack("squad_chief_bucketjaw");
        Field.ChangeOnServer(battle =>
        {
            Field.AddEffect(battle.EnemiesSquad[1], EffectTypeEnum.Taunt);
            battle.EnemiesSquad[1].DodgeReduce = 1_000_000;
        });
        Assert.True(NextTurn());
        Choose(SkillTargetEnum.Enemy);
        FightMonsterView[] marked = [.. Shown<FightMonsterView>().Where(IsMarked)];
        ulong victim = Field.OnServer.EnemiesSquad[1].CreatureModel.Id;
        decimal before = Field.OnServer.EnemiesSquad[1].Health;
        Stage.Picture("battle-taunt");
        Assert.Equal([victim], marked.Select(enemy => enemy.ViewModel.CreatureModel.Id));

        int connections = Game.Connection.ConnectionAttempts;
        List<string> numbers = [];
        Stage.Click(marked[0].AimImage);
        Game.RunUntil(() =>
        {
            numbers.AddRange(marked[0].GetAllInChildren<FloatingNumber>().Select(number => number.Words()[0]).Except(numbers)
                .Where(word => int.TryParse(word, out _))); // other floating texts, such as a delay in the turn order, are not numbers
            return Game.Window is UpdateQueueViewState;
        });
        Game.Settle();

        decimal taken = before - Field.OnServer.EnemiesSquad[1].Health;
        Assert.Equal(connections, Game.Connection.ConnectionAttempts);
        Assert.InRange(numbers.Sum(int.Parse), -taken - numbers.Count, -taken);
    }

    [Fact]
    public void After_the_player_has_used_a_skill_without_a_target_a_click_on_an_enemy_does_not_open_its_window()
    {
        Field.Attack("squad_chief_bucketjaw");
        while (NextTurn() && !Shown<SkillView>().Any(IsUsedAtOnce)) Stage.Click(Shown<SkipStepButton>().Single());
        Stage.Picture("battle-at-once");

        Stage.Click(Shown<SkillView>().First(IsUsedAtOnce));
        Game.RunUntil<UpdateQueueViewState>();
        Press(Shown<FightMonsterView>()[0]);
        Assert.Empty(Shown<CharInfoView>());

        Assert.True(NextTurn());
        Press(Shown<FightMonsterView>()[0]);
        Assert.Single(Shown<CharInfoView>());

        static bool IsUsedAtOnce(SkillView skill) => !skill.CurrentSkill.NeedsTarget;
    }

    [Fact]
    public void A_promoted_hero_can_use_a_fourth_skill()
    {
        Field.Attack("squad_chief_bucketjaw");
        Assert.True(NextTurn());
        int connections = Game.Connection.ConnectionAttempts;
        Assert.Equal(4, Shown<SkillView>().Length);

        Press(Shown<SkillView>()[3]);
        Stage.Picture("battle-fourth-skill");
        if (Game.Window is UserSelectSkillState)
            Press(Shown<FightMonsterView>().FirstOrDefault(IsMarked)?.AimImage ?? (Component)Shown<BattleHeroCardView>()[0]);
        Assert.IsNotType<UserSelectSkillState>(Game.Window);

        Assert.True(NextTurn());
        SkipStepButton skip = Shown<SkipStepButton>().Single();
        Stage.Input.PressPointer(skip.ScreenPoint());
        Stage.RunFor(0.8);
        Stage.Picture("battle-skip-held");
        Stage.Input.ReleasePointer(skip.ScreenPoint());
        Stage.RunFor(0.2);
        Assert.IsType<UserSelectSkillState>(Game.Window);
        Assert.Contains(Game.Get<ILocalization>().GetText("tooltip_skip"), Stage.Texts());

        Press(skip);
        Assert.IsNotType<UserSelectSkillState>(Game.Window);
        Game.Settle();
        Assert.Equal(connections, Game.Connection.ConnectionAttempts);
    }

    [Fact]
    public void The_icon_for_enraged_enemies_in_the_turn_order_has_a_tooltip()
    {
        Field.Attack("squad_chief_bucketjaw");
        Field.ChangeOnServer(battle => battle.EnrageContainer.AddSpendedPoints(3700));
        Assert.True(NextTurn());
        PortraitQueueItemView skull = Shown<PortraitQueueItemView>().Where(portrait => portrait.QueueCreature is null)
            .MinBy(portrait => portrait.RectTransform.AnchoredPosition.X)!;
        string meaning = Game.Get<ILocalization>().GetText("tooltip_enrage");

        Stage.Input.PressPointer(skull.ScreenPoint(), 1);
        Stage.RunFor(0.8);
        Assert.Contains(meaning, Stage.Texts());
        Stage.Input.ReleasePointer(skull.ScreenPoint(), 1);
        Stage.RunFor(0.8);
        Assert.DoesNotContain(meaning, Stage.Texts());

        Press(skull.GetInChildren<AdvancedButton>()!);
        Stage.RunFor(0.8);
        Stage.Picture("battle-skull");

        Assert.Contains(meaning, Stage.Texts());
    }

    [Fact]
    public void If_the_player_selects_a_skill_for_allies_their_cards_are_marked_as_targets()
    {
        Field.Attack("squad_chief_bucketjaw");
        while (NextTurn() && !Shown<SkillView>().Any(IsForOneFriend)) Press(Shown<SkipStepButton>().Single());

        Choose(SkillTargetEnum.Ally);
        Stage.Picture("battle-friends");

        Assert.DoesNotContain(Shown<FightMonsterView>(), IsMarked);
        Assert.Equal(
            Field.Heroes.Where(hero => hero.Alive.Value).ToHashSet(),
            Shown<BattleHeroCardView>().Where(card => card.GetInChildren<AimView>()!.Get<CanvasGroup>()!.Alpha > 0.9f)
                .Select(card => card.ViewModel).ToHashSet());
    }

    [Fact]
    public void The_animation_and_the_sound_of_a_hit_start_at_the_same_time_as_its_damage_number()
    {
        Field.Attack("squad_chief_bucketjaw");
        Field.ChangeOnServer(battle =>
        {
            foreach (var enemy in battle.EnemiesSquad) enemy.DodgeReduce = 1_000_000;
        });
        Assert.True(NextTurn());
        Choose(SkillTargetEnum.Enemy);
        FightMonsterView target = Shown<FightMonsterView>().First(IsMarked);
        int soundsBefore = Sounds.Count;
        Dictionary<string, int> firstFrames = [];

        Stage.Click(target.AimImage);
        for (int frame = 0; frame < 40; frame++)
        {
            Note("pose", target.PersonRenderLayerSetter.Figure.Movement == "hit");
            Note("spark", target.GetAllInChildren<FxPositionView>().Count > 0);
            Note("number", target.GetAllInChildren<FloatingNumber>().Count > 0);
            Note("sound", Sounds.Skip(soundsBefore).Any(sound => sound.StartsWith("play_combat_fx", StringComparison.Ordinal)));
            Game.RunFrames();

            void Note(string what, bool happens)
            {
                if (happens) firstFrames.TryAdd(what, frame);
            }
        }

        Assert.Equal(4, firstFrames.Count);
        Assert.All(firstFrames.Values, frame => Assert.InRange(frame * Frame, 0.27, 0.27 + 3 * Frame));
    }

    [Theory]
    [InlineData(false, false, 1.9)]
    [InlineData(true, false, 2.6)]
    [InlineData(false, true, 0.55)]
    public void The_animation_of_the_turn_order_is_faster_if_the_player_has_selected_a_higher_battle_speed(
        bool kills, bool isFast, double seconds)
    {
        Field.Attack("squad_chief_bucketjaw");
        Game.Settle();

        // Gives the first enemy the next turn. At the start of this turn, the enemy takes the damage of the effect that is added below.
        Field.OnServer.EnemiesSquad[0].AddPoints(1000);
        Field.AddEffect(Field.OnServer.EnemiesSquad[0], EffectTypeEnum.Dmg_Timed, amount: kills ? 1_000_000 : 1);
        IClientSession before = Game.Session;
        Game.Connection.Cut();
        Game.RunUntil(() => Game.Session != before && Game.Session.IsPlayerLoaded && Game.Window is UpdateQueueViewState);
        if (isFast) Press(Shown<CombatSpeedView>().Single());
        List<(Type State, double Time)> steps = [];
        Game.Get<INestedStateMachine>().OnStateChanged += (_, state, _) => steps.Add((state, Stage.Clock.Real));

        Game.RunUntil(() => Updates().Count() == 1);

        Assert.InRange(Updates().Single(), seconds - 0.05, seconds + 0.1);

        IEnumerable<double> Updates() => steps.Zip(steps.Skip(1))
            .Where(step => step.First.State == typeof(UpdateQueueViewState)).Select(step => step.Second.Time - step.First.Time);
    }

    private IReadOnlyList<string> Sounds => [.. ((SilentAudio)Game.Get<IAudio>()).Events];

    private static bool IsMarked(FightMonsterView enemy) => enemy.AimImage.Get<CanvasGroup>()!.Alpha > 0.9f;

    private static bool IsForOneFriend(SkillView skill) => skill.CurrentSkill is { SkillTarget: SkillTargetEnum.Ally, NeedsTarget: true };
}
