using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class TrunkTests
{
    private const string Nanite = "nanite_red_rare";

    [Fact]
    public void Only_items_that_the_player_has_moved_out_of_the_trunk_are_lost_when_the_trunk_is_closed()
    {
        using TestClient game = MapActions.OnMap(seed => seed.Load(Nanite, 3).Load("talisman_lighter", 1));
        game.Get<INestedStateMachine>().Event(MapState.GoCamping);
        IInventorySyncViewModel screen = OpenTrunk(game);
        game.Settle();
        screen.LeaveButtonPressed();

        OpenTrunk(game).TrunkItemsContainer[0].OnClick();
        Assert.Empty(screen.LootItemsContainer);
        game.Settle();

        // Moves the talisman out of the trunk and in again. Then moves a nanite out with the button of its window.
        screen.TrunkItemsContainer.OfType<TalismanItemViewModel>().Single().OnClick();
        screen.LootItemsContainer.Single().OnClick();
        IInventoryItemViewModel nanites = screen.TrunkItemsContainer.Single(cell => cell.Key == Nanite);
        nanites.OnHoldBegin();
        game.Advance(TimeSpan.FromSeconds(1));
        nanites.OnHold();
        game.Get<IItemSyncInfoWindowViewModel>().RightButtonClick();
        Assert.Equal(3, game.Garage.AllCars[0].Peek(Nanite));

        screen.LeaveButtonPressed();
        Assert.IsType<DiscardTrashDialogueState>(game.Window);
        game.Decline();
        Assert.Equal(Nanite, screen.LootItemsContainer.Single().Key);

        // Moves another nanite out of the trunk and in again.
        screen.TrunkItemsContainer.Single(cell => cell.Key == Nanite).OnClick();
        screen.LootItemsContainer.Single().OnClick();
        screen.LeaveButtonPressed();
        game.Accept();
        game.Settle();
        Assert.Equal((2, 2), (game.Garage.AllCars[0].Peek(Nanite), game.Garage.AllCars[0].Trunk.Items.Count));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("contract_uncommon")]
    [InlineData("blueprint_pistol")]
    public void A_quest_can_take_a_part_of_a_stack_from_the_trunk(string key)
    {
        using TestClient game = MapActions.OnMap(
            seed => seed.Load(key, 3), DrivingTests.Story("chip toll", $"on reach:toll; take {key}=1; on town"));

        game.DriveTo(MapActions.Cells[3]);

        Assert.Equal(2, game.Garage.AllCars[0].Peek(key));
        game.AssertSameAfterLogin();
    }

    private static IInventorySyncViewModel OpenTrunk(TestClient game)
    {
        game.Get<INestedStateMachine>().Event(CampingState.Inventory);
        return game.Get<IInventorySyncViewModel>();
    }
}
