using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Networking.Udp;
using Tarnel.Util.Polling;

namespace Tarnel.Tests;

/// <summary>
/// Simulates a network in memory with its own clock. It delivers all datagrams on the thread of the test, so that a test with the same seed
/// always has the same result.
/// </summary>
internal sealed class SimulatedNetwork(int seed = 0)
{
    private const int PollingInterval = 5;

    private readonly PriorityQueue<Flight, (long Due, long Number)> flights = new();
    private readonly Dictionary<SocketAddress, SimulatedSocket> sockets = [];
    private readonly Poller poller = new();
    private long number;
    private int lastPort = 1024;

    public Random Random { get; } = new(seed);
    public FakeTimeProvider Time { get; } = new();

    /// <summary>Milliseconds since the start.</summary>
    public long Now { get; private set; }

    /// <summary>Returns the delay in milliseconds for each copy of a datagram. A datagram without copies is lost.</summary>
    public Func<byte[], IEnumerable<int>> GetDelays { get; set; } = _ => [0];

    /// <summary>The length of the longest datagram that the simulated sockets accept.</summary>
    public int LongestDatagram { get; set; } = 65507;

    /// <summary>Whether <see cref="Sent"/> contains all datagrams. Tests with a long simulated time disable this to save memory.</summary>
    public bool RecordsSent { get; init; } = true;

    /// <summary>All datagrams that the simulated sockets have sent, including rejected and lost ones.</summary>
    public List<(IPEndPoint From, byte[] Datagram)> Sent { get; } = [];

    public int OpenSockets => sockets.Count;

    public void Connect(UdpConfigurationPeer configuration)
    {
        configuration.TimeProvider = Time;
        configuration.SharedPoller = poller;
        configuration.SocketFactory = (local, arrived) => new SimulatedSocket(this, local.Port, arrived);
    }

    public void RunFor(int milliseconds)
    {
        Deliver();
        long end = Now + milliseconds;
        while (Now < end)
        {
            int step = (int)Math.Min(PollingInterval, end - Now);
            Now += step;
            Time.Advance(TimeSpan.FromMilliseconds(step));
            poller.PollEvents();
            Deliver();
        }
    }

    /// <summary>Advances the time in steps of the polling interval until the condition is true.</summary>
    public void RunUntil(Func<bool> condition, int atMost = 60_000)
    {
        long end = Now + atMost;
        while (!condition())
        {
            Assert.True(Now < end, $"The condition was still false after {atMost} ms");
            RunFor(PollingInterval);
        }
    }

    /// <summary>Sends a datagram with any sender address, like an attacker.</summary>
    public void Send(IPEndPoint from, IPEndPoint to, byte[] datagram) => Send(from.Serialize(), to.Serialize(), datagram);

    private void Send(SocketAddress from, SocketAddress to, byte[] datagram)
    {
        foreach (int delay in GetDelays(datagram))
            flights.Enqueue(new Flight(from, to, datagram), (Now + delay, number++));
    }

    private void Deliver()
    {
        while (flights.TryPeek(out Flight? flight, out (long Due, long Number) when) && when.Due <= Now)
        {
            flights.Dequeue();
            if (sockets.TryGetValue(flight.To, out SimulatedSocket? port)) port.Arrived(flight.Datagram, flight.From);
        }
    }

    private sealed record Flight(SocketAddress From, SocketAddress To, byte[] Datagram);

    private sealed class SimulatedSocket : IDatagramSocket
    {
        private readonly SimulatedNetwork network;
        private readonly SocketAddress address;

        public SimulatedSocket(SimulatedNetwork network, int port, DatagramArrived arrived)
        {
            this.network = network;
            Arrived = arrived;
            LocalEndpoint = new IPEndPoint(IPAddress.Loopback, port > 0 ? port : ++network.lastPort);
            address = LocalEndpoint.Serialize();
        }

        public IPEndPoint LocalEndpoint { get; }
        public DatagramArrived Arrived { get; }

        public void Start() => network.sockets.Add(address, this);

        public SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to)
        {
            byte[] copy = datagram.ToArray();
            if (network.RecordsSent) network.Sent.Add((LocalEndpoint, copy));
            if (copy.Length > network.LongestDatagram) return SocketError.MessageSize;

            network.Send(address, to, copy);
            return SocketError.Success;
        }

        public void PollEvents(int connections)
        {
        }

        public void Dispose() => network.sockets.Remove(address);
    }
}
