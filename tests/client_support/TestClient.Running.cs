using System.Diagnostics;
using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Tests.Play;

// Time and frames. Every running client of the host takes its frame, not only the one that waits.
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

    /// <summary>Runs frames for a real while, to show that something does not happen.</summary>
    public void Linger(TimeSpan realTime)
    {
        long start = Stopwatch.GetTimestamp();
        RunUntil(() => Stopwatch.GetElapsedTime(start) > realTime);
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

    /// <summary>Starts the game again, and asserts that the models, the server's record and the new login all agree.</summary>
    public void AssertSameAfterLogin()
    {
        var record = new ServerRecord(this);
        record.AssertAgrees();
        var before = new Portrait(this);
        string[] differences = [.. before.FindDifferences(new Portrait(LogIn()))];
        Assert.True(differences.Length == 0, string.Join('\n', differences.Take(20)));
        record.AssertAgrees();
    }

    protected override void RunWaitingFrame(int frame)
    {
        RunFrames();
        if (frame % 4 == 0) Thread.Sleep(1);
    }
}
