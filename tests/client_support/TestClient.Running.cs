using System.Diagnostics;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

// This part runs frames. Each frame runs on all clients of the host, not only on this one.
public sealed partial class TestClient
{
    public override void RunFrames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            foreach (TestClient client in Host.Clients) client.RunningStage?.RunFrames();
            Host.CheckLog();
        }

        RunningStage?.Enter();
    }

    /// <summary>Runs frames for this time. Tests use this to show that an event does not happen.</summary>
    public void RunFor(TimeSpan realTime)
    {
        long start = Stopwatch.GetTimestamp();
        RunUntil(() => Stopwatch.GetElapsedTime(start) > realTime);
    }

    /// <summary>Moves the clock of the host and its clients forward, and runs everything that is then due.</summary>
    public void Advance(TimeSpan time)
    {
        Settle();
        Host.Clock.Advance(time);
        RunFrames(2);
        Settle();
    }

    /// <summary>Cuts the connection and runs until the game has reconnected automatically.</summary>
    public void CutAndReconnect()
    {
        IClientSession before = Session;
        Connection.Cut();
        RunUntil(() => Session != before && Session.IsPlayerLoaded && Window is not IConnectionPendingState);
        Settle();
    }

    /// <summary>Restarts the game, and asserts that the client's models, the server's record and the new login agree.</summary>
    public void AssertSameAfterLogin()
    {
        var record = new ServerRecord(this);
        record.AssertAgrees();
        var before = new ModelSnapshot(this);
        string[] differences = [.. before.FindDifferences(new ModelSnapshot(LogIn()))];
        Assert.True(differences.Length == 0, string.Join('\n', differences.Take(20)));
        record.AssertAgrees();
    }

    protected override void RunWaitingFrame(int frame)
    {
        RunFrames();
        if (frame % 4 == 0) Thread.Sleep(1);
    }
}
