using System.Net;
using System.Net.Sockets;

namespace Tarnel.Networking.Udp;

/// <summary>The members of a bound UDP socket, which tests replace by a simulated network.</summary>
internal interface IDatagramSocket : IDisposable
{
    IPEndPoint LocalEndpoint { get; }

    /// <summary>Starts to receive datagrams.</summary>
    void Start();

    /// <summary>Sends a datagram. The caller can reuse the buffer when this method returns.</summary>
    SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to);

    /// <summary>
    /// Adds receiving threads if necessary. Called regularly by the polling thread, with the number of connections that share the socket.
    /// </summary>
    void PollEvents(int connections);
}

/// <summary>
/// Handles a received datagram. May be called on several threads at once. The data and the address are valid only during the call.
/// </summary>
internal delegate void DatagramArrived(ReadOnlySpan<byte> datagram, SocketAddress from);

/// <summary>Opens and binds a socket, which does not receive anything until it is started.</summary>
internal delegate IDatagramSocket DatagramSocketFactory(IPEndPoint local, DatagramArrived arrived);
