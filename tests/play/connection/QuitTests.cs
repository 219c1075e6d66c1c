using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The program ends while the server still owes it an answer.</summary>
public sealed class QuitTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a question of the login's
    public void A_game_that_ends_before_an_answer_leaves_no_failure_that_nobody_looked_at(bool isPlayersCall)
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

        // Other tests run beside this one, and their own lines break in other ways.
        void Note(object? sender, UnobservedTaskExceptionEventArgs failure)
        {
            if ($"{failure.Exception}".Contains("BackendRpcSessionClient was closed prematurely")) unseen.Enqueue($"{failure.Exception}");
        }
    }

    /// <summary>Apart, so that nothing on the test's stack keeps the game alive.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference QuitAfterAsking(TestHost host, bool isPlayersCall)
    {
        TestClient game = host.AddClient().LogIn(seed => seed.Veteran());
        game.Line.Requests.Hold();
        if (isPlayersCall) game.Session.HealAll(spendId: 1);
        else _ = AskForSettings(game.Get<IClient>());

        var session = new WeakReference(game.Session);
        game.Quit();
        return session;
    }

    /// <summary>As the login does, on the main thread.</summary>
    private static async Task AskForSettings(IClient client) => await client.GetProjectSettingsAsync();

    private static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
