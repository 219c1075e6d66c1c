/*
 * Clicks through the workshop of a seeded player and checks the texts, labels and windows that
 * appear. In each test TestClient.Watch receives the seed, EnterWorkshop scrolls to the building
 * and taps it, and Do taps a localization key, waits for the server and runs the stage for 0.4
 * seconds. Steps without a text to tap use TapImage or a click on a view instead. Tests that run
 * in two languages set the language before they enter the workshop and add it to the names of
 * their pictures, so that the runs do not share a name.
 */
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Model.Workshop;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.View.Workshop;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Warehouse;

namespace Cinderlot.Client.View.Tests.Workshop;

public sealed class WorkshopScreenTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_rifle_can_be_crafted_with_clicks_alone(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply());
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        game.Stage.Picture($"workshop-kinds-{language}");

        game.Do("workshop_label_tab_weapon");
        game.Stage.Picture($"workshop-{language}");
        game.Do("weapon_second_hand_rifle_name");
        game.Stage.Picture($"craft-{language}");
        game.Do("general_craft");
        // Do has already run the stage for 0.4 seconds, so this picture is taken about 0.9 seconds
        // after the server's answer, while the next one waits 3 seconds more for the result.
        game.Stage.RunFor(0.5);
        game.Stage.Picture($"craft-reveal-{language}");
        game.Stage.RunFor(3);
        game.Stage.Picture($"craft-result-{language}");
        game.Do("equipcraft_to_tavern");
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void An_empty_list_of_blueprints_shows_where_the_player_can_find_some(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        // The hint is looked up after the language has been set, so the same assertions work for
        // both languages.
        string hint = game.Get<ILocalization>().GetText("workshop_no_plans");

        game.Do("workshop_label_tab_blueprint");
        game.Stage.Picture($"workshop-plans-{language}");
        Assert.Contains(hint, game.Stage.Texts());

        game.Do("general_button_back");
        game.Do("workshop_label_tab_weapon");
        // The hint belongs to the empty blueprint list alone: it must disappear once a tab with
        // items is open.
        Assert.DoesNotContain(hint, game.Stage.Texts());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Blueprints_can_be_filtered_only_if_there_are_any(bool hasBlueprint)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            // This gift is the only difference between the two runs, so it alone decides whether
            // the filter is shown.
            if (hasBlueprint) seed.Give("blueprint_quiet_crossbow");
            seed.Veteran();
        });
        game.EnterWorkshop();

        game.Do("workshop_label_tab_blueprint");

        // One comparison covers both directions: the filter's label must be present with a
        // blueprint and absent without one.
        Assert.Equal(hasBlueprint, game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("workshop_label_showavailable")));
    }

    [Fact]
    public void The_progress_of_a_blacksmith_just_below_the_next_level_is_not_shown_as_100_percent()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            Blacksmith smith = seed.Veteran().Player.Workshop.Blacksmith;
            smith.SetLevel(9);
            // One point is missing to the next level, which ordinary rounding to two decimals
            // could turn into 100%. The threshold is read after the level has been set.
            smith.SetExperience(smith.LevelExperince - 1);
        });
        game.EnterWorkshop();
        game.Stage.Picture("workshop-smith-almost");

        // Assert.Single also fails if the same percentage appears twice.
        TextLabel progress = Assert.Single(game.Stage.Labels(), label => label.Text == "99.99%");
        Assert.InRange(progress.PixelSize(), 30, 40);
    }

    [Fact]
    public void The_whole_panel_of_the_blacksmith_can_be_clicked_and_not_only_the_button_at_its_end()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.EnterWorkshop();

        game.TapImage("person-hob");

        Assert.IsType<BlacksmithInfoState>(game.Window);
    }

    /// <summary>
    /// The highest level is computed from the seed's own Stuff, so the test does not depend on a
    /// fixed number of levels.
    /// </summary>
    [Fact]
    public void If_the_blacksmith_has_the_highest_level_no_next_level_is_mentioned()
    {
        using TestClient game = TestClient.Watch(seed =>
            seed.Veteran().Player.Workshop.Blacksmith.SetLevel(new StuffHelper(seed.Stuff).GetBlacksmithMaxLevel()));
        game.EnterWorkshop();
        game.TapImage("info");
        game.Stage.Picture("workshop-smith-highest");

        Assert.Contains(game.Get<ILocalization>().GetText("general_maxlvl"), game.Stage.Texts());
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("workshop_mech_label_nobonus"), game.Stage.Texts());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_window_of_the_workshop_can_be_opened_and_closed_with_clicks(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply().Give("mod_strength_common", 3).Give("mod_speed_rare"));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        Look("workshop_button_upgrade", "workshop-upgrade");
        game.Do("close");
        game.TapImage("info");
        game.Stage.Picture($"workshop-smith-{language}");
        game.Do("close");

        game.Do("workshop_label_tab_material");
        Look("material_plate_common_name", "workshop-amount");
        // The amount window is left with Escape, and the back button then returns from the
        // materials to the tabs, where the armor tab can be tapped.
        game.Escape();
        game.Do("general_button_back");

        game.Do("workshop_label_tab_armor");
        game.Do("armor_road_vest_name");
        Look("craft_equip_rarity_choose_button", "workshop-grades");
        game.Do("close");
        game.TapImage("sign_add");
        game.Stage.Picture($"workshop-mods-{language}");
        // Only a panel that is shown can be clicked, hence the filter before its cell is taken. A
        // direct click has no built-in wait, unlike Do, so the stage must run before the picture.
        game.Stage.Click(game.Stage.Views<ModsPanelView>().First(panel => panel.IsShown()).GetInChildren<CellContentView>()!);
        game.Stage.RunFor(0.4);
        game.Stage.Picture($"workshop-mod-{language}");
        game.Do("workshop_equipcraft_modlist_modinfo_choose");
        game.Stage.Picture($"craft-mod-{language}");

        void Look(string key, string picture)
        {
            game.Do(key);
            game.Stage.Picture($"{picture}-{language}");
        }
    }
}
