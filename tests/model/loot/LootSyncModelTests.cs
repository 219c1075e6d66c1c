using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.LootSync;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Loot;

public sealed class LootSyncModelTests
{
    /// <summary>The server would refuse to load or to throw out a thing that has gone already.</summary>
    [Fact]
    public void A_second_tap_before_the_answer_moves_nothing_again()
    {
        IClient client = Substitute.For<IClient>();
        List<string> sent = [];
        client.Session.LootSync(
            Arg.Any<IDictionary<string, int>>(),
            Arg.Do<IEnumerable<ulong>>(added => sent.Add($"+{string.Join(' ', added)}")),
            Arg.Do<IEnumerable<ulong>>(removed => sent.Add($"-{string.Join(' ', removed)}")));
        var loot = new LootSyncModel(client, Substitute.For<INestedStateMachine>(), null!);
        loot.SetTrunkCapacity(10);
        loot.CheckForLootResult([Thing(1)], [Thing(2)]);

        loot.MoveToTrunk(1);
        loot.MoveToLoot(2);
        loot.LeaveButtonPressed();
        loot.LeaveButtonPressed();

        Assert.Equal(["+1", "-2", "+", "-"], sent);

        static IItem Thing(ulong id)
        {
            IItem thing = Substitute.For<IItem>();
            thing.Id.Returns(id);
            return thing;
        }
    }
}
