using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.DropInfo;
using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.ViewModel.DropInfo;
using Brassfold.Cinderlot.ViewModel.ItemInfo;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class ItemWindowTests
{
    private static readonly string[] Chests = ["chest_pile_of_trash", "chest_lost_property", "chest_league_lamp", "chest_gavels_own"];

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void From_the_window_of_a_chest_the_player_can_open_its_possible_contents_and_the_details_of_each_item(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("chest_unsold_lot"));
        Stage stage = game.Stage;
        game.Get<ISettingsModel>().SetLanguage(language);
        var chest = stage.Views<ItemInfoView>().Single();
        var contentsWindow = stage.Views<DropInfoWindowView>().Single();
        var itemWindow = stage.Views<ItemDropInfoWindowView>().Single();

        Show(game, "chest_unsold_lot");
        stage.Picture($"item-chest-{language}");
        Assert.NotEmpty(chest.GetInChildren<CellContentHolderView>()!.GetAllInChildren<CellContentView>());

        Press(stage, chest.GetAllInChildren<Button>()[0]);
        stage.Picture($"item-contents-{language}");
        IChestDropInfoViewModel contents = game.Get<IDropInfoWindowViewModel>().ChestDropInfo.Value!;
        Assert.Equal(
            contents.DropPools.Select(pool => pool.Pool.Count),
            contentsWindow.GetAllInChildren<DropPoolView>().Select(pool => pool.GetAllInChildren<DropInfoView>().Count));

        Press(stage, contentsWindow.GetInChildren<CellContentView>()!);
        stage.Picture($"item-from-contents-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText(contents.DropPools[0].Pool[0].NameKey), itemWindow.Words());
        Assert.NotEmpty(itemWindow.GetAllInChildren<StatIntervalQView>());

        foreach (Component window in (Component[])[itemWindow, contentsWindow, chest])
        {
            Assert.True(window.IsShown());
            Press(stage, window.GetAllInChildren<Button>()[^1]);
            Assert.False(window.IsShown());
        }
    }

    [Fact]
    public void The_item_window_does_not_show_the_contents_of_the_previously_opened_chest()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("chest_unsold_lot").Give("unique_pistol"));
        var window = game.Stage.Views<ItemInfoView>().Single();
        Show(game, "chest_unsold_lot");
        game.Stage.Press(Key.Escape);

        // In the warehouse, no item is selected after the player has opened his last chest.
        game.Get<IItemInfoModel>().SetItemForDisplay(null);
        game.RunFrames();

        Show(game, "unique_pistol");
        game.Stage.Picture("item-pistol");

        Assert.Single(window.GetAllInChildren<CellContentView>());
        Assert.Single(window.GetAllInChildren<Button>());
        Assert.NotEmpty(window.GetAllInChildren<StatView>());
    }

    [Fact]
    public void The_window_of_a_chest_lists_all_groups_of_its_contents_including_nanites()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("chest_unsold_lot"));
        Show(game, "chest_unsold_lot");

        game.Get<IItemInfoWindowViewModel>().DropInfoButtonClick();

        IChestDropInfoViewModel contents = game.Get<IDropInfoWindowViewModel>().ChestDropInfo.Value!;
        Assert.Equal(["blueprint", "mod", "nanite", "material"], contents.DropPools.Select(pool => pool.Pool[0].NameKey.Split('_')[0]));
    }

    [Fact]
    public void Changing_the_language_does_not_change_the_scroll_position_in_the_contents_of_a_chest()
    {
        using TestClient game = TestClient.Watch(seed => Array.ForEach(Chests, key => seed.Veteran().Give(key)));
        var window = game.Stage.Views<DropInfoWindowView>().Single();
        ScrollView list = window.GetInChildren<ScrollView>()!;
        foreach (string key in Chests)
        {
            game.Get<ISettingsModel>().SetLanguage("English");
            Show(game, key);
            game.Stage.Picture($"item-{key}");
            game.Get<IItemInfoWindowViewModel>().DropInfoButtonClick();
            game.Stage.Picture($"contents-{key}-English");
            list.VerticalNormalizedPosition = 0;
            float position = list.VerticalNormalizedPosition;

            game.Get<ISettingsModel>().SetLanguage("Russian");
            game.Stage.Picture($"contents-{key}-Russian");

            Assert.Equal(position, list.VerticalNormalizedPosition, tolerance: 0.2f);
            Press(game.Stage, window.GetAllInChildren<Button>()[^1]);
            game.Stage.Press(Key.Escape);
        }
    }

    private static void Show(TestClient game, string itemKey)
    {
        if (game.Place is DowntownState)
        {
            // Opens the arena, where the item window also exists. The arena requires a player's name.
            game.Get<IPlayerInfoModelInternal>().SetNameLocaly("Onlooker");
            game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
            game.Settle();
        }

        game.Get<IItemInfoModel>().SetItemForDisplay(game.Get<IWarehouseModel>().Items.First(item => item.Key == itemKey));
        game.Get<INestedStateMachine>().Event(ArenaEntryState.OpenItemInfo);
        game.Stage.RunFor(0.2);
    }

    private static void Press(Stage stage, Component target)
    {
        stage.Click(target);
        stage.RunFor(0.2);
    }
}
