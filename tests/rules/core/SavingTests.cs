using Brassfold.Cinderlot.Lib.Model.Arena;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class SavingTests
{
    private const string Mod = "mod_random_common";

    [Theory]
    [InlineData(29, 500)]
    [InlineData(30, 123)]
    public async Task A_crash_loses_only_what_was_played_since_the_last_checkpoint(int seconds, int soft)
    {
        Game game = await Game.StartAsync(World.Town);
        game.Set(CurrencyEnum.Soft, 123);
        await CallAfterAsync(game, seconds);

        await game.LoginAsync();

        Assert.Equal(soft, game.Balance(CurrencyEnum.Soft));
    }

    [Fact]
    public async Task Whoever_presses_nothing_more_is_saved_all_the_same()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Set(CurrencyEnum.Soft, 123);
        await CallAfterAsync(game, 10);
        await game.Connection.IdleAsync();
        Assert.Equal(0, game.Account.Saves);

        game.Host.Time.Advance(TimeSpan.FromSeconds(20));
        await game.Connection.IdleAsync();
        await game.LoginAsync();

        Assert.Equal(123, game.Balance(CurrencyEnum.Soft));
    }

    [Fact]
    public async Task A_player_who_has_not_changed_is_not_saved_again()
    {
        Game game = await Game.StartAsync(World.Town);

        await CallAfterAsync(game, 60);
        await CallAfterAsync(game, 60);

        Assert.Equal(1, game.Account.Saves);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(2, true)]
    [InlineData(0, false)]
    public async Task A_reserved_mod_stays_in_its_slot_at_a_checkpoint_and_is_back_once_at_the_next_login(int more, bool crash)
    {
        Game game = await Game.StartAsync(World.Town);
        if (more > 0) game.Give<ModItem>(Mod, more);
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs { ModItemKey = Mod });
        await CallAfterAsync(game, 60);
        Assert.Equal((more, 1), (game.Held(Mod), game.Player.Workshop.ReservedMods.Count));

        await (crash ? game.LoginAsync() : game.LoginAgainAsync());

        Assert.Equal(more + 1, game.Held(Mod));
    }

    [Fact]
    public async Task A_checkpoint_that_fails_is_logged_and_made_up_for_soon()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Account.SaveFailure = new IOException("disk full");
        await CallAfterAsync(game, 60);
        game.Account.SaveFailure = null;

        await CallAfterAsync(game, 10);

        Assert.Contains("disk full", Assert.Single(game.Host.Log.Errors));
        Assert.Equal(1, game.Account.Saves);
    }

    [Fact]
    public async Task A_push_on_a_line_that_is_cut_does_not_stop_the_rule_that_sent_it()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Session.Context.RpcSession.SetBroken();

        game.Session.ApplyPromocode("NOTLATE");

        Assert.Single(game.Player.ApplyedPromocodes);
        Assert.Empty(game.PushNames);
    }

    [Theory]
    [InlineData(true, 1234)]
    [InlineData(false, 1000)]
    public async Task The_profile_is_published_at_the_close_when_the_standing_has_changed(bool dirty, int elo)
    {
        Game game = await Game.StartAsync(World.Town);
        game.Player.Arena.Elo = 1000;
        await ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, []);
        game.Player.Arena.Elo = 1234;
        game.Player.Arena.Dirty = dirty;

        await game.LoginAgainAsync();

        Assert.Equal(elo, game.Player.Arena.Elo);
    }

    [Fact]
    public async Task A_session_that_was_never_asked_for_a_snapshot_leaves_no_trace()
    {
        Game game = Game.Register();
        await game.ConnectAsync();

        await game.LogoutAsync();

        Assert.Equal(0, game.Account.Saves);
        Assert.DoesNotContain(game.Host.Analytics, sent => sent.EventName == "SessionClose");
    }

    private static Task CallAfterAsync(Game game, int seconds)
    {
        game.Host.Time.Advance(TimeSpan.FromSeconds(seconds));
        return game.CallAsync(Calls.ZelkorAnalytics, new Msg.AnalyticsRequest());
    }
}
