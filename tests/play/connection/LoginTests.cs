using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class LoginTests
{
    [Fact]
    public void A_seeded_guest_stands_in_town_and_finds_it_unchanged_after_a_cut_and_a_login()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Equal(1_000_000, game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Hard].Value);

        game.CutAndReconnect();

        Assert.IsType<DowntownEntryState>(game.Window);
        game.AssertSameAfterLogin();
    }
}
