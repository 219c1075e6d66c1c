using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;

namespace Tarnel.Networking.Udp;

/// <summary>Simulates a slow network: drops and delays datagrams in both directions.</summary>
internal sealed class NetworkSimulator(ConnectionSimulation simulation, TimeProvider time, ILogger logger)
{
    private const string Dropped = "but according to connection simulation rules we dropped it";

    public static DatagramSocketFactory Between(
        DatagramSocketFactory open, ConnectionSimulation simulation, TimeProvider time, ILogger logger)
    {
        var network = new NetworkSimulator(simulation, time, logger);
        return (local, arrived) => new SimulatedSocket(network, open(local, (datagram, from) =>
        {
            if (network.Loses()) logger.Debug($"We got a datagram from {UdpNetEndpoint.From(from)}, {Dropped}");
            else network.Pass(datagram, from, (late, sender) => arrived(late, sender));
        }));
    }

    private bool Loses() => Random.Shared.NextSingle() < simulation.PacketLoss;

    private void Pass(ReadOnlySpan<byte> datagram, SocketAddress address, DatagramArrived deliver)
    {
        int delay = simulation.GetHalfDelay();
        if (delay == 0) deliver(datagram, address);
        else _ = PassLaterAsync(datagram.ToArray(), Copy(address), delay, deliver);
    }

    private async Task PassLaterAsync(byte[] datagram, SocketAddress address, int delay, DatagramArrived deliver)
    {
        await Task.Delay(TimeSpan.FromMilliseconds(delay), time).ConfigureAwait(false);
        deliver(datagram, address);
    }

    private void Log(int length, SocketAddress to) =>
        logger.Trace($"We're sending {length} bytes for {UdpNetEndpoint.From(to)}, {Dropped}");

    private static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer[..address.Size].CopyTo(copy.Buffer);
        return copy;
    }

    private sealed class SimulatedSocket(NetworkSimulator network, IDatagramSocket socket) : IDatagramSocket
    {
        public IPEndPoint LocalEndpoint => socket.LocalEndpoint;

        public void Start() => socket.Start();

        public SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to)
        {
            if (network.Loses()) network.Log(datagram.Length, to);
            else network.Pass(datagram, to, (late, address) => socket.Send(late, address));
            return SocketError.Success;
        }

        public void PollEvents(int connections) => socket.PollEvents(connections);

        public void Dispose() => socket.Dispose();
    }
}
