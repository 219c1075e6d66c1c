using System.Numerics;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.Promocode;

namespace Cinderlot.Client.View.Tests.Developer;

public sealed class ToolsTests
{
    private static readonly Key[] Keys = [Key.F2, Key.F3, Key.F4, Key.F5, Key.F6, Key.F7];

    [Fact]
    public void Without_developer_tools_the_game_shows_no_developer_panels_and_no_version()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.Stage.RunFor(3); // until the animated counters have stopped
        string[] texts = game.Stage.Texts();

        foreach (Key key in Keys) game.Stage.Press(key);

        Assert.Equal(texts, game.Stage.Texts());
        Assert.Empty(game.Stage.Views<ToolBehaviour>());
        Assert.False(game.Stage.Views<VersionView>().Single().GetInChildren<TextLabel>()!.Enabled);
    }

    [Fact]
    public void Each_function_key_and_each_tab_opens_its_developer_panel_and_closes_the_previous_one()
    {
        using TestClient game = StartTools().Launch();
        game.RunFrames(3);
        foreach (Key key in Keys) game.Stage.Press(key);
        Assert.Empty(Shown(game));

        game.LogIn(seed => seed.Veteran());
        Assert.True(game.Stage.Views<VersionView>().Single().GetInChildren<TextLabel>()!.Enabled);

        foreach (Key key in Keys)
        {
            Open(game, key);
            game.Stage.Picture($"tools-{key}");
            Assert.Equal(key, Assert.Single(Shown(game)).EnableKeyCode);
        }

        game.Stage.Press(Key.F7);
        Assert.Empty(Shown(game));

        Open(game, Key.F2);
        Button openTab = game.Stage.Views<ToolsView>().Single().GetAllInChildren<Button>().First(button => button.IsChosen);
        game.Stage.Click(openTab.Transform.Parent!.Children[3]);
        Assert.Equal(Key.F5, Assert.Single(Shown(game)).EnableKeyCode);
    }

    [Fact]
    public void While_a_developer_panel_is_open_the_window_behind_it_receives_no_keys()
    {
        using TestClient game = Start();
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Stage.RunFor(0.5);
        game.Stage.Tap("settings_promo_button");
        InputField code = game.Stage.Views<PromocodeView>().Single().GetInChildren<InputField>()!;
        Assert.True(code.IsFocused);

        Open(game, Key.F2);
        game.Stage.Type("leather_rare");
        Assert.Contains("material_leather_rare", game.Stage.Texts());
        Assert.DoesNotContain("material_plate_rare", game.Stage.Texts());

        game.Stage.Press(Key.Escape); // leaves the search field
        game.Stage.RunFrames();
        game.Stage.Press(Key.Escape);
        Assert.Empty(Shown(game));
        Assert.IsType<PromocodeState>(game.Window);

        game.Stage.RunFrames(2);
        game.Stage.Type("LAMP");
        Assert.Equal("LAMP", code.Text);
    }

    [Fact]
    public void Each_of_several_quick_clicks_in_the_developer_panel_creates_an_item()
    {
        using TestClient game = Start();
        Open(game, Key.F2);
        Vector2 option = game.Stage.Labels().Single(label => label.Text == "material_plate_rare").ScreenPoint();

        for (int i = 0; i < 3; i++) game.Stage.Click(option);
        game.Settle();

        Assert.Equal(3, game.Get<IWarehouseModel>().Peek("material_plate_rare"));
    }

    [Fact]
    public void The_test_scene_can_be_opened_from_the_developer_panel_for_errors_and_closed_again()
    {
        using TestClient game = Start();
        Open(game, Key.F7);
        Touch(game, "Test scene");
        game.RunUntil<ITestState>();
        game.CutAndReconnect();
        game.Stage.RunFor(6);
        game.Stage.Picture("tools-test-scene");
        Assert.Empty(Shown(game));

        Touch(game, "Back to town");
        game.RunUntil<DowntownState>();
    }

    [Fact]
    public void The_developer_panel_can_move_a_quest_to_another_node_with_a_few_clicks()
    {
        using TestClient game = Start(TestWorld.Town);
        Open(game, Key.F4);
        game.Stage.Type("1484");
        Touch(game, "Quest id: 1484");
        game.Stage.Type("80");
        game.Stage.Picture("tools-quest-stages");
        Touch(game, "Stage: 80 (ChangeQuestLog with id: 14)");
        Touch(game, "Jump");

        Assert.Equal("quest_1484_log_80", game.Get<IQuestManager>().Logs.Single(log => log.ID == 1484).DescriptionKey.Value);
    }

    [Fact]
    public void The_developer_panel_can_create_equipment_on_the_map_and_in_a_battle()
    {
        using TestClient game = Start(seed: seed => seed.Veteran().Squad(10));
        var field = new TestBattle(game);
        field.Depart();
        game.RunUntil<IStayOnMapState>();
        Open(game, Key.F6);
        game.Stage.Type("rifle");
        Touch(game, "weapon_second_hand_rifle");
        Touch(game, "Add mod");
        game.Stage.Type("strength_rare");
        Touch(game, "mod_strength_rare");
        Touch(game, "affix_strength_rare");
        Touch(game, "Add mod");
        game.Stage.Type("chance_rare");
        game.Stage.Picture("tools-forge-map");
        Touch(game, "mod_hitchance_rare");
        Touch(game, "affix_accuracy_rare");
        Touch(game, "Craft");
        Assert.Equal(2, Held<EquipmentItem>("weapon_second_hand_rifle").Affixes.Count);

        Open(game, Key.F5);
        game.Stage.Type("litter");
        Touch(game, "Squad key: squad_litter");
        Touch(game, "Fight");
        game.RunUntil(() => game.Place is IBattleState);
        game.Stage.RunFor(1);
        Assert.Empty(Shown(game));

        Open(game, Key.F2);
        game.Stage.Click(game.Stage.Views<Dropdown>().First(dropdown => dropdown.IsShown()));
        game.Stage.Picture("tools-kinds");
        Touch(game, "Talismans");
        game.Stage.Type("tutorial_base");
        Touch(game, "talisman_tutorial_base");
        Touch(game, "Add");
        Touch(game, "Add");
        game.Stage.Picture("tools-talisman-battle");
        Touch(game, "Create");
        Assert.Equal(2, Held<TalismanItem>("talisman_tutorial_base").LevelContainer.Level);

        T Held<T>(string key) where T : Item => (T)game.OnServer.Inventory.Get(key);
    }

    private static TestClient StartTools(IStuff? world = null) =>
        new TestHost(world, settings => settings.DeveloperTools = true) { WithScreens = true }.AddClient();

    private static TestClient Start(IStuff? world = null, Action<Seed>? seed = null) =>
        StartTools(world).LogIn(seed ?? (player => player.Veteran()));

    private static ToolBehaviour[] Shown(TestClient game) => [.. game.Stage.Views<ToolBehaviour>().Where(tool => tool.IsShown())];

    private static void Open(TestClient game, Key key)
    {
        game.Stage.Press(key);
        game.Settle();
    }

    /// <summary>Clicks a text in a developer panel. The texts of these panels are not translated.</summary>
    private static void Touch(TestClient game, string text)
    {
        TextLabel? label = game.Stage.Labels().LastOrDefault(each => each.Text == text && each.GetInParents<Button>() is not null);
        Assert.True(label is not null, $"\"{text}\" is not among: {string.Join(" | ", game.Stage.Texts())}");
        game.Stage.Click(label);
        game.Stage.RunFor(0.3);
        game.Settle();
    }
}
