using System.Globalization;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel.SkillInfo;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Tavern;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Tavern;

public sealed class HeroTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_fourth_skill_is_locked_for_an_inexperienced_hero(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.SetLanguage(language);
        game.EnterTavern();
        Assert.Equal(4, game.ShowHero("Kestrel").Skills.Count(skill => skill.SkillButton.Interactable));
        game.Stage.Picture($"hero-{language}");
        game.Stage.Click(game.Stage.Views<Image>().Single(image => image.Sprite?.Name == "icon/info" && image.IsShown()));
        game.Stage.Picture($"hero-numbers-{language}");
        game.Stage.Tap("close");
        game.Stage.Tap("back");

        HeroInfoView window = game.ShowHero("Tappet");
        game.Stage.Picture($"hero-novice-{language}");
        game.Stage.Click(window.Skills[3]);
        Assert.IsType<HeroInfoDialogState>(game.Window);

        foreach ((int index, Skill skill) in game.Get<ITavernModel>().CurrentHero.Value!.Skills.Value.Index())
        {
            game.Stage.Click(window.Skills[index]);
            Assert.Equal(skill.Key, game.Get<ISkillInfoViewModel>().Key);
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.2);
        }
    }

    [Fact]
    public void The_landscape_behind_a_hero_is_loaded_while_the_player_looks_at_the_list()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.Stage.Display.Forget(unusedSince: long.MaxValue);
        game.EnterTavern();
        Assert.True(SpinWait.SpinUntil(() => game.Stage.Resources.GetSprite("battle/desert/0").IsPrepared, TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void The_tooltip_of_a_skill_shows_its_name_even_after_another_hero_was_selected()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes());
        game.EnterTavern();

        Assert.All(["Kestrel", "Tappet"], name =>
        {
            HeroInfoView window = game.ShowHero(name);
            game.Stage.Input.MovePointer(window.Skills[0].ScreenPoint());
            game.Stage.RunFor(0.6);

            Skill skill = game.Get<ITavernModel>().CurrentHero.Value!.Skills.Value[0];
            Assert.Contains(game.Get<ILocalization>().GetText(skill.Key + "_name"), game.Stage.Texts());
            game.Stage.Tap("back");
        });
    }

    [Fact]
    public void The_stats_window_of_a_hero_shows_equipment_stats_only_if_the_hero_wears_equipment()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes();
            seed.Player.Heroes.Single(hero => hero.Name == "Bruno").UnequipEquipment(3);
        });
        game.EnterTavern();

        Assert.Equal([false, true, false], new[] { "Bruno", "Kestrel", "Bruno" }.Select(WearsSomething));

        bool WearsSomething(string name)
        {
            game.ShowHero(name);
            game.Stage.Click(game.Stage.Views<Image>().Single(image => image.Sprite?.Name == "icon/info" && image.IsShown()));
            game.Stage.RunFor(0.2);
            game.Stage.Picture($"hero-numbers-{name}");

            StatsBlockView[] blocks = game.Shown<StatsBlockView>();
            float ownWidth = blocks[0].Get<RectTransform>()!.Rect.Width;
            Assert.Equal(blocks.Length > 1, ownWidth < 500);
            game.Stage.Tap("close");
            game.Stage.Tap("back");
            return blocks.Length > 1;
        }
    }

    [Fact]
    public void The_displayed_basic_stats_of_a_hero_add_up_to_the_displayed_sum()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes();
            seed.Player.Heroes.Single(hero => hero.Name == "Bruno").UnequipEquipment(3);
        });
        game.EnterTavern();
        game.ShowHero("Bruno");
        game.Stage.Click(game.Stage.Views<Image>().Single(image => image.Sprite?.Name == "icon/info" && image.IsShown()));
        game.Stage.RunFor(0.2);

        string[] words = game.Shown<HeroStatsWindowView>().Single().Words();
        decimal[] stats = [.. new[] { "Strength:", "Dexterity:", "Endurance:", "Tech:" }.Select(After)];
        Assert.Contains(stats, stat => stat % 1 != 0);
        Assert.Equal((double)stats.Sum(), (double)After("Sum of stats"), tolerance: 0.025);

        // Returns the first number after the name of a stat. Skips the formula between them.
        decimal After(string name) => words.SkipWhile(word => word != name).Skip(1)
            .Select(word => decimal.TryParse(word, CultureInfo.InvariantCulture, out decimal number) ? number : (decimal?)null)
            .First(number => number is not null)!.Value;
    }

    [Theory]
    [InlineData("12.345", "12.34%")]
    [InlineData("12.355", "12.36%")]
    public void The_chance_for_a_critical_hit_is_rounded_to_two_decimal_places(string chance, string shown)
    {
        var constants = Substitute.For<ICreatureConstants>();
        constants.PhysicalResistanceMod.Returns(1);
        constants.ThermicalResistanceMod.Returns(1);
        constants.ChemicalResistanceMod.Returns(1);
        var critical = new StatViewModel(StatType.Critical, StatGroup.Chance, decimal.Parse(chance, CultureInfo.InvariantCulture));
        var hero = Substitute.For<IHeroViewModel>();
        hero.CreatureConstants.Returns(constants);
        hero.CommonStats.Returns([critical]);
        var window = Substitute.For<IHeroStatsWindowViewModel>();
        window.IsActive.Returns(new ModelItem<bool>(true));
        window.IsInteractive.Returns(new ModelItem<bool>(true));
        window.CurrentHero.Returns(new ModelItem<IHeroViewModel?>(hero));

        using var test = new TestWindow("HeroStatsWindow", bind => bind.BindInstance(window));

        Assert.Contains(shown, test.Stage.Views<HeroStatsWindowView>().Single().Words());
    }

    [Fact]
    public void After_a_hero_has_reached_a_new_level_the_window_shows_the_increase_of_health_and_power()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes();
            seed.Player.Tavern.Level = 5;
        });
        game.EnterTavern();
        HeroInfoView window = game.ShowHero("Tappet");
        int health = Health(), power = Power();

        game.Stage.Click(window.UpgradeButtonInfo.Button);
        game.RunUntil(() => Health() > health); // not longer, because the window shows the changes for only two seconds
        game.Stage.Picture("hero-level");

        Assert.True(Power() > power);
        Assert.Equal([$"{Health() - health}", $"{Power() - power}"], Changes());
        game.Stage.RunFor(2);
        Assert.Empty(Changes());

        IEnumerable<string> Changes() => window.GetAllInChildren<ValueChangeView>().Take(2).SelectMany(change => change.Words());
        int Health() => int.Parse(game.Get<IHeroInfoViewModel>().HealthLabel.Value);
        int Power() => int.Parse(game.Get<IHeroInfoViewModel>().HeroPowerLabel.Value);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void If_a_hero_gets_another_weapon_the_power_changes_by_the_displayed_amount(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes()
            .GiveEquipment("weapon_quiet_crossbow", RarityEnum.SupaLegendary)
            .GiveEquipment("weapon_second_hand_rifle", RarityEnum.Epic)
            .GiveEquipment("weapon_quiet_crossbow", RarityEnum.Rare)
            .GiveEquipment("weapon_second_hand_rifle", RarityEnum.Uncommon)
            .GiveEquipment("weapon_second_hand_rifle")
            .Give("talisman_lighter"));
        game.SetLanguage(language);
        game.EnterTavern();
        HeroInfoView hero = game.ShowHero("Kestrel");
        game.Stage.Click(hero.GetAllInChildren<HeroEquipmentCell>()[3]);
        game.Stage.Picture($"equipment-{language}");

        // The second weapon in the list is weaker than the equipped one.
        EquipmentSelectItemView[] lines = game.Shown<EquipmentSelectItemView>();
        string promised = lines[1].Words()[2];
        int before = Power();
        game.Stage.Click(lines[1].EquipButton.RectTransform);
        game.Settle();
        game.Stage.RunFor(1.5);
        game.Stage.Tap("close");
        game.Stage.Picture($"hero-equipped-{language}");
        Assert.Equal(promised, Change());
        Assert.Equal(promised, $"{Math.Abs(Power() - before)}");

        before = Power();
        game.Stage.Click(hero.GetAllInChildren<HeroEquipmentCell>()[3]);
        game.Stage.RunFor(0.2);

        // A click on the image of the equipped item opens its details, but does not take the item off.
        game.Stage.Click(game.Shown<EquipmentCurrentItemView>().Single().GetInChildren<CellContentView>()!);
        game.Settle();
        Assert.Equal(before, Power());

        game.Stage.Tap("tavern_equipmentselect_button_unequip");
        game.Settle();
        game.Stage.RunFor(2); // waits until the number for the previous change of power has disappeared
        game.Stage.Picture($"equipment-empty-{language}");
        game.Stage.Tap("close");
        Assert.Equal($"{before - Power()}", Change());
        game.AssertSameAfterLogin();

        int Power() => int.Parse(game.Get<IHeroInfoViewModel>().HeroPowerLabel.Value);
        string Change() => hero.GetAllInChildren<ValueChangeView>()[1].Words().Single();
    }

    [Fact]
    public void A_hero_cannot_wear_a_second_item_of_the_same_type()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().NamedHeroes()
            .GiveEquipment("jewelry_slow_watch").GiveEquipment("jewelry_slow_watch", RarityEnum.Epic));
        game.EnterTavern();
        HeroInfoView hero = game.ShowHero("Bunker");
        HeroEquipmentCell[] slots = [.. hero.GetAllInChildren<HeroEquipmentCell>()];
        Assert.True(slots[2].HasChoice);
        game.Stage.Click(slots[1]);
        game.Stage.Picture("equipment-watches");
        Assert.Contains(game.Get<ILocalization>().GetText("tavern_equipmentselect_no_power"), game.Stage.Texts());
        game.Stage.Click(game.Shown<EquipmentSelectItemView>()[0].EquipButton.RectTransform);
        game.Settle();
        Assert.True(game.Shown<EquipmentSelectItemView>().Single().EquipButton.Interactable);
        game.Stage.Tap("close");
        Assert.False(slots[2].HasChoice);

        game.Stage.Click(slots[2]);
        EquipmentSelectItemView second = game.Shown<EquipmentSelectItemView>().Single();
        Assert.False(second.EquipButton.Interactable);
        game.Stage.RunFor(0.5);
        game.Stage.Click(second.EquipButton.RectTransform);
        game.Stage.Picture("equipment-second-watch");

        Assert.Contains(game.Get<ILocalization>().GetText("tavern_equipmentselect_text_equipsametypes"), game.Stage.Texts());
    }

    [Fact]
    public void The_button_for_the_best_equipment_fills_all_slots_of_a_hero_one_after_another()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes()
                .GiveEquipment("jewelry_slow_watch").GiveEquipment("weapon_quiet_crossbow").Give("talisman_lighter");
            seed.Player.Heroes.Single(hero => hero.Name == "Kestrel").UnequipEquipment(3);
        });
        game.EnterTavern();
        IHero[] rows = [.. game.Shown<BarHeroItemView>().Select(row => row.CurrentHero)];
        int row = Array.FindIndex(rows, hero => hero.Name == "Kestrel");
        game.Stage.Click(game.ShowHero("Kestrel").GetAllInChildren<HeroEquipmentCell>()[2]);
        game.Stage.RunFor(0.3);

        string label = game.Get<ILocalization>().GetText("tavern_equipmentselect_button_equipbest");
        Button best = game.Stage.Labels().Single(text => text.Text == label).GetInParents<Button>()!;
        var position = best.RectTransform.Position;
        List<string> given = [];
        while (best.Interactable)
        {
            game.Stage.Click(best);
            game.Stage.RunFor(0.3);
            given.Add(game.Get<ITavernModel>().CurrentItem.Value!.Key);
            Assert.Equal(position, best.RectTransform.Position);
        }

        game.Stage.Picture("equipment-dressed");
        Assert.Equal(["jewelry_slow_watch", "weapon_quiet_crossbow", "talisman_lighter"], given);
        game.Stage.Tap("close");

        string[] round = [.. Enumerable.Repeat("right", rows.Length), "left"];
        IHero?[] below = [.. rows[(row + 1)..], .. rows[..(row + 1)]];
        Assert.Equal([.. below, below[^2]], round.Select(Follow).ToArray());
        game.AssertSameAfterLogin();

        IHero? Follow(string arrow)
        {
            game.Stage.Click(game.Stage.Views<Image>().Single(image => image.Sprite?.Name == "kit/sign_" + arrow && image.IsShown()));
            game.Stage.RunFor(0.3);
            return game.Get<ITavernModel>().CurrentHero.Value;
        }
    }

    [Fact]
    public void An_item_that_was_merged_into_a_talisman_is_no_longer_offered_for_an_empty_slot()
    {
        using TestClient game =
            TestClient.Watch(seed => seed.Veteran().NamedHeroes().GiveEquipment("jewelry_slow_watch").Give("talisman_lighter"));
        game.EnterTavern();
        HeroEquipmentCell slot = game.ShowHero("Bunker").GetAllInChildren<HeroEquipmentCell>().ElementAt(2);
        Assert.True(slot.HasChoice);

        IReadOnlyModelItemList<IItem> items = game.Get<IWarehouseModel>().Items;
        ITalismanWindowModel merging = game.Get<ITalismanWindowModel>();
        merging.SetTalisman(items.OfType<ITalismanItem>().Single(), TalismanLocation.Warehouse, heroId: 0);
        merging.UpgradeTalisman([items.Single(item => item.Key == "jewelry_slow_watch").Id]);
        game.Settle();

        Assert.False(slot.HasChoice);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void When_a_hero_is_promoted_the_player_can_choose_between_two_classes(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes().Give("questitem_manual", 3);
            seed.Player.Tavern.Level = 5;
        });
        game.SetLanguage(language);
        game.EnterTavern();
        HeroInfoView hero = game.ShowHero("Petra");
        game.Stage.Picture($"hero-promote-{language}");

        game.Stage.Click(hero.UpgradeButtonInfo.Button);
        game.RunUntil<PromoteHeroDialogState>();
        game.Stage.Picture($"promotion-{language}");
        Assert.Equal(2, game.Shown<PromoteHeroDataItemView>().Length);
        game.Stage.Tap("promote");
        game.Settle();
        game.Stage.RunFor(0.2);

        Assert.IsType<HeroInfoDialogState>(game.Window);
        Assert.Equal(2, game.Get<IHeroInfoViewModel>().MasterLevel.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_player_cannot_afford_a_promotion_its_button_is_disabled_and_shows_the_reason_after_a_click()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().NamedHeroes().Set(CurrencyEnum.Soft, 0);
            seed.Player.Tavern.Level = 5;
        });
        game.EnterTavern();
        game.Stage.Click(game.ShowHero("Petra").UpgradeButtonInfo.Button);
        game.RunUntil<PromoteHeroDialogState>();
        game.Stage.RunFor(0.5);
        Button promote = game.Shown<PromoteHeroDataItemView>()[0].GetAllInChildren<Button>()[^1];
        Assert.False(promote.Interactable);

        game.Stage.Click(promote);
        game.Stage.RunFor(0.2);
        game.Stage.Picture("promotion-too-dear");

        Assert.Contains(game.Get<ILocalization>().GetText("not_enough_resources"), game.Stage.Texts());
    }
}
