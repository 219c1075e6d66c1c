using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class CreatureWindowTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));
    private readonly Battlefield field;

    public CreatureWindowTests() => field = new Battlefield(game);

    private Stage Stage => game.Stage;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_window_lists_all_that_lies_on_a_creature_and_explains_what_is_pressed(string language)
    {
        game.Get<ISettingsModel>().SetLanguage(language);
        field.Attack("squad_chief_bucketjaw");
        field.Rig(battle =>
        {
            field.Afflict(battle.HeroesSquad[0], EffectTypeEnum.Taunt);
            field.Afflict(battle.HeroesSquad[0], EffectTypeEnum.Buff, amount: -40);
            field.Afflict(battle.HeroesSquad[0], EffectTypeEnum.Heal_Timed, amount: -64, stat: StatType.None);
            field.Afflict(battle.HeroesSquad[0], EffectTypeEnum.Dmg_Timed, amount: 6, stat: StatType.ThermicalDamage);
            field.Afflict(battle.HeroesSquad[0], EffectTypeEnum.Debuff, amount: 0.25m, stat: StatType.Speed);
        });
        game.RunUntil<UserSelectSkillState>();

        Press(Shown<BattleHeroCardView>()[0]);
        Stage.Picture($"creature-{language}");
        Assert.Equal(5, Shown<SkillInfoRow>().Length);

        // The note lies over the rows above its own, which can be pressed through it.
        foreach (int row in (int[])[3, 2, 2])
        {
            Press(Shown<SkillInfoRow>()[row]);
            Stage.Picture($"creature-note-{row}-{language}");
        }

        Stage.Press(Key.Escape);
        Stage.RunFor(0.2);
        Assert.IsType<UserSelectSkillState>(game.Window);
    }

    [Fact]
    public void Every_skill_of_a_boss_has_its_tab_and_a_held_skill_opens_the_window_on_itself()
    {
        field.Attack("squad_chief_bucketjaw");
        game.RunUntil<UserSelectSkillState>();
        Stage.RunFor(0.2);

        Press(Shown<FightMonsterView>().Single(enemy => enemy.ViewModel.IsBoss));
        Assert.Equal(4, Shown<CharInfoView>().Single().SkillButtons.Count);
        foreach (InfoButton tab in Shown<CharInfoView>().Single().SkillButtons) Press(tab);
        Stage.Picture("creature-boss");
        Stage.Press(Key.Escape);
        Stage.RunFor(0.2);

        SkillView skill = Shown<SkillView>()[1];
        Stage.Input.PressPointer(skill.ScreenPoint());
        Stage.RunFor(0.3);
        game.Advance(TimeSpan.FromSeconds(0.5));
        Stage.RunFor(0.2);
        Stage.Input.ReleasePointer(skill.ScreenPoint());
        Stage.Picture("creature-skill");
        Assert.Equal(1, game.Get<ICharInfoViewModel>().CurrentSkillIndex.Value);
        Assert.Single(Shown<SimpleSkillInfo>());
    }

    private T[] Shown<T>() where T : Component => [.. Stage.Views<T>().Where(view => view.IsShown())];

    private void Press(Component target)
    {
        Stage.Click(target);
        Stage.RunFor(0.2);
    }
}
