/*
 * Tests the upgrade of a talisman, which gains levels by sacrificing other items from the
 * warehouse. The tests select sacrifices in the talisman window, request the upgrade, and then
 * vary what happens before the response: the player leaves, the connection breaks, or the talisman
 * changes its place. To fix that order, some tests hold back requests on the connection and
 * release them later. Most end with a comparison after a new login, so that client and server must
 * agree.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using static Brassfold.Cinderlot.Tests.Play.WarehouseActions;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class TalismanTests
{
    private const string Duck = "talisman_bath_duck";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_new_stats_of_a_talisman_are_shown_even_if_the_player_leaves_before_the_animation_ends(bool leavesAtOnce)
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Duck).Give("talisman_lighter").Give("talisman_good_bone"));
        ITalismanWindowViewModel window = OpenDuck(game);
        window.ShowTalismans();
        Assert.Equal(2, window.Items.Count);
        foreach (IInventoryItemViewModel sacrifice in window.Items) sacrifice.OnClick();
        // The forecast has to be read before the upgrade, as it is compared with the real level at
        // the end.
        int promisedLevel = window.FakeLevel;

        window.UpgradeTalisman();
        if (leavesAtOnce) window.Close();
        game.Settle();
        if (!leavesAtOnce)
        {
            Assert.IsType<TalismanState>(game.Window);
            // A player who stays sees the new stats after the animation has ended. For one who has
            // closed the window, they must appear without this call.
            window.AnimationDone();
        }

        Assert.IsType<AddedStatsState>(game.Window);
        game.Get<IAddedStatsWindowModel>().TakeButtonPressed();
        Assert.IsType(leavesAtOnce ? typeof(WarehouseEntryState) : typeof(TalismanState), game.Window);
        Assert.True(promisedLevel > 1);
        // Single also proves that both sacrifices are gone, since the player started with three
        // talismans.
        Assert.Equal(promisedLevel, game.Warehouse.Items.OfType<ITalismanItem>().Single().LevelContainer.Level);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_an_item_is_locked_it_can_no_longer_be_sacrificed_for_a_talisman()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Duck).GiveEquipment(Rifle));
        ITalismanWindowViewModel window = OpenDuck(game);
        ILockableItem rifle = game.Warehouse.Items.OfType<IEquipmentItem>().Single();
        window.Items.Single().OnClick();
        Assert.True(window.FakeLevelProgress > 0);

        game.Warehouse.Lock(rifle);
        game.Settle();
        // Locking must remove the rifle from the list and also undo its selection, which had
        // already raised the forecast progress above 0.
        Assert.Equal((0, 0f, false), (window.Items.Count, window.FakeLevelProgress, window.InfuseButton.IsInteractive.Value));
        List<string> toasts = game.WatchToasts();
        window.UpgradeTalismanFailed();
        Assert.Equal(["warehouse_talisman_upgrade_noitems"], toasts);

        game.Warehouse.Unlock(rifle);
        game.Settle();
        Assert.False(((ILockableItemViewModel)window.Items.Single()).Selected);
    }

    [Fact]
    public void If_the_request_to_upgrade_a_talisman_is_lost_the_talisman_has_its_old_level_after_the_reconnect()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Duck).GiveEquipment(Rifle, RarityEnum.Epic));
        ITalismanWindowViewModel window = OpenDuck(game);
        window.Items.Single().OnClick();

        game.Connection.Requests.Hold();
        window.UpgradeTalisman();
        game.Accept();
        // The connection is cut while the request is still held, so releasing it afterwards can no
        // longer deliver it.
        game.Connection.Cut();
        game.Connection.Requests.Release();
        game.RunUntil<WarehouseEntryState>();
        game.Settle();

        // Single finds the rifle again, so the lost request has not cost the player the sacrifice.
        OpenDuck(game).Items.Single().OnClick();
        Assert.Equal(1, window.CurrentTalisman.Value!.LevelContainer.Level);
        Assert.True(window.InfuseButton.IsInteractive.Value);
        game.AssertSameAfterLogin();
    }

    /// <summary>
    /// If the duck is not worn at first, the test puts it on whatever the second value says, so
    /// that case needs moved to be true.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void A_talisman_gets_its_new_stats_even_if_it_is_equipped_or_moved_before_the_response(bool worn, bool moved)
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give(Duck).GiveEquipment(Rifle, RarityEnum.Epic));
        ITalismanItem duck = game.Warehouse.Items.OfType<ITalismanItem>().Single();
        IEquipmentSelectViewModel slot = game.Get<IEquipmentSelectViewModel>();
        decimal statsBefore = duck.Stats.Values.Sum(stat => stat.Value.Value);
        if (worn)
        {
            PutOn();
            slot.OpenUpgradeTalismanWindow();
        }

        ITalismanWindowViewModel window = worn ? game.Get<ITalismanWindowViewModel>() : OpenDuck(game);
        window.Items.Single().OnClick();

        game.Connection.Requests.Hold();
        window.UpgradeTalisman();
        game.Accept();
        window.Close();
        // Runs while the upgrade request is still held, as does PutOn below, so the duck changes
        // its place before the response.
        if (worn && moved) slot.UnequipItem(slot.CurrentItem.Value!);
        if (!worn)
        {
            game.Warehouse.Leave();
            PutOn();
        }

        game.Connection.Requests.Release();
        game.Settle();

        Assert.IsType<AddedStatsState>(game.Window);
        Assert.True(duck.Stats.Values.Sum(stat => stat.Value.Value) > statsBefore);
        // The duck ends up on the hero if exactly one value is true: worn and left there, or put
        // on later. Worn and then moved means taken off.
        Assert.Equal(worn != moved, game.Tavern.FreeHeroes[0].Talismans.Values.Contains(duck));
        game.AssertSameAfterLogin();

        void PutOn()
        {
            game.OpenHero().TalismanCells[0].EmptyCellClicked();
            slot.EquipFirstItem();
        }
    }

    /// <summary>
    /// Needs the duck in the warehouse. For a worn duck, the window is opened from the hero's
    /// equipment slot instead.
    /// </summary>
    private static ITalismanWindowViewModel OpenDuck(TestClient game)
    {
        game.OpenItem(Duck);
        game.PressAction("upgrade");
        return game.Get<ITalismanWindowViewModel>();
    }
}
