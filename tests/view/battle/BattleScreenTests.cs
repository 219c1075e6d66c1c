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
    public void A_battle_can_be_won_with_clicks_alone_and_leads_back_to_the_map()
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
    public void Enemies_enter_the_screen_only_after_the_loading_screen_has_disappeared(string squadKey)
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
    public void The_hero_cards_in_a_battle_are_in_the_order_of_the_squad_and_not_in_the_order_of_the_turns()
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
    public void A_dead_enemy_is_replaced_by_a_skull()
    {
        Field.Attack("squad_chief_bucketjaw");
        Field.ChangeOnServer(battle => Field.AddEffect(battle.EnemiesSquad[1], EffectTypeEnum.Dmg_Timed, amount: 1_000_000));

        while (NextTurn() && !Beaten().Any()) Stage.Click(Shown<SkipStepButton>().Single());
        Stage.RunFor(1);
        Stage.Picture("battle-beaten");

        Assert.Equal(1, Beaten().Single().PersonRenderLayerSetter.Figure.Materials[0].GetFloat("_dissolve_progress"));

        IEnumerable<FightMonsterView> Beaten() => Shown<FightMonsterView>().Where(enemy => !enemy.ViewModel.Alive.Value);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_result_of_a_won_battle_names_the_heroes_who_have_died(string language)
    {
        Game.Get<ISettingsModel>().SetLanguage(language);
        Field.Attack("squad_litter");
        Field.ChangeOnServer(battle =>
        {
            foreach (var hero in battle.HeroesSquad.Skip(1))
                Field.AddEffect(hero, EffectTypeEnum.Dmg_Timed, amount: 9999, stat: StatType.PhysicalDamage);
        });
        IEnumerable<string> names = Field.Heroes.Skip(1).Select(hero => HeroNames.Show(hero.Name, Game.Get<ILocalization>()));

        Assert.True(Field.Fight());
        Stage.RunFor(1);
        Stage.Picture($"battle-victory-fallen-{language}");

        Assert.Contains(Stage.Views<TextLabel>(), label => label.IsShown() && label.Text.Contains(string.Join(", ", names)));
    }

    [Fact]
    public void The_battlefield_is_darkened_after_the_last_turn_until_the_result_is_shown()
    {
        Field.Attack("squad_litter").KillEnemies().Auto().PlayUntil<BattleFinalizationState>();
        Assert.Single(Shown<DuskView>());
        Stage.Picture("battle-dusk");

        Game.RunUntil<VictoryState>();
        Assert.Empty(Shown<DuskView>());
    }

    [Fact]
    public void If_the_player_restarts_the_game_in_a_hopeless_battle_all_turns_can_be_skipped_to_return_to_the_town()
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
