using System.Net;
using System.Net.Sockets;

namespace Tarnel.Networking.Udp;

/// <summary>What a peer needs of a bound socket, so that a simulated network can take its place.</summary>
internal interface IDatagramSocket : IDisposable
{
    IPEndPoint LocalEndpoint { get; }

    /// <summary>Begins to receive.</summary>
    void Start();

    /// <summary>The bytes are the caller's again when it returns.</summary>
    SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to);

    /// <summary>Called on every pass of the polling thread, with the number of connections that share the socket.</summary>
    void PollEvents(int connections);
}

/// <summary>Takes what a socket receives, on several threads at once; bytes and address are valid during the call only.</summary>
internal delegate void DatagramArrived(ReadOnlySpan<byte> datagram, SocketAddress from);

/// <summary>Binds a socket, which receives nothing yet.</summary>
internal delegate IDatagramSocket DatagramSocketFactory(IPEndPoint local, DatagramArrived arrived);
