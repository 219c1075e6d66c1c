using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.LootSync;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Loot;

public sealed class LootSyncModelTests
{
    /// <summary>The server would reject a second request for an item that has already been moved.</summary>
    [Fact]
    public void A_double_click_on_the_button_to_leave_the_loot_sends_the_moved_items_only_once()
    {
        IClient client = Substitute.For<IClient>();
        List<string> sent = [];
        client.Session.LootSync(
            Arg.Any<IDictionary<string, int>>(),
            Arg.Do<IEnumerable<ulong>>(added => sent.Add($"+{string.Join(' ', added)}")),
            Arg.Do<IEnumerable<ulong>>(removed => sent.Add($"-{string.Join(' ', removed)}")));
        var loot = new LootSyncModel(client, Substitute.For<INestedStateMachine>(), null!);
        loot.SetTrunkCapacity(10);
        loot.CheckForLootResult([Item(1)], [Item(2)]);

        loot.MoveToTrunk(1);
        loot.MoveToLoot(2);
        loot.LeaveButtonPressed();
        loot.LeaveButtonPressed();

        Assert.Equal(["+1", "-2", "+", "-"], sent);
    }

    /// <summary>The trunk would otherwise show all its items as new after each change.</summary>
    [Fact]
    public void The_trunk_keeps_its_items_when_the_server_confirms_them()
    {
        var loot = new LootSyncModel(Substitute.For<IClient>(), Substitute.For<INestedStateMachine>(), null!);
        loot.SetTrunkItems([Item(1), Item(2)]);
        IItem first = loot.CarTrunk[0];

        loot.SetTrunkItems([Item(2), Item(1)]);
        Assert.Same(first, loot.CarTrunk[0]);

        loot.SetTrunkItems([Item(2), Item(3)]);
        Assert.Equal([2, 3], loot.CarTrunk.Select(item => item.Id));
    }

    [Fact]
    public void The_button_to_collect_all_loot_fills_the_trunk_until_it_is_full()
    {
        var loot = new LootSyncModel(Substitute.For<IClient>(), Substitute.For<INestedStateMachine>(), null!);
        loot.SetTrunkCapacity(10);
        loot.CheckForLootResult(
            [new CraftItem(1, "bolt", weight: 1, RarityEnum.Common, 1), new CraftItem(2, "plate", weight: 2, RarityEnum.Common, 5)],
            [new CraftItem(3, "plate", weight: 2, RarityEnum.Common, 2)]);

        Assert.False(loot.CollectAllButtonPressed());

        Assert.Equal(10, loot.TrunkWeightCurrent.Value);
        Assert.Equal([1, 2], loot.Loot.Cast<IStackableItem>().Select(stack => stack.Count.Value));
        Assert.Equal(5, ((IStackableItem)loot.CarTrunk.Single()).Count.Value);
    }

    private static IItem Item(ulong id)
    {
        IItem item = Substitute.For<IItem>();
        item.Id.Returns(id);
        return item;
    }
}
