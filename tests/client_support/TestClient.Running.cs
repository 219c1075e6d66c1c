using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

// Time and frames. Every running client of the host takes its frame, not only the one that waits.
public sealed partial class TestClient
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);

    public void RunFrames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            foreach (TestClient client in Host.Clients) client.stage?.RunFrames();
            Host.CheckLog();
        }

        stage?.Enter();
    }

    public void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        long start = Stopwatch.GetTimestamp();
        for (int frame = 1; !condition(); frame++)
        {
            if (Stopwatch.GetElapsedTime(start) > Patience)
                Assert.Fail($"Waited in vain for {what}\nin {Place}, {Window}. The log ends:\n{string.Join('\n', lastLines)}");

            RunFrames();
            if (frame % 4 == 0) Thread.Sleep(1);
        }
    }

    /// <summary>Runs until either machine is in a <typeparamref name="TState"/>.</summary>
    public void RunUntil<TState>() => RunUntil(() => Place is TState || Window is TState, typeof(TState).Name);

    public void Await(Task task)
    {
        RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public T Await<T>(Task<T> task)
    {
        Await((Task)task);
        return task.Result;
    }

    /// <summary>Runs frames for a real while, to show that something does not happen.</summary>
    public void Linger(TimeSpan realTime)
    {
        long start = Stopwatch.GetTimestamp();
        RunUntil(() => Stopwatch.GetElapsedTime(start) > realTime);
    }

    /// <summary>Runs until the server has answered all that was asked, and neither side has anything more to say.</summary>
    public void Settle()
    {
        var client = (Client)Get<IClient>();
        for (int round = 0; round < 500; round++)
        {
            // The server takes calls in their order, so this one's answer comes after all others.
            long? sentBefore = client.Statistics?.PacketsOutTotal;
            Await(client.GetProjectSettingsAsync());
            RunFrames(3);
            if (round > 0 && client.Statistics?.PacketsOutTotal == sentBefore + 1) return;
        }

        Assert.Fail($"Client and server never fall silent. The log ends:\n{string.Join('\n', lastLines)}");
    }

    /// <summary>Puts the clock of host and clients forward, and lets whatever has fallen due happen.</summary>
    public void Advance(TimeSpan time)
    {
        Settle();
        Host.Clock.Advance(time);
        RunFrames(2);
        Settle();
    }

    /// <summary>Cuts the line and runs until the game has logged in again by itself.</summary>
    public void CutAndReconnect()
    {
        IClientSession before = Session;
        Line.Cut();
        RunUntil(() => Session != before && Session.IsPlayerLoaded && Window is not IConnectionPendingState);
        Settle();
    }

    /// <summary>Starts the game again and asserts that the server tells it what the models held.</summary>
    public void AssertSameAfterLogin()
    {
        Settle();
        string[] before = Portrait.Of(this);
        string[] after = Portrait.Of(LogIn());
        string[] differences = ["Only before the login:", .. before.Except(after), "Only after it:", .. after.Except(before)];
        Assert.True(before.SequenceEqual(after), string.Join('\n', differences));
    }
}
