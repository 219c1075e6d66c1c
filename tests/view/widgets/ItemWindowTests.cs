using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.View.DropInfo;
using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class ItemWindowTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_chest_leads_to_its_finds_a_find_to_its_ranges_and_closing_leads_back(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("chest_unsold_lot"));
        Stage stage = game.Stage;
        game.Get<ISettingsModel>().SetLanguage(language);
        var chest = stage.Views<ItemInfoView>().Single();
        var finds = stage.Views<DropInfoWindowView>().Single();
        var find = stage.Views<ItemDropInfoWindowView>().Single();

        Show(game, "chest_unsold_lot");
        stage.Picture($"item-chest-{language}");
        Assert.NotEmpty(chest.GetInChildren<CellContentHolderView>()!.GetAllInChildren<CellContentView>());

        Press(stage, chest.GetAllInChildren<Button>()[0]);
        stage.Picture($"item-finds-{language}");
        IChestDropInfoViewModel contents = game.Get<IDropInfoWindowViewModel>().ChestDropInfo.Value!;
        Assert.Equal(
            contents.DropPools.Select(pool => pool.Pool.Count),
            finds.GetAllInChildren<DropPoolView>().Select(pool => pool.GetAllInChildren<DropInfoView>().Count));

        Press(stage, finds.GetInChildren<CellContentView>()!);
        stage.Picture($"item-find-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText(contents.DropPools[0].Pool[0].NameKey), find.Words());
        Assert.NotEmpty(find.GetAllInChildren<StatIntervalQView>());

        foreach (Component window in (Component[])[find, finds, chest])
        {
            Assert.True(window.IsShown());
            Press(stage, window.GetAllInChildren<Button>()[^1]);
            Assert.False(window.IsShown());
        }
    }

    [Fact]
    public void An_item_after_a_chest_has_its_own_cell_and_stats_and_no_finds()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Give("chest_unsold_lot").Give("unique_pistol"));
        var window = game.Stage.Views<ItemInfoView>().Single();
        Show(game, "chest_unsold_lot");
        game.Stage.Press(Key.Escape);

        Show(game, "unique_pistol");
        game.Stage.Picture("item-pistol");

        Assert.Single(window.GetAllInChildren<CellContentView>());
        Assert.Single(window.GetAllInChildren<Button>());
        Assert.NotEmpty(window.GetAllInChildren<StatView>());
    }

    private static void Show(TestClient game, string itemKey)
    {
        if (game.Place is DowntownState)
        {
            // The arena is a place that has this window, and it asks for a name first.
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
