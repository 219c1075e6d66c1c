using System.Diagnostics;
using Tarnel.Util;

namespace Tarnel.Tests;

/// <summary>
/// Lets three clients and a server send all kinds of messages over a simulated network that loses, duplicates and delays datagrams.
/// Sometimes, this network is interrupted for two seconds. Another test uses real sockets and threads.
/// <c>TARNEL_SOAK_SEED=7 dotnet test -c Release tests/transport --filter SoakTests</c> repeats the run with that seed.
/// <c>TARNEL_SOAK_SECONDS=60</c> extends the test with real threads.
/// </summary>
public class SoakTests
{
    // There are 65,534 sequence numbers, so this number of messages uses each of them at least twice.
    private const int MessagesInAFastLane = 140_000;

    public static TheoryData<int> Seeds { get; } =
        [.. EnvironmentVariables.GetEnvironmentVariableStr("TARNEL_SOAK_SEED", "1,2,3").Split(',').Select(int.Parse)];

    [Theory, MemberData(nameof(Seeds))]
    public void All_messages_arrive_as_their_delivery_type_guarantees(int seed) => Play(seed, MessagesInAFastLane);

    [Fact]
    public void A_soak_test_with_the_same_seed_gives_the_same_result() =>
        Assert.Equal(Play(seed: 4, inAFastLane: 1000), Play(seed: 4, inAFastLane: 1000));

    /// <summary>Searches for race conditions between real threads, so a run cannot be repeated exactly.</summary>
    [Fact]
    public async Task All_messages_arrive_as_their_delivery_type_guarantees_even_with_real_sockets_and_threads()
    {
        int seconds = EnvironmentVariables.GetEnvironmentVariableInt("TARNEL_SOAK_SECONDS", 2);
        var peers = new SoakPeers(() => new Random());
        await Eventually.True(peers.TryPair);

        // Blocks a receiving thread from time to time, so that the sockets start additional threads.
        foreach (SoakConnection connection in peers.Connections)
            connection.WhenReceived = (lane, _) => Thread.Sleep(lane.Received % 3000 == 2999 ? 100 : 0);

        var watch = Stopwatch.StartNew();
        await Task.WhenAll(peers.Connections.Select(connection => Task.Factory.StartNew(() =>
        {
            while (watch.Elapsed.TotalSeconds < seconds && connection.Fault is null)
            {
                if (connection.Backlog.Unacknowledged < 1_000_000) connection.SendAnything();
                else Thread.Yield();
            }
        }, TaskCreationOptions.LongRunning)));

        await Eventually.True(() => peers.Connections.All(connection => connection.HasDeliveredAll || connection.Fault is not null));
        Assert.All(peers.Connections, connection => Assert.Null(connection.Fault));
        peers.Dispose();
        await Eventually.True(() => peers.Memory.RentedArrays == 0);
    }

    /// <summary>
    /// Sends random messages over a simulated network. Returns a checksum of all messages and the times at which they arrived.
    /// </summary>
    private static long Play(int seed, int inAFastLane)
    {
        SimulatedNetwork network = PoorNetwork(seed);
        var peers = new SoakPeers(() => network.Random, network.Connect);
        network.RunUntil(peers.TryPair);

        long digest = 0;
        foreach (SoakConnection connection in peers.Connections)
            connection.WhenReceived = (lane, mark) => digest = unchecked((digest * 31 + lane.Received) * 31 + network.Now * 31 + mark);

        SoakConnection busy = peers.Connections[0];
        SoakLane[] fastLanes = [.. busy.Lanes.Where(lane => lane.Channel == 5)];
        while (fastLanes.Any(lane => lane.Sent < inAFastLane))
        {
            foreach (SoakConnection connection in peers.Connections)
                if (network.Random.Next(100) == 0) connection.SendAnything();
            foreach (SoakLane lane in fastLanes)
                for (int i = 0; i < 10 && lane.Sent < inAFastLane && (!lane.IsReliable || lane.Sent - lane.Received < 100); i++)
                    busy.Send(lane, size: i);
            network.RunFor(5);
            Assert.All(peers.Connections, connection => Assert.Null(connection.Fault));
        }

        network.RunUntil(() => peers.Connections.All(connection => connection.HasDeliveredAll), atMost: 300_000);
        network.RunFor(5000);
        Assert.All(peers.Connections, connection =>
        {
            Assert.Null(connection.Fault);
            Assert.Equal((0, 0), connection.Backlog);
        });
        peers.Dispose();
        Assert.Equal(0, peers.Memory.RentedArrays);
        return digest;
    }

    private static SimulatedNetwork PoorNetwork(int seed)
    {
        var network = new SimulatedNetwork(seed) { LongestDatagram = 1472, RecordsSent = false };
        int Delay() => (int)(5 + 195 * Math.Pow(network.Random.NextDouble(), 4)); // mostly short, to keep the test fast
        long deadUntil = 0;
        network.GetDelays = _ =>
        {
            if (network.Random.Next(100_000) == 0) deadUntil = network.Now + 2000;
            if (network.Now < deadUntil || network.Random.Next(100) < 10) return [];
            return network.Random.Next(100) < 5 ? [Delay(), Delay()] : [Delay()];
        };
        return network;
    }
}
