/*
 * Opens the connections to one encrypted MirrorServer, lets each client echo its own parcel until
 * the time is over, and prints counts, threads and memory. The result tells whether the server
 * still has all its sessions, and Program turns false into exit code 1.
 */
using System.Diagnostics;
using Google.Protobuf;

namespace Tarnel.Benchmarks;

/// <summary>
/// Tests a thousand connections that send messages as fast as possible for ten seconds. No connection may be lost or receive a response for
/// another connection.
/// </summary>
internal static class CrowdBenchmark
{
    private const int Connections = 1000;

    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(10);

    public static async Task<bool> RunAsync()
    {
        using var server = new MirrorServer(encrypts: true);
        // The clients connect at the same time, and the clock starts only when the last one is
        // ready.
        Func<Parcel, Task<Parcel>>[] clients = await Task.WhenAll(Enumerable.Range(0, Connections).Select(_ => server.ConnectAsync()));

        var watch = Stopwatch.StartNew();
        async Task<int> EchoAsync(Func<Parcel, Task<Parcel>> call, int number)
        {
            // The content is equal for all clients, so only the number, which is the client's
            // index, reveals a response meant for another connection.
            var parcel = new Parcel { Number = number, Content = ByteString.CopyFrom(Payload.OfSize(100)) };
            int echoes = 0;
            for (; watch.Elapsed < Duration; echoes++)
                if (!parcel.Equals(await call(parcel))) throw new InvalidDataException($"Connection {number} got a wrong response");
            return echoes;
        }

        int[] counts = await Task.WhenAll(clients.Select(EchoAsync));
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{server.Connections} of {Connections} open after {counts.Sum():N0} echoes, at least {counts.Min()} each");
        Console.WriteLine($"{process.Threads.Count} threads and {process.WorkingSet64 >> 20} MB for client and server");
        return server.Connections == Connections;
    }
}
