using System.Net;
using System.Net.Sockets;

namespace Tarnel.Networking.Udp;

/// <summary>What a peer needs of a bound socket, so that a simulated network can take its place.</summary>
internal interface IDatagramSocket : IDisposable
{
    IPEndPoint LocalEndpoint { get; }

    /// <summary>The bytes are the caller's again when it returns.</summary>
    SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to);

    /// <summary>Called now and then: the socket may see whether its receivers can keep up.</summary>
    void PollEvents();
}

/// <summary>Takes what a socket receives, on several threads at once; bytes and address are valid during the call only.</summary>
internal delegate void DatagramArrived(ReadOnlySpan<byte> datagram, SocketAddress from);

/// <summary>Binds a socket that begins to receive at once.</summary>
internal delegate IDatagramSocket DatagramSocketFactory(IPEndPoint local, DatagramArrived arrived);
