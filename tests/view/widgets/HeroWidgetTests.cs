using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using NSubstitute;
using IMonsterViewModel = Brassfold.Cinderlot.ViewModel.Battle.IMonsterViewModel;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class HeroWidgetTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_slot_in_a_squad_can_be_filled_or_emptied_unless_it_is_locked(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Squad(level: 12));
        game.Get<ISettingsModel>().SetLanguage(language);
        IHero hero = game.Get<IHeroesContainer>().AllHeroes.First();
        var squad = Substitute.For<IHeroesPanelContext>();
        squad.HeroesForReserve.Returns([new ModelItem<IHero?>(hero), new ModelItem<IHero?>(null), new ModelItem<IHero?>(null)]);
        var widgets = new WidgetGrid(game.Stage, 242, 560);
        HeroPanelViewModel[] slots = [new(0, squad), new(1, squad), new(2, squad)];
        foreach (HeroPanelViewModel slot in slots) widgets.Add<HeroPanelView>("HeroPanel").Initialize(slot);
        slots[2].IsLocked.Set(true);
        game.Stage.Picture($"squad-places-{language}");

        IEnumerable<Button> buttons = game.Stage.Views<HeroPanelView>().SelectMany(panel => panel.GetAllInChildren<Button>());
        foreach (Button button in buttons.Where(each => each.IsShown()))
            game.Stage.Click(button);

        HeroPanelView locked = game.Stage.Views<HeroPanelView>().Single(panel => panel.HeroPanelViewModel == slots[2]);
        Assert.DoesNotContain(locked.GetAllInChildren<Button>(), button => button.Interactable);
        squad.Received(1).RemoveHero(Arg.Any<int>());
        squad.Received(1).RemoveHero(0);
        squad.Received(2).OpenChoosePanel(Arg.Any<int>());
        squad.Received(2).OpenChoosePanel(1);
    }

    [Fact]
    public void The_row_of_a_hero_who_is_away_shows_the_remaining_time()
    {
        using TestClient game = TestClient.Watch(seed => seed.Squad(level: 12));
        IHero[] heroes = [.. game.Get<IHeroesContainer>().AllHeroes];
        var away = Substitute.For<IHeroWithActivity>();
        away.Hero.Returns(heroes[0]);
        away.HeroActivity.Returns(HeroActivity.OnMission);
        away.HasTimer.Returns(true);
        away.ReturningTime.Returns(game.Stage.TimeProvider.GetLocalNow().AddHours(26).AddSeconds(59).Ticks);
        var widgets = new WidgetGrid(game.Stage, 1016, 200);
        var row = widgets.Add<HeroItemView>("HeroActivityRow");
        widgets.Add<HeroItemView>("HeroActivityRow").SetupHero(new HeroWithActivity(heroes[1], HeroActivity.WaitForUnload));
        widgets.Add<HeroItemView>("HeroActivityRow").SetupFreeHero(heroes[2]);
        widgets.Add<HeroItemView>("HeroActivityRow").SetupHero(new HeroWithActivity(heroes[3], HeroActivity.Hospital));

        row.SetupHero(away);
        game.Stage.Picture("hero-rows");
        Assert.StartsWith("26h 0m", row.Words()[^1]);

        away.ReturningTime.Returns(0);
        game.RunFrames();
        Assert.Equal(game.Get<ILocalization>().GetText("expedition_merclist_missionready"), row.Words()[^1]);

        row.SetupFreeHero(heroes[1]);
        game.RunFrames();
        Assert.Equal($"{heroes[1].Power.Value:0}", row.Words()[^1]);
    }

    [Fact]
    public void A_hero_card_that_is_reused_for_another_hero_shows_nothing_of_the_previous_one()
    {
        using var test = new TestWindow("Well", _ => { });
        var widgets = new WidgetGrid(test.Stage, 242, 400);
        var card = widgets.Add<HeroCardView>("HeroCard");
        card.Initialize(Creature("hero_medic_m", "Linden"));
        card.Initialize(Creature("hero_gunner_w", "Kestrel"));
        foreach (string figure in (string[])["hero_defender_m", "horde_grinner", "beast_runt"])
            widgets.Add<HeroCardView>("HeroCard").Initialize(Creature(figure, "Pell"));
        test.Stage.Picture("hero-cards");

        Assert.Equal(["38", "Kestrel"], card.Words());
        Assert.Contains("gunner", Assert.Single(card.GetAllInChildren<FigureRenderer>()).Figure!.Name);
    }

    [Fact]
    public void The_name_of_a_monster_has_an_icon_for_its_role_only_in_a_battle()
    {
        using var test = new TestWindow("HeroCard", _ => { });
        NameView view = test.Stage.Views<NameView>().Single();
        INameViewModel[] monsters = [Substitute.For<INameViewModel>(), Substitute.For<IMonsterViewModel>()];

        foreach (INameViewModel monster in monsters)
        {
            monster.Name.Returns("close");
            monster.Role.Returns(CharacterRoleEnum.Healer);
            view.Initialize(monster);

            Assert.Equal(["Close"], view.Words());
            Assert.Equal(monster is IMonsterViewModel, view.Get<TextLabel>()!.Text.Contains("healer"));
        }
    }

    [Theory]
    [InlineData(50, 12.5, "+13", 0.5, 0.625)]
    [InlineData(50, -7.5, "-7", 0.425, 0.5)]
    [InlineData(50, 0, null, 0.5, 0.5)]
    [InlineData(50.25, -50.25, "-51", 0, 0.5025)] // 50.25 is displayed as 51, so the displayed loss is also 51
    public void The_expected_health_after_an_action_is_shown_behind_the_current_health(
        decimal health, decimal delta, string? text, float front, float behind)
    {
        using var test = new TestWindow("HealthDeltaBar", _ => { });
        HealthDeltaView bar = test.Stage.Views<HealthDeltaView>().Single();

        bar.Initialize(new Forecast(health, 100, delta));

        Assert.Equal(text, bar.Words().SingleOrDefault());
        Assert.Equal([behind, front], bar.GetAllInChildren<Image>().Skip(1).Select(fill => fill.FillAmount));
    }

    [Fact]
    public void A_dead_character_disappears_from_the_battlefield_until_its_view_is_reset()
    {
        using var test = new TestWindow("Well", _ => { });
        PersonRenderLayerSetter person =
            test.Stage.Resources.Load<PersonRenderLayerSetter>("CharAnims/Prefabs/horde_grinner")!.CloneChild(null);
        FigureRenderer body = person.Figure;
        body.SortingOrder = 10;

        person.SetPersonSortingOrder(3);
        person.SetPersonSortingOrder(400);
        person.Blink();
        test.Stage.RunFor(1);
        Assert.Equal(32_610, body.SortingOrder);
        Assert.Contains(body.Materials, pass => pass.Shader == Shader.FigureOutline && pass.GetFloat("_CHAR_OUTLINE_ANIM") > 0);

        person.DoDeath();
        test.Stage.RunFor(0.5);
        Assert.Equal((1, 0.9f), (body.Materials[0].GetFloat("_dissolve_progress"), person.Transform.Scale));
        Assert.DoesNotContain(body.Materials, pass => pass.Shader == Shader.FigureOutline);

        person.ResetDeath();
        Assert.Equal((false, 1), (body.Materials[0].HasKeyword("_DISSOLVE_ON"), person.Transform.Scale));
    }

    private static IHeroViewModel Creature(string appearance, string name)
    {
        var creature = Substitute.For<IHeroViewModel>();
        creature.AppearanceKey.Returns(appearance);
        creature.Name.Returns(name);
        creature.IsHero.Returns(true);
        creature.Rarity.Returns(RarityEnum.Epic);
        creature.CurrentHealth.Returns(new ModelItem<decimal>(37.2m));
        creature.MaxHealth.Returns(100);
        return creature;
    }

    private sealed record Forecast(decimal CurrentHealth, decimal MaxHealth, decimal Delta) : IHealthDeltaViewModel;
}
