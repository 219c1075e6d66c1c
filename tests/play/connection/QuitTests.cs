using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests a game that quits while it is waiting for a response.</summary>
public sealed class QuitTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the pending request belongs to the login
    public void Quitting_the_game_while_a_request_is_pending_causes_no_unobserved_exception(bool isPlayersCall)
    {
        ConcurrentQueue<string> unobserved = [];
        TaskScheduler.UnobservedTaskException += Note;
        try
        {
            using var host = new TestHost();
            WeakReference session = QuitAfterRequest(host, isPlayersCall);
            for (int tries = 0; tries < 100 && session.IsAlive; tries++)
            {
                Thread.Sleep(50);
                Collect();
            }

            Assert.False(session.IsAlive);
            Collect();
        }
        finally
        {
            TaskScheduler.UnobservedTaskException -= Note;
        }

        Assert.Empty(unobserved);

        // Ignores exceptions of other tests, which run at the same time.
        void Note(object? sender, UnobservedTaskExceptionEventArgs failure)
        {
            string text = $"{failure.Exception}";
            if (text.Contains("BackendRpcSessionClient was closed prematurely")) unobserved.Enqueue(text);
        }
    }

    /// <summary>
    /// Quits a game that is waiting for a response, and returns a weak reference to its session. Not inlined, so that the test's stack
    /// contains no reference to the game.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference QuitAfterRequest(TestHost host, bool isPlayersCall)
    {
        TestClient game = host.AddClient().LogIn(seed => seed.Veteran());
        game.Connection.Requests.Hold();
        if (isPlayersCall) game.Session.HealAll(spendId: 1);
        else _ = RequestSettings(game.Get<IClient>());

        var session = new WeakReference(game.Session);
        game.Quit();
        return session;
    }

    /// <summary>Sends a request that belongs to the login and not to a session.</summary>
    private static async Task RequestSettings(IClient client) => await client.GetProjectSettingsAsync();

    private static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
