using System.Diagnostics;
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;

namespace Cinderlot.Bench.Host;

/// <summary>Simulates players who make ten calls per second each, evenly distributed over time.</summary>
internal sealed class Crowd(HostClient[] players, int seconds)
{
    private const int CallsPerSecond = 10;
    private const int Threads = 4;

    private readonly TimeSpan[] responseTimes = new TimeSpan[players.Length * seconds * CallsPerSecond];
    private readonly CountdownEvent open = new(players.Length * seconds * CallsPerSecond);

    public int Calls => responseTimes.Length;

    /// <returns>The response times of all calls that received a response.</returns>
    public async Task<IEnumerable<TimeSpan>> PlayAsync()
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Threads; i++)
        {
            int firstCall = i;
            new Thread(() => Call(firstCall, start)) { IsBackground = true }.Start();
        }

        await Task.Run(open.Wait);
        return responseTimes.Where(time => time > TimeSpan.Zero);
    }

    // A call does not wait for the previous one. Otherwise, a slow host would receive fewer calls.
    private void Call(int firstCall, long start)
    {
        for (int call = firstCall; call < Calls; call += Threads)
        {
            TimeSpan due = TimeSpan.FromSeconds((double)call / (players.Length * CallsPerSecond));
            while (Stopwatch.GetElapsedTime(start) < due) Thread.Sleep(1);
            _ = CallAsync(call, start, due);
        }
    }

    private async Task CallAsync(int call, long start, TimeSpan due)
    {
        try
        {
            await players[call % players.Length].ReadAsync();

            // The time is measured from the planned start of the call. If a simulated player starts the call too late, this delay is
            // included.
            responseTimes[call] = Stopwatch.GetElapsedTime(start) - due;
        }
        catch (Exception error) when (error is RemotingException or InvalidOperationException)
        {
            // The call has failed. It has no response time and therefore counts as lost.
        }
        finally
        {
            open.Signal();
        }
    }
}
