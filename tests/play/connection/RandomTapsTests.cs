using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class RandomTapsTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_the_models_allow_the_server_accepts_and_remembers(int dice)
    {
        using var game = TestClient.Play(seed => Tapper.Equip(seed.Veteran()));
        var tapper = new Tapper(game, new System.Random(dice));

        for (int tap = 0; tap < 300; tap++)
        {
            tapper.Tap();
            game.Settle();
        }

        Assert.Equal(1, game.Line.Connections);
        Assert.IsType<DowntownState>(game.Place);
        Assert.True(tapper.Kinds.Count >= 15, $"Only these came up: {string.Join(", ", tapper.Kinds)}");
        game.AssertSameAfterLogin();
    }
}
