/*
 * Measures throughput, delay and processor time of the IUdpLink implementations in several
 * scenarios. RunRoundAsync connects a new link, through a Relay if the network is poor, and calls
 * Send twice: once to warm up and once to measure. The sender writes a timestamp into each
 * message, from which the receiving callback computes the delay; this works because both ends
 * share one process and clock. Print then pools the rounds of each library.
 */
using System.Diagnostics;
using System.Net;

namespace Tarnel.Benchmarks;

/// <summary>Compares ordered messages in one direction over Tarnel, LiteNetLib and plain sockets.</summary>
internal static class UdpBenchmark
{
    private const int Rounds = 3;
    private const int PerSecond = 60;

    private static readonly Scenario[] Scenarios =
    [
        new("maximum rate, 100 bytes", 100),
        new("maximum rate, 1,000 bytes", 1000),
        new("maximum rate, 16 KiB", 16 * 1024),
        new("60 per second, 100 bytes", 100, IsPaced: true),
        new("maximum rate, 1,000 bytes, poor network", 1000, IsPoor: true),
        new("60 per second, 100 bytes, poor network", 100, IsPaced: true, IsPoor: true),
    ];

    public static async Task RunAsync()
    {
        Console.WriteLine("The poor network loses 5 % of the datagrams in each direction and has a round-trip time of 80 ms.");
        Print("ordered messages", "library", "messages/s", "median ms", "99% ms", "core us/message");
        foreach (Scenario scenario in Scenarios)
        {
            // The libraries take turns, so that other programs on the computer affect all of them equally.
            List<Result> results = [];
            for (int round = 0; round < Rounds; round++)
            {
                // The round serves as the seed of the Relay, so both libraries meet the same
                // random sequences in the same round, and other ones in the next.
                results.Add(await RunRoundAsync(new TarnelLink(), scenario, round));
                results.Add(await RunRoundAsync(new LiteNetLink(), scenario, round));
                if (scenario.IncludesPlainSockets) results.Add(await RunRoundAsync(new PlainSocketLink(), scenario, round));
            }
            foreach (IGrouping<string, Result> rounds in results.GroupBy(result => result.Library))
                Print(scenario, [.. rounds]);
        }
    }

    private static void Print(string scenario, string library, string rate, string median, string slowest, string core) =>
        Console.WriteLine($"{scenario,-42} {library,-10} {rate,10} {median,10} {slowest,8} {core,16}");

    private static void Print(Scenario scenario, List<Result> rounds)
    {
        // The percentiles come from the delays of all rounds together, not from an average of the
        // rounds' percentiles.
        List<double> latencies = [.. rounds.SelectMany(round => round.Latencies).Order()];
        double seconds = rounds.Sum(round => round.Seconds);
        // Processor time of sender and receiver together, in microseconds for each message: 3 s
        // for 600,000 messages are 5.
        double core = rounds.Sum(round => round.CoreSeconds) * 1e6 / latencies.Count;
        // Delays are shown only for paced sending. At the maximum rate they would depend on how
        // many messages wait in the queue.
        string median = scenario.IsPaced ? $"{latencies[latencies.Count / 2]:N2}" : "";
        string slowest = scenario.IsPaced ? $"{latencies[(int)(latencies.Count * 0.99)]:N1}" : "";
        Print(scenario.Name, rounds[0].Library, $"{latencies.Count / seconds:N0}", median, slowest, $"{core:N1}");
    }

    private static async Task<Result> RunRoundAsync(IUdpLink link, Scenario scenario, int seed)
    {
        List<double> latencies = [];
        int received = 0;
        int CountReceived() => Volatile.Read(ref received);

        IPEndPoint server = link.Listen(message =>
        {
            // Messages of an ordered channel arrive one at a time, so no lock is needed.
            latencies.Add(Stopwatch.GetElapsedTime(BitConverter.ToInt64(message)).TotalMilliseconds);
            // Written after the delay has been added, so a reader that sees a count of 10 can rely
            // on 10 entries in the list.
            Volatile.Write(ref received, received + 1);
        });
        using Relay? relay = scenario.IsPoor ? new Relay(server, seed, loss: 0.05, TimeSpan.FromMilliseconds(40)) : null;
        await link.ConnectAsync(relay?.Endpoint ?? server);

        // Lets .NET compile the code before the measurement.
        Send(link, scenario, TimeSpan.FromSeconds(scenario.IsPoor ? 5 : 1), CountReceived);

        // Separates the warm-up from the measurement: with 500 messages before and 2,500 after,
        // GetRange takes 2,000 entries from index 500.
        int before = CountReceived();
        long start = Stopwatch.GetTimestamp();
        TimeSpan core = Environment.CpuUsage.TotalTime;
        Send(link, scenario, scenario.Duration, CountReceived);
        int after = CountReceived();
        TimeSpan time = Stopwatch.GetElapsedTime(start);
        core = Environment.CpuUsage.TotalTime - core;

        // The link is closed before the list is read, since the callback adds to it from another
        // thread.
        link.Dispose();
        return new Result(link.Name, latencies.GetRange(before, after - before), time.TotalSeconds, core.TotalSeconds);
    }

    private static void Send(IUdpLink link, Scenario scenario, TimeSpan duration, Func<int> received)
    {
        byte[] message = Payload.OfSize(scenario.Size);
        // Allows about 2 MB under way, but at least 200 messages: 20,000 of 100 bytes, 2,000 of
        // 1,000 bytes and 200 of 16 KiB. On the poor network the limit is 200 for any size.
        int maxUnacknowledged = scenario.IsPoor ? 200 : Math.Max(200, 2_000_000 / scenario.Size);
        // Starts from the messages already received, so that those of the warm-up do not count as
        // under way.
        int sent = received();
        var watch = Stopwatch.StartNew();
        for (int i = 0; watch.Elapsed < duration; i++)
        {
            // Message 30 is due 500 ms after the start. As due times are counted from the start, a
            // late message does not delay the following ones; they are sent without a pause until
            // the schedule is met.
            if (scenario.IsPaced) Thread.Sleep(Max(TimeSpan.Zero, TimeSpan.FromSeconds((double)i / PerSecond) - watch.Elapsed));
            else while (sent - received() > maxUnacknowledged) Thread.Sleep(1);

            // Replaces the first eight bytes of the text, so a scenario needs a size of at least
            // 8. The array is reused for the next message.
            BitConverter.TryWriteBytes(message, Stopwatch.GetTimestamp());
            link.Send(message);
            sent++;
        }
    }

    private static TimeSpan Max(TimeSpan left, TimeSpan right) => left > right ? left : right;

    private sealed record Scenario(string Name, int Size, bool IsPaced = false, bool IsPoor = false)
    {
        public bool IncludesPlainSockets => !IsPaced && !IsPoor;
        /// <summary>
        /// The poor network takes precedence, so its paced scenario also lasts 10 s, which is about
        /// 600 messages a round.
        /// </summary>
        public TimeSpan Duration => TimeSpan.FromSeconds(IsPoor ? 10 : IsPaced ? 4 : 2);
    }

    private sealed record Result(string Library, List<double> Latencies, double Seconds, double CoreSeconds);
}
