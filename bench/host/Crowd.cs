using System.Diagnostics;
using Cinderlot.Tests.Support;
using Tarnel.Rpc.Payload;

namespace Cinderlot.Bench.Host;

/// <summary>Players who call ten times a second, each in his own part of the tenth, so that the calls are spread evenly.</summary>
internal sealed class Crowd(HostClient[] players, int seconds)
{
    private const int CallsPerSecond = 10;
    private const int Threads = 4;

    private readonly TimeSpan[] answers = new TimeSpan[players.Length * seconds * CallsPerSecond];
    private readonly CountdownEvent open = new(players.Length * seconds * CallsPerSecond);

    public int Calls => answers.Length;

    /// <returns>How long each answer took; a lost call has none.</returns>
    public async Task<IEnumerable<TimeSpan>> PlayAsync()
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Threads; i++)
        {
            int firstCall = i;
            new Thread(() => Call(firstCall, start)) { IsBackground = true }.Start();
        }

        await Task.Run(open.Wait);
        return answers.Where(time => time > TimeSpan.Zero);
    }

    // A call does not wait for the one before it, or a slow host would thin out its own load.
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

            // From the moment that was planned: if the players themselves fall behind, it shows.
            answers[call] = Stopwatch.GetElapsedTime(start) - due;
        }
        catch (Exception error) when (error is RemotingException or InvalidOperationException)
        {
            // Lost, and counted as such.
        }
        finally
        {
            open.Signal();
        }
    }
}
