using System.Numerics;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Widgets;

namespace Cinderlot.Client.View.Tests.Workshop;

public sealed class CraftingTests
{
    private const string Rifle = "weapon_second_hand_rifle_name";

    [Fact]
    public void A_crafted_item_has_the_selected_rarity_and_mod_and_can_be_crafted_again()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply().Give("mod_strength_common", 2));
        game.Get<IWorkshopModel>().Upgrade();
        game.EnterWorkshop();
        game.Do("workshop_label_tab_weapon");
        game.Do(Rifle);
        game.Do("craft_equip_rarity_choose_button");
        game.Stage.Click(game.Stage.Views<RaritySelectWindowRarityButtonView>().Single(button => button.Words().Contains("Uncommon")));
        game.Stage.RunFor(0.4);
        game.TapImage("sign_add");
        game.Stage.Click(game.Stage.Views<ModsPanelView>().Single(panel => panel.Words().Contains("Strength")).FirstCell!);
        game.Stage.RunFor(0.4);
        game.Do("workshop_equipcraft_modlist_modinfo_choose");

        game.Stage.Tap("general_craft");
        game.RunUntil(() => game.Stage.Texts().Contains("Skip"));
        game.Stage.RunFor(0.4);
        game.Stage.Picture("craft-reveal");
        Vector2 skip = game.Stage.Labels().Single(label => label.Text == "Skip" && label.IsShown()).ScreenPoint();
        AssertShowsTheNewPiece(pieces: 1);
        game.Stage.Picture("craft-result");
        game.Stage.Click(skip); // the animation has ended, so a click on its Skip button has no effect
        AssertShowsTheNewPiece(pieces: 1);
        game.Do("equipcraft_repeat");
        AssertShowsTheNewPiece(pieces: 2);

        game.Stage.Tap("equipcraft_repeat");
        Assert.Contains(game.Get<ILocalization>().GetText("equipcraft_repeat_nomods"), game.Stage.Texts());
        game.Stage.Picture("craft-no-mod");
        AssertShowsTheNewPiece(pieces: 2);
        game.AssertSameAfterLogin();

        void AssertShowsTheNewPiece(int pieces)
        {
            game.Settle();
            game.Stage.RunFor(4);
            EquipmentItem[] made = [.. game.OnServer.Inventory.EquipmentInventory.Items.OfType<EquipmentItem>()];
            Assert.Equal((pieces, RarityEnum.Uncommon), (made.Length, made[^1].Rarity));
            Assert.Equal(
                made[^1].StatValues.Select(stat => (int)stat.Value).OrderDescending().Select(value => $"{value}"),
                game.Stage.Views<CraftResultWindowView>().Single().GetAllInChildren<StatView>()
                    .Where(row => row.IsShown()).Select(row => row.Words()[^1]));
        }
    }

    [Fact]
    public void The_list_of_mods_begins_with_those_that_the_player_has_even_if_he_has_just_crafted_them()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply().Give("material_blank_common"));
        game.Get<IWorkshopModel>().Upgrade();
        game.EnterWorkshop();
        game.Do("workshop_label_tab_mod");
        string mod = game.Get<ILocalization>().GetText("mod_endurance_name");
        game.Stage.Click(game.Stage.Labels().First(label => label.Text.StartsWith(mod, StringComparison.Ordinal)));
        game.Stage.RunFor(0.4);
        game.Do("workshop_itemcraft_craft_x1");
        game.Stage.RunFor(5);
        game.Do("close");
        game.Do("back");

        game.Do("workshop_label_tab_weapon");
        game.Do(Rifle);
        game.Do("craft_equip_rarity_choose_button");
        game.Stage.Click(game.Stage.Views<RaritySelectWindowRarityButtonView>().Single(button => button.Words().Contains("Uncommon")));
        game.Stage.RunFor(0.4);
        game.TapImage("sign_add");

        // The player already had a mod for a random stat.
        Assert.Equal(
            [true, true, false],
            game.Stage.Views<ModsPanelView>().Where(panel => panel.IsShown()).Take(3).Select(panel => panel.HasOwned));
    }

    [Fact]
    public void The_cogs_in_the_workshop_turn_during_crafting_and_then_stop()
    {
        using var test = new TestWindow("Well", _ => { });
        ItemCraftAnimationView wheel = new WidgetGrid(test.Stage, 1080, 1920).Add<ItemCraftAnimationView>("ForgeWheel");
        Transform cog = wheel.GetAllInChildren<Image>().Single(image => image.Sprite?.Name == "kit/forge_cog_iron").Transform;

        wheel.ShowAnimation("Textures/Inventory/weapon_ladle", RarityEnum.Rare);
        test.Stage.RunFor(2);
        Assert.Equal(12, cog.Angle, tolerance: 0.5f);

        wheel.Approve();
        test.Stage.RunFor(4);
        float end = cog.Angle;
        test.Stage.RunFor(1);
        Assert.Equal(end, cog.Angle);

        wheel.ShowAnimation("Textures/Inventory/weapon_ladle", RarityEnum.Rare);
        test.Stage.RunFor(1);
        wheel.HideAnimation();
        end = cog.Angle;
        test.Stage.RunFor(1);
        Assert.Equal(end, cog.Angle);
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(1.8)]
    public void The_player_can_skip_the_crafting_animation_to_see_the_crafted_item_immediately(double after)
    {
        using var test = new TestWindow("Well", _ => { });
        ItemCraftAnimationView wheel = new WidgetGrid(test.Stage, 1080, 1920).Add<ItemCraftAnimationView>("ForgeWheel");
        Transform cog = wheel.GetAllInChildren<Image>().Single(image => image.Sprite?.Name == "kit/forge_cog_iron").Transform;
        int rests = 0;
        wheel.OnRest += () => rests++;

        wheel.ShowAnimation("Textures/Inventory/weapon_ladle", RarityEnum.Rare);
        wheel.Approve();
        test.Stage.RunFor(after);
        wheel.ForceAnimation();
        test.Stage.RunFor(0.15);
        float end = cog.Angle;
        Assert.Equal(1, rests);

        test.Stage.RunFor(2);
        Assert.Equal((1, end), (rests, cog.Angle));
    }

    [Fact]
    public void If_the_request_to_craft_an_item_was_lost_no_crafted_item_is_shown()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply());
        game.EnterWorkshop();
        game.Do("workshop_label_tab_weapon");
        game.Do(Rifle);
        game.Connection.Requests.Hold();
        game.Stage.Tap("general_craft");
        game.Stage.RunFor(2);

        game.CutAndReconnect();
        game.Stage.RunFor(2);

        Assert.IsType<DrawingsState>(game.Window);
        Assert.False(game.Stage.Views<CraftResultWindowView>().Single().IsShown());
        Assert.Empty(game.OnServer.Inventory.EquipmentInventory.Items);
        game.Do(Rifle);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("Russian", "workshop_label_tab_weapon", Rifle, "general_craft")]
    [InlineData("Russian", "workshop_label_tab_material", "material_plate_common_name", "workshop_itemcraft_craft_x1")]
    [InlineData("English", "workshop_label_tab_material", "material_plate_common_name", "workshop_itemcraft_craftmax")]
    [InlineData("English", "workshop_label_tab_special", "car_fuel_1_name", "workshop_itemcraft_craft_x1")]
    public void If_the_player_cannot_pay_for_a_craft_the_button_is_disabled_and_shows_the_reason_after_a_click(
        string language, string tab, string design, string craft)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Set(ResourceEnum.Scrap, 0));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        game.Do(tab);
        game.Do(design);
        string label = game.Get<ILocalization>().GetText(craft);
        string explanation = game.Get<ILocalization>().GetText("not_enough_resources");
        int before = game.Stage.Texts().Count(text => text == explanation);
        Assert.Contains(game.Get<ILocalization>().GetText("equipcraft_conditionscrap"), game.Stage.Texts());
        Assert.False(game.Stage.Labels().Single(each => each.Text == label).GetInParents<Button>()!.Interactable);

        game.Stage.Tap(craft);
        game.Stage.RunFor(0.5);
        game.Stage.Picture($"{craft}-missing");
        Assert.Equal(before + 1, game.Stage.Texts().Count(text => text == explanation));
    }

    [Theory]
    [InlineData("English", "Materials")]
    [InlineData("Russian", "Материалах")]
    public void If_a_material_for_crafting_is_missing_the_window_says_where_it_can_be_made(string language, string tab)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Set(ResourceEnum.Scrap, 20_000).Set(ResourceEnum.Parts, 20_000));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IWorkshopModel>().Upgrade();
        game.EnterWorkshop();
        game.Do("workshop_label_tab_weapon");
        game.Do(Rifle);
        Assert.DoesNotContain(game.Stage.Texts(), text => text.Contains(tab));

        game.Get<IEquipmentCraftWindowViewModel>().SetRarity(RarityEnum.Uncommon);
        game.Stage.RunFor(0.4);

        game.Stage.Picture($"craft-material-{language}");
        Assert.Contains(game.Stage.Texts(), text => text.Contains(tab));
    }

    [Theory]
    [InlineData("English", "material_plate_common", true)]
    [InlineData("Russian", "material_plate_common", true)]
    [InlineData("English", "material_blank_common", false)]
    public void The_crafting_window_for_mods_says_where_the_required_blank_can_be_made_if_the_player_has_none(
        string language, string held, bool isExplained)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give(held));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        game.Do("workshop_label_tab_mod");
        string name = game.Get<ILocalization>().GetText("mod_strength_name");
        game.Stage.Click(game.Stage.Labels().Single(label => label.Text.StartsWith(name, StringComparison.Ordinal)));
        game.Stage.RunFor(0.4);

        game.Stage.Picture($"craft-mod-{language}-{held}");
        Assert.Equal(isExplained, game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("equipcraft_conditionmaterials")));
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_button_for_crafting_the_highest_possible_amount_shows_this_amount(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Set(ResourceEnum.Scrap, 5_739));
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterWorkshop();
        game.Do("workshop_label_tab_material");
        game.Do("material_plate_common_name");
        game.Stage.Picture($"workshop-whole-store-{language}");
        Assert.DoesNotContain(game.Stage.Views<ItemCraftWindowView>().Single().GetAllInChildren<TextLabel>(), label => label.IsCut);

        int most = game.Get<IItemCraftWindowViewModel>().QuantitySlider.MaxValue.Value;
        Assert.Contains($"{game.Get<ILocalization>().GetText("workshop_itemcraft_craftmax")}: {most}", game.Stage.Texts());
        game.Do("close");
        Assert.IsType<DrawingsState>(game.Window);
        Assert.Equal(5_739, game.OnServer.ResourcesHolder.Resources[ResourceEnum.Scrap].Amount);
    }

    [Fact]
    public void Crafting_a_quest_item_shows_the_same_animation_as_other_items()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Player.Workshop
            .Learn(Brassfold.Cinderlot.Lib.Model.Workshop.DrawingFactory.Create("design_mirror_ball", seed.Stuff, new(seed.Stuff))));
        game.EnterWorkshop();
        game.Do("workshop_label_tab_special");
        game.Do("questitem_mirror_ball_name");
        game.Do("workshop_itemcraft_craft_x1");
        game.Stage.RunFor(1.4);
        game.Stage.Picture("workshop-story-thing-hot");

        game.Stage.RunFor(4);
        game.Stage.Picture("workshop-story-thing");
        game.Do("general_take");

        Assert.IsType<DrawingsState>(game.Window);
        Assert.True(game.OnServer.Inventory.Contains("questitem_mirror_ball", 1));
        game.Do("questitem_mirror_ball_name");
        Assert.DoesNotContain(game.Stage.Views<QuestItemView>(), view => view.IsShown());
    }

    [Fact]
    public void The_amount_typed_for_crafting_is_limited_to_what_the_materials_allow()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Set(ResourceEnum.Scrap, 100));
        game.EnterWorkshop();
        game.Do("workshop_label_tab_material");
        game.Do("material_plate_common_name");
        IReadOnlyModelItem<int> amount = game.Get<IItemCraftWindowViewModel>().AmountField.Amount;
        InputField field = game.Stage.Views<AmountFieldView>().Single().Get<InputField>()!;

        Type("99", Key.Return);
        Assert.Equal((3, "3"), (amount.Value, field.Text));
        Type("1", Key.Escape);
        Assert.Equal((3, "3"), (amount.Value, field.Text));
        Assert.IsType<CraftState>(game.Window);

        game.Do("workshop_itemcraft_craft_x1");
        Assert.Equal(10, game.OnServer.ResourcesHolder.Resources[ResourceEnum.Scrap].Amount);
        game.AssertSameAfterLogin();

        void Type(string text, Key end)
        {
            game.Stage.Click(field);
            game.Stage.Type(text);
            game.Stage.Press(end);
            game.Stage.RunFor(0.1);
        }
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 1, 0, "2")]
    [InlineData(0.1f, 0.9f, 1, 0, "2")] // the mouse moves during the click
    [InlineData(0.9f, 0.1f, 1, 0, "2")]
    [InlineData(0.9f, 0.9f, 2, 0.1, "2")] // a double click
    [InlineData(0.9f, 0.9f, 2, 1, "12")]
    [InlineData(0.1f, 0.1f, 2, 1, "21")]
    public void The_first_click_on_the_amount_selects_it_and_a_later_click_places_the_caret(
        float pressX, float releaseX, int clicks, double pause, string expected)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Set(ResourceEnum.Scrap, 1_000));
        game.EnterWorkshop();
        game.Do("workshop_label_tab_material");
        game.Do("material_plate_common_name");
        InputField field = game.Stage.Views<AmountFieldView>().Single().Get<InputField>()!;

        for (int click = 0; click < clicks; click++)
        {
            game.Stage.Drag(field.ScreenPoint(pressX), field.ScreenPoint(releaseX));
            game.Stage.RunFor(pause);
        }

        game.Stage.Type("2");

        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void The_player_can_scroll_the_list_of_designs_that_a_workshop_upgrade_will_unlock()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Supply());
        game.EnterWorkshop();
        game.Do("workshop_button_upgrade");
        UnlockedDrawingView[] designs = [.. game.Stage.Views<UnlockedDrawingView>().Where(design => design.IsShown())];
        Assert.Equal(game.Get<IWorkshopModel>().UpgradeUnlockedReceipts.Count, designs.Length);

        ScrollView list = designs[^1].GetInParents<ScrollView>()!;
        Assert.False(IsInSight(designs[^1]));
        for (int drag = 0; drag < 6; drag++) game.Stage.Drag(list.ScreenPoint(y: 0.1f), list.ScreenPoint(y: 0.9f));
        game.Stage.RunFor(1);
        Assert.True(IsInSight(designs[^1]));

        game.Do("general_button_upgrade");
        Assert.Equal(2, game.Get<IWorkshopModel>().CurrentLevel.Value);
        game.Do("close");
        Assert.IsType<HubState>(game.Window);

        bool IsInSight(Component design) => list.RectTransform.WorldRect.Contains(design.RectTransform.WorldRect.Center);
    }
}
