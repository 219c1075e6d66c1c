using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class CreatureWindowTests : BattleScreen
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_window_lists_all_effects_on_a_creature_and_explains_the_clicked_one(string language)
    {
        Game.Get<ISettingsModel>().SetLanguage(language);
        Field.Attack("squad_chief_bucketjaw");
        Field.ChangeOnServer(battle =>
        {
            Field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Taunt);
            Field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Buff, amount: -40);
            Field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Heal_Timed, amount: -64, stat: StatType.None);
            Field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Dmg_Timed, amount: 6, stat: StatType.ThermicalDamage);
            Field.AddEffect(battle.HeroesSquad[0], EffectTypeEnum.Debuff, amount: 0.25m, stat: StatType.Speed);
        });
        Game.RunUntil<UserSelectSkillState>();

        Press(CardOf(Field.OnServer.HeroesSquad[0]));
        Stage.Picture($"creature-{language}");
        Assert.Equal(5, Shown<SkillInfoRow>().Length);
        Assert.Contains(Shown<SkillInfoRow>()[1].Words(), word => word.EndsWith(" +40"));

        // The explanation of an effect covers the row above it. A click on the explanation also selects the row behind it.
        foreach (int row in (int[])[3, 2, 2])
        {
            Press(Shown<SkillInfoRow>()[row]);
            Stage.Picture($"creature-note-{row}-{language}");
        }

        Stage.Press(Key.Escape);
        Stage.RunFor(0.2);
        Assert.IsType<UserSelectSkillState>(Game.Window);
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.75f, false)]
    public void A_click_beside_a_small_animal_does_not_open_its_window(float height, bool opens)
    {
        Field.Attack("squad_litter");
        Game.RunUntil<UserSelectSkillState>();
        Stage.RunFor(0.2);

        Stage.Click(Shown<FightMonsterView>()[0].ScreenPoint(y: height));
        Stage.RunFor(0.2);

        if (opens) Stage.Picture("creature-small");
        Assert.Equal(opens, Shown<CharInfoView>().Length > 0);
    }

    [Fact]
    public void A_negative_dodge_value_is_shown_in_the_window_about_a_hero()
    {
        Field.Attack("squad_litter");
        Field.ChangeOnServer(battle => battle.HeroesSquad[0].DodgeReduce = 1000);
        Game.RunUntil<UserSelectSkillState>();

        Press(CardOf(Field.OnServer.HeroesSquad[0]));

        Stage.Picture("creature-dodged");
        int evasion = Game.Get<ICharInfoViewModel>().DodgeLabel.Value;
        Assert.True(evasion < 0);
        Assert.Contains($"{evasion}", Shown<CharInfoView>().Single().Words());
    }

    [Fact]
    public void Full_resistance_to_healing_or_delays_is_shown_as_100_percent()
    {
        Field.Attack("squad_litter");
        Field.ChangeOnServer(battle =>
        {
            foreach (var hero in battle.HeroesSquad) hero.ConsecutiveHealDebuff = hero.SlowResistance = 1;
        });
        Game.RunUntil<UserSelectSkillState>();

        // Opens the window of a hero who is waiting for his turn, because his resistances to healing and to delays are reset during his own
        // turn.
        Press(Shown<BattleHeroCardView>().First(card => !card.Selected));

        string words = string.Join('\n', Shown<SkillInfoRow>().SelectMany(row => row.Words()));
        Assert.Matches(@" \+100%", words);
        Assert.Matches(" -100%", words);
    }

    [Fact]
    public void The_window_about_a_boss_has_a_tab_for_each_skill()
    {
        Field.Attack("squad_chief_bucketjaw");
        Game.RunUntil<UserSelectSkillState>();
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
        Game.Advance(TimeSpan.FromSeconds(0.5));
        Stage.RunFor(0.2);
        Stage.Input.ReleasePointer(skill.ScreenPoint());
        Stage.Picture("creature-skill");
        Assert.Equal(1, Game.Get<ICharInfoViewModel>().CurrentSkillIndex.Value);
        Assert.Single(Shown<SimpleSkillInfo>());
    }

    private BattleHeroCardView CardOf(FightCreatureModel hero) =>
        Shown<BattleHeroCardView>().Single(card => card.ViewModel.CreatureModel.Id == hero.CreatureModel.Id);
}
