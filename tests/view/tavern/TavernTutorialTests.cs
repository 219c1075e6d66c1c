using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.View.Tutorial;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Tavern;

public sealed class TavernTutorialTests
{
    [Fact]
    public void In_the_tavern_tutorial_a_new_player_hires_a_hero()
    {
        using TestClient game = TestClient.Watch(world: TestWorld.Town);
        for (int answers = 0; game.Window is QuestDialogueState; answers++)
        {
            Assert.InRange(answers, 0, 30);
            game.RunUntil(() => game.Shown<OptionView>().Length > 0);
            game.Stage.Click(game.Shown<OptionView>()[0]);
            game.Settle();
            game.Stage.RunFor(1);
        }

        (int heroes, int coins) = CountOnServer(game);
        game.EnterTavern();
        Assert.Equal(["tutorial_bar_2_s1", "tutorial_bar_2_s2", "tutorial_bar_2_s3"], game.PlayTutorial("tutorial-tavern"));
        game.Stage.Click(game.Shown<RecruitView>()[0].ActionButtonRect);
        game.Stage.RunFor(0.5);
        game.Stage.Click(game.Stage.Views<HirePopupView>().Single().SoftPaymentOptionBuyButtonInfo.RectTransform);
        game.Settle();
        while (game.Place is BarState)
        {
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.5);
        }

        game.RunUntil<QuestDialogueState>();

        Assert.Equal((heroes + 1, coins - 200), CountOnServer(game));
        Assert.IsType<DowntownState>(game.Place);
        Assert.IsType<QuestDialogueState>(game.Window);
    }

    [Theory]
    [InlineData(false, "bar_2_s1 bar_2_s2 bar_2_s3 hire_2_s1 hire_2_s2 hire_2_s3 hire_window_2 hire_2_s5")]
    [InlineData(true, "bar_s1 bar_s2 bar_s3 bar_s4 bar_s5 hire_s1 hire_s2 hire_s3 hire_s4 hire_s5 hire_window hire_confirm hire_end")]
    public void The_player_hires_a_hero_in_both_the_long_and_the_short_variant_of_the_tavern_tutorial(bool isLong, string lines)
    {
        using TestClient game = TestClient.Watch(
            seed => seed.OpenTown().Set(CurrencyEnum.Soft, 500), isLong ? TutorialGroups.Long : TutorialGroups.Guided);
        (int heroes, int coins) = CountOnServer(game);
        game.EnterTavern();

        Assert.Equal(lines.Split(' ').Select(line => $"tutorial_{line}"), game.PlayTutorial($"tutorial-hire-{isLong}"));
        Assert.Equal((heroes + 1, coins - 200), CountOnServer(game));
    }

    [Fact]
    public void The_tavern_tutorial_does_not_ask_the_player_to_hire_a_hero_if_the_money_is_not_sufficient()
    {
        using TestClient game = TestClient.Watch(seed => seed.OpenTown().Set(CurrencyEnum.Soft, 100));
        game.EnterTavern();

        Assert.Equal(["tutorial_bar_2_s1", "tutorial_bar_2_s2", "tutorial_bar_2_s3"], game.PlayTutorial("tutorial-poor"));
        game.Stage.Tap("back");
        Assert.IsType<TavernEntryState>(game.Window);
    }

    [Fact]
    public void The_tutorials_about_heroes_explain_how_to_add_a_talisman_and_armour()
    {
        TutorialGroupEnum[] tutorials = [TutorialGroupEnum.charinfo, TutorialGroupEnum.charinfoequip, TutorialGroupEnum.talisman];
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.PastTutorials(tutorials).OpenTown().NamedHeroes().Set(CurrencyEnum.Exp, 1_000_000).Give("talisman_tutorial_base")
                .GiveEquipment("armor_door_coat").GiveEquipment("armor_road_vest", RarityEnum.Epic);
            seed.Player.Tavern.Level = 5;
        });
        game.EnterTavern();
        game.ShowHero("Bunker");
        IHero hero = game.Get<ITavernModel>().CurrentHero.Value!;

        Assert.Equal(["tutorial_charinfo_s1", "tutorial_charinfo_s2", "tutorial_charinfo_s3"], game.PlayTutorial("tutorial-hero"));
        Assert.IsAssignableFrom<ISkillInfoDialogState>(game.Window);
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(1.5);
        int level = hero.Level.Value;

        // In the last stage, the player must raise the level of the hero. A click beside the highlighted button has no effect.
        game.Stage.Click(game.Stage.Views<TutorialOverlayView>().Single().ScreenPoint(x: 0.01f, y: 0.99f));
        Assert.Equal(["tutorial_charinfo_s4"], game.PlayTutorial("tutorial-hero-steps"));
        Assert.Equal(level + 1, hero.Level.Value);
        game.Stage.Tap("general_take");

        Assert.Equal(
            ["tutorial_talisman_equip_s1", "tutorial_talisman_equip_s2", "tutorial_talisman_equip_s3", "tutorial_talisman_equip_s4"],
            game.PlayTutorial("tutorial-talisman"));
        game.Stage.Tap("close");

        game.Stage.Click(game.Stage.Views<HeroEquipmentCell>().First());
        Assert.Equal(["tutorial_charinfo_equip_pull"], game.PlayTutorial("tutorial-equipment"));
        Assert.Contains(hero.Equipment.Values, gear => gear.Rarity == RarityEnum.Epic);
    }

    [Fact]
    public void If_the_player_clicks_the_talisman_slot_before_the_tutorial_asks_for_it_the_tutorial_still_continues()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.PastTutorials(TutorialGroupEnum.talisman).OpenTown().NamedHeroes().Give("talisman_tutorial_base"));
        game.EnterTavern();
        game.ShowHero("Bunker");
        game.Stage.RunFor(1.5);

        game.Stage.Click(game.Stage.Views<HeroInfoView>().Single().TalismanCells[0]);

        Assert.Equal(["tutorial_talisman_equip_s3", "tutorial_talisman_equip_s4"], game.PlayTutorial("tutorial-talisman-early"));
    }

    [Fact]
    public void The_talisman_that_a_tutorial_requires_is_listed_above_stronger_talismans()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.PastTutorials(TutorialGroupEnum.talisman).OpenTown().NamedHeroes().Give("talisman_tutorial_base");
            for (int each = 0; each < 12; each++) seed.Give("talisman_two_thumbs");
        });
        game.EnterTavern();
        game.ShowHero("Bruno");

        Assert.Equal(4, game.PlayTutorial("tutorial-talisman-many").Length);
        Assert.Equal("talisman_tutorial_base", game.Get<ITavernModel>().CurrentHero.Value!.Talismans.Values.Single().Key);
    }

    private static (int Heroes, int Coins) CountOnServer(TestClient game) =>
        (game.OnServer.Heroes.Count, game.OnServer.Currencies.Get(CurrencyEnum.Soft));
}
