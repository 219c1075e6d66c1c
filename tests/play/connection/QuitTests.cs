using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests a game that quits while it is waiting for a response.</summary>
public sealed class QuitTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a request of the login
    public void A_game_that_quits_before_a_response_causes_no_unobserved_exception(bool isPlayersCall)
    {
        ConcurrentQueue<string> unseen = [];
        TaskScheduler.UnobservedTaskException += Note;
        try
        {
            using var host = new TestHost();
            WeakReference session = QuitAfterAsking(host, isPlayersCall);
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

        Assert.Empty(unseen);

        // Ignores exceptions of other tests, which run at the same time.
        void Note(object? sender, UnobservedTaskExceptionEventArgs failure)
        {
            if ($"{failure.Exception}".Contains("BackendRpcSessionClient was closed prematurely")) unseen.Enqueue($"{failure.Exception}");
        }
    }

    /// <summary>This is a separate method, so that the test's stack contains no reference to the game.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference QuitAfterAsking(TestHost host, bool isPlayersCall)
    {
        TestClient game = host.AddClient().LogIn(seed => seed.Veteran());
        game.Connection.Requests.Hold();
        if (isPlayersCall) game.Session.HealAll(spendId: 1);
        else _ = AskForSettings(game.Get<IClient>());

        var session = new WeakReference(game.Session);
        game.Quit();
        return session;
    }

    /// <summary>Sends the request on the main thread, as the login does.</summary>
    private static async Task AskForSettings(IClient client) => await client.GetProjectSettingsAsync();

    private static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
