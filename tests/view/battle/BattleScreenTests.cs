using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class BattleScreenTests : BattleScreen
{
    [Fact]
    public void A_fight_is_won_by_taps_alone_and_leads_back_to_the_map()
    {
        Field.Attack("squad_litter");

        while (NextTurn())
        {
            Stage.Click(Shown<SkillView>().First(button => button.CurrentSkill.SkillTarget == SkillTargetEnum.Enemy));
            Stage.RunFor(0.3);
            Stage.Picture("battle-aim");
            if (Shown<FightMonsterView>().FirstOrDefault(enemy => enemy.ViewModel.MarkAsTarget.Value) is { } target)
                Stage.Click(target.AimImage);
        }

        Stage.RunFor(1);
        Stage.Picture("battle-victory");
        Game.Settle();
        Game.OnServer.Loot.Clear();
        Stage.Tap("battle_result_victory_loot");
        Game.RunUntil<MapState>();
    }

    [Theory]
    [InlineData("squad_ridgebacks_all")]
    [InlineData("squad_birthday_guests")]
    public void Enemies_come_in_once_they_can_be_seen_and_the_longest_tail_stays_on_the_screen(string squadKey)
    {
        Field.Attack(squadKey);
        Game.RunUntil(() => !Game.Get<ILoadingViewModel>().HidesPlace.Value);
        Stage.RunFrames(2);
        MonsterSquadView squad = Shown<MonsterSquadView>().Single();
        Rect screen = squad.Get<RectTransform>()!.WorldRect;
        Assert.All(Bodies(), body => Assert.NotInRange(body.Center.X, screen.Min.X, screen.Max.X));

        Stage.RunFor(0.8);
        Assert.IsType<UpdateQueueViewState>(Game.Window);
        Stage.Picture($"battle-{squadKey}");
        Assert.All(Bodies(), body =>
        {
            Assert.InRange(body.Min.X, screen.Min.X, screen.Max.X);
            Assert.InRange(body.Max.X, screen.Min.X, screen.Max.X);
        });

        Rect[] Bodies() => [.. squad.FightMonsterViews.Select(enemy => enemy.PersonRenderLayerSetter.Figure.Bounds)];
    }

    [Fact]
    public void Cards_stand_in_the_order_in_which_the_heroes_were_seated_whoever_is_the_fastest()
    {
        IHero[] seated = [.. Game.Get<ITavernModel>().FreeHeroes.OrderByDescending(hero => hero.Id)];
        PlayerPrefsWrapper.SaveSquadExpedition(seated);
        Field.Attack("squad_litter");

        ulong[] cards =
            [.. Shown<BattleHeroCardView>().OrderBy(card => card.Transform.Position.X).Select(card => card.ViewModel.CreatureModel.Id)];

        Assert.NotEqual(cards, Field.Heroes.Select(hero => hero.CreatureModel.Id));
        Assert.Equal(seated.Select(hero => hero.Id).Where(cards.Contains), cards);
    }

    [Fact]
    public void Of_a_beaten_enemy_only_a_skull_stays()
    {
        Field.Attack("squad_chief_bucketjaw");
        Field.Rig(battle => Field.Afflict(battle.EnemiesSquad[1], EffectTypeEnum.Dmg_Timed, amount: 1_000_000));

        while (NextTurn() && !Beaten().Any()) Stage.Click(Shown<SkipStepButton>().Single());
        Stage.RunFor(1);
        Stage.Picture("battle-beaten");

        Assert.Equal(1, Beaten().Single().PersonRenderLayerSetter.Figure.Materials[0].GetFloat("_dissolve_progress"));

        IEnumerable<FightMonsterView> Beaten() => Shown<FightMonsterView>().Where(enemy => !enemy.ViewModel.Alive.Value);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_victory_tells_of_whoever_fell_for_it(string language)
    {
        Game.Get<ISettingsModel>().SetLanguage(language);
        Field.Attack("squad_litter");
        Field.Rig(battle =>
        {
            foreach (var hero in battle.HeroesSquad.Skip(1))
                Field.Afflict(hero, EffectTypeEnum.Dmg_Timed, amount: 9999, stat: StatType.PhysicalDamage);
        });
        IEnumerable<string> names = Field.Heroes.Skip(1).Select(hero => HeroNames.Show(hero.Name, Game.Get<ILocalization>()));

        Assert.True(Field.Fight());
        Stage.RunFor(1);
        Stage.Picture($"battle-victory-fallen-{language}");

        Assert.Contains(Stage.Views<TextLabel>(), label => label.IsShown() && label.Text.Contains(string.Join(", ", names)));
    }

    [Fact]
    public void A_field_that_everybody_has_left_lies_in_the_dusk_until_the_result_stands_there()
    {
        Field.Attack("squad_litter").Doom().Auto().PlayUntil<BattleFinalizationState>();
        Assert.Single(Shown<DuskView>());
        Stage.Picture("battle-dusk");

        Game.RunUntil<VictoryState>();
        Assert.Empty(Shown<DuskView>());
    }

    [Fact]
    public void A_player_who_was_saved_in_a_lost_fight_skips_his_turns_and_goes_home()
    {
        Field.Attack("squad_chief_bucketjaw");
        Game.LogIn();

        while (NextTurn()) Stage.Click(Shown<SkipStepButton>().Single());

        Stage.RunFor(1);
        Stage.Picture("battle-defeat");
        Stage.Tap("battle_result_defeat_button");
        Game.RunUntil<DowntownState>();
    }
}
