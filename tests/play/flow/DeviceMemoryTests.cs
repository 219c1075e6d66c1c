namespace Brassfold.Cinderlot.Tests.Play;

public sealed class DeviceMemoryTests
{
    [Fact]
    public void A_start_that_never_reaches_the_server_forgets_nothing_that_was_seen()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        INewNotificationProvider markers = game.Get<INewNotificationProvider>();
        markers.SetEntitiesDisplayed([.. markers.GetEntities(NewNotificationEntityEnum.Manor).Keys, .. game.Warehouse.Items]);
        game.Advance(TimeSpan.FromSeconds(3));

        game.Line.Requests.Hold();
        game.Launch().RunFrames(3);
        game.Quit();
        game.Line.Requests.Release();

        var items = game.LogIn().Get<INewNotificationProvider>().GetEntities(NewNotificationEntityEnum.Item);
        Assert.Equal(1, Assert.Single(items.Values).Value);
    }

    [Fact]
    public void Play_time_counts_from_the_start_but_not_while_the_window_is_minimised()
    {
        using var game = TestClient.Play();

        game.Advance(TimeSpan.FromMinutes(2));
        game.Stage.SetPaused(true);
        game.Advance(TimeSpan.FromMinutes(10));
        game.Stage.SetPaused(false);
        game.Advance(TimeSpan.FromMinutes(1));
        game.Quit();

        Assert.InRange(game.Preferences.GetFloat("pub_timer_summ"), 180, 300);
    }
}
