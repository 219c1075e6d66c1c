/*
 * Runs backend sessions in an InMemoryHost and follows them from login to close: what is saved,
 * logged and reported, and when pushes are allowed. A test adds a player, logs in to get a
 * connection, calls methods by name and closes it, then looks at the log, the analytics or the
 * pushes. The shared host uses NotebookRules, and tests that need another session build a host
 * from a delegate.
 */
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

public class ServerSessionTests
{
    private readonly InMemoryHost host = new(new NotebookRules());

    [Fact]
    public async Task A_session_without_a_network_loads_the_record_that_the_previous_session_has_saved()
    {
        InMemoryPlayer player = host.AddPlayer();
        InMemoryConnection game = await host.LoginAsync(player);

        await game.CallAsync("Write", "dust");
        await game.CallAsync("Count", 3);
        await game.CloseAsync();

        // Count with 3 pushes "Counted" three times, numbered from 0 in BackendPort.
        Assert.Equal([0, 1, 2], game.AllPushed<Endpoint>("Counted").Select(push => push.BackendPort));
        // This login creates a new session for the same player, so "dust" can only come from the
        // record saved earlier.
        Assert.Equal("dust", await (await host.LoginAsync(player)).CallAsync<string>("Read"));
    }

    [Fact]
    public async Task A_failed_save_is_logged_once_and_the_session_still_ends()
    {
        InMemoryPlayer player = host.AddPlayer();
        InMemoryConnection game = await host.LoginAsync(player);
        // Set after the login, so that the session opens normally and only the saving fails.
        player.SaveFailure = new IOException("disk full");
        // The close event must report 59 for 59.9 seconds: the fraction is cut off, not rounded.
        host.Time.Advance(TimeSpan.FromSeconds(59.9));

        await game.CloseAsync();
        // Closing again must add neither a second error nor a second _SessionClose event.
        await game.CloseAsync();

        Assert.StartsWith("Unhandled exception in NotebookSession.OnCloseAsync: System.IO.IOException", Assert.Single(host.Log.Errors));
        Assert.Equal(
            ["AnalyticsEvent[name=_SessionOpen,int=[],str=[127.0.0.1]]", "AnalyticsEvent[name=_SessionClose,int=[59],str=[]]"],
            host.Analytics.Select(sent => sent.ToString()));
        // The session is torn down although its save has failed: its data can no longer be reached
        // and calls are refused.
        Assert.Throws<ObjectDisposedException>(() => game.Session.Context.DataLayer);
        await Assert.ThrowsAsync<InvalidOperationException>(() => game.CallAsync("Read"));
    }

    [Fact]
    public async Task A_derived_session_can_run_code_after_the_final_save()
    {
        var thorough = new InMemoryHost(context => new ThoroughSession(context));
        InMemoryConnection game = await thorough.LoginAsync(thorough.AddPlayer());
        await game.CloseAsync();
        Assert.True(((ThoroughSession)game.Session).HasTidiedUp);
    }

    [Fact]
    public async Task A_session_cannot_send_pushes_before_it_is_ready_or_after_an_error()
    {
        Exception? early = null;
        var eager = new InMemoryHost(context =>
        {
            var session = new BackendSessionServer(context);
            // The host gets the session only when this delegate returns, so it cannot be ready
            // yet. The braces make the lambda an action, which records an exception thrown by the
            // call itself and not one in a returned task.
            early = Record.Exception(() => { session.Send("Hello"); });
            return session;
        });
        InMemoryConnection game = await eager.LoginAsync(eager.AddPlayer());
        // Breaks the connection after a successful login, so the next Send fails for this reason
        // and not for lack of initialization.
        game.Session.Context.RpcSession.SetBroken();

        Assert.Equal("Session isn't finishing initialization yet", early?.Message);
        await Assert.ThrowsAsync<RemotingException>(() => game.Session.Send("Hello"));
        Assert.Empty(game.Pushes);
    }

    private sealed class ThoroughSession(SessionCreationContextServer context) : BackendSessionServer(context)
    {
        public bool HasTidiedUp { get; private set; }

        public override async Task DestroyAsync()
        {
            // Comes first, so the flag is set only when the base class has finished without an
            // exception.
            await base.DestroyAsync();
            HasTidiedUp = true;
        }
    }
}
