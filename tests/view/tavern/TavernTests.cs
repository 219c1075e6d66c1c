using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Cinderlot.Client.View.Tests.Tavern;

public sealed class TavernTests
{
    [Theory]
    [InlineData("English", "In hospital")]
    [InlineData("Russian", "В лазарете")]
    public void The_list_of_heroes_in_the_tavern_is_sorted_by_power(string language, string inHospital)
    {
        var host = new TestHost { WithScreens = true };
        using TestClient game = host.AddClient().LogIn(seed => seed.Veteran().NamedHeroes().Injure(TimeSpan.FromHours(2), host.Clock));
        game.SetLanguage(language);
        game.EnterTavern();
        game.Stage.Picture($"tavern-{language}");

        BarHeroItemView[] rows = game.Shown<BarHeroItemView>();
        Assert.Equal(8, rows.Length);
        Assert.Equal(rows.OrderByDescending(row => row.CurrentHero.Power.Value), rows);

        BarHeroItemView patient = rows.Single(row => row.Words().Contains(inHospital));
        game.Stage.Click(patient);
        Assert.IsType<TavernToHospitalDialogueState>(game.Window);
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.2);

        game.Stage.Click(rows.First(row => row != patient));
        Assert.IsType<HeroInfoDialogState>(game.Window);
    }

    [Theory]
    [InlineData("English", "Bruno")]
    [InlineData("Russian", "Бруно")]
    public void The_player_can_filter_the_heroes_in_the_tavern_and_clear_the_filter_again(string language, string gunner)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.SetLanguage(language);
        game.EnterTavern();
        game.Stage.Tap("bar_filter");
        game.Stage.Click(game.Shown<CheckboxButton>().Single(box => box.Words().Contains("B")));
        game.Stage.Tap("classname_gunner");
        game.Stage.Picture($"tavern-filter-{language}");
        game.Stage.Tap("bar_filter_apply");

        Assert.Contains(gunner, game.Shown<BarHeroItemView>().Single().Words());
        game.Stage.Tap("bar_filter");
        game.Stage.Tap("bar_filter_clear");
        Assert.Equal(8, game.Shown<BarHeroItemView>().Length);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_window_for_tavern_upgrades_closes_after_the_last_possible_upgrade(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes().Set(ResourceEnum.Scrap, 1_000_000);
            seed.Player.Tavern.Level = seed.Player.Tavern.MaxLevel - 2;
        });
        game.SetLanguage(language);
        game.EnterTavern();
        game.Stage.Tap("bar_upgrade_button");
        game.Stage.Picture($"tavern-upgrade-{language}");

        foreach (Type window in (Type[])[typeof(UpgradeTavernDialogState), typeof(TavernEntryState)])
        {
            game.Stage.Tap("general_button_upgrade");
            game.Settle();
            game.Stage.RunFor(0.2);
            Assert.IsType(window, game.Window);
        }

        game.Stage.Picture($"tavern-top-{language}");
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("English", "Petra")]
    [InlineData("Russian", "Петра")]
    public void If_a_hero_is_dismissed_while_the_warehouse_is_full_the_question_contains_the_name_of_the_hero(string language, string name)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes();
            for (int i = 0; i <= seed.Player.Inventory.EquipmentInventory.Capacity; i++) seed.GiveEquipment("armor_road_vest");
        });
        game.SetLanguage(language);
        game.EnterTavern();
        game.Get<ITavernViewModel>().DismissHero(game.Shown<BarHeroItemView>().Single(IsPetra).CurrentHero);
        game.Stage.RunFor(0.1);
        game.Stage.Tap("dismiss_button_accept");
        game.Stage.Picture($"tavern-farewell-full-{language}");
        Assert.Contains(game.Stage.Texts(), text => text.StartsWith(name) && text != name);

        game.Stage.RunFor(0.2);
        game.Stage.Tap("dismiss_button_accept");
        game.Settle();
        Assert.DoesNotContain(game.Shown<BarHeroItemView>(), IsPetra);

        // Questions ignore clicks for half a second if the player could lose something permanently, or if he has answered another question
        // in the last two seconds. Neither is true for the next question, so a click after 0.3 s already works.
        game.Stage.RunFor(3);
        game.Get<ITavernViewModel>().PurchaseTavernCapacity();
        game.Stage.RunFor(0.3);
        game.Stage.Tap("general_buy");
        Assert.IsType<TavernEntryState>(game.Window);

        static bool IsPetra(BarHeroItemView row) => row.CurrentHero.Name == "Petra";
    }

    [Fact]
    public void The_chances_for_the_rarities_of_recruits_add_up_to_100_percent_at_every_level_of_the_tavern()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.ShowRecruits();

        Assert.All(Enumerable.Range(1, game.OnServer.Tavern.MaxLevel), level =>
        {
            Dictionary<int, float> chances = game.OnServer.Tavern.GetChancesGeneratingMercenaries(level);
            game.Get<ITavernModelInternal>().SetLevel(new(level, false, 1, 1, chances, chances));
            game.Stage.RunFrames(2);

            string[] shown = [.. game.Shown<RarityChanceView>().SelectMany(view => view.Words()).Where(word => word.EndsWith('%'))];
            Assert.Equal(100, shown.Sum(share => decimal.Parse(share.TrimEnd('%'))));
        });
    }

    [Fact]
    public void The_player_must_confirm_the_dismissal_of_a_hero()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.EnterTavern();
        BarHeroItemView[] rows = game.Shown<BarHeroItemView>();

        game.Stage.Click(rows[0].GetAllInChildren<Button>()[1]);
        game.Stage.Picture("tavern-dismiss");
        game.Stage.RunFor(0.5);
        game.Stage.Tap("dismiss_button_accept");
        game.Settle();
        game.Stage.RunFor(0.2);

        Assert.Equal(rows[1..], game.Shown<BarHeroItemView>());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_list_of_heroes_is_sorted_again_only_when_the_player_enters_the_tavern()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.EnterTavern();
        string[] before = Names();

        HeroInfoView hero = game.ShowHero(before[0]);
        game.Stage.Click(hero.GetAllInChildren<HeroEquipmentCell>()[3]);
        game.Stage.RunFor(0.2);
        game.Stage.Tap("tavern_equipmentselect_button_unequip");
        game.Settle();
        while (game.Window is not TavernEntryState) GoBack();
        Assert.Equal(before, Names());

        GoBack();
        game.EnterTavern();
        Assert.NotEqual(before, Names());

        string[] Names() => [.. game.Shown<BarHeroItemView>().Select(row => row.CurrentHero.Name)];

        void GoBack()
        {
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.5);
        }
    }
}
