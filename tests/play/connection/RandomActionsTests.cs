using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class RandomActionsTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_server_accepts_and_saves_all_random_actions_that_the_client_allows(int randomSeed)
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().LogIn(seed => RandomActions.Equip(seed.Veteran(), host.Clock));
        var actions = new RandomActions(game, new System.Random(randomSeed));

        for (int tap = 0; tap < 300; tap++)
        {
            actions.RunNext();
            game.Settle();
        }

        Assert.Equal(1, game.Connection.ConnectionAttempts);
        Assert.IsType<DowntownState>(game.Place);
        Assert.True(actions.Kinds.Count >= 30, $"Only these actions have occurred: {string.Join(", ", actions.Kinds)}");
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void After_a_lost_connection_the_client_sends_nothing_that_the_server_rejects(int randomSeed)
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().LogIn(seed => RandomActions.Equip(seed.Veteran(), host.Clock));
        var actions = new RandomActions(game, new System.Random(randomSeed));
        const int cuts = 15;

        for (int cut = 0; cut < cuts; cut++)
        {
            for (int tap = 0; tap < 10; tap++)
            {
                game.Settle();
                actions.RunNext();
            }

            game.CutAndReconnect();
        }

        Assert.Equal(1 + cuts, game.Connection.ConnectionAttempts);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }
}
