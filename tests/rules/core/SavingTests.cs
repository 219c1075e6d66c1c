using Brassfold.Cinderlot.Lib.Model.Arena;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class SavingTests
{
    private const string Mod = "mod_random_common";

    [Theory]
    [InlineData(29, 500)]
    [InlineData(30, 123)]
    public async Task A_crash_undoes_only_the_progress_since_the_last_save(int seconds, int soft)
    {
        Game game = await Game.StartAsync(World.Town);
        game.Set(CurrencyEnum.Soft, 123);
        await CallAfterAsync(game, seconds);

        await game.LoginAsync();

        Assert.Equal(soft, game.Balance(CurrencyEnum.Soft));
    }

    [Fact]
    public async Task The_data_of_a_player_is_saved_even_if_he_sends_no_more_requests()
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
    public async Task An_unchanged_player_is_not_saved_again()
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
    public async Task A_mod_that_is_reserved_for_crafting_is_back_in_the_warehouse_after_the_next_login(int more, bool crash)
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
    public async Task A_failed_save_is_logged_and_soon_repeated()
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
    public async Task A_promo_code_is_applied_even_if_the_connection_is_lost_before_the_player_is_notified()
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
    public async Task The_public_profile_is_updated_at_logout_if_the_rating_has_changed(bool dirty, int elo)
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
    public async Task A_session_without_a_login_saves_nothing()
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
