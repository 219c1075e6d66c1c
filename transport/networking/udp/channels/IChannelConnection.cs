using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>The parts of a connection that its channels use. The connection is locked during all calls between them.</summary>
internal interface IChannelConnection
{
    long Id { get; }
    ILogger Logger { get; }

    /// <summary>The current time in milliseconds, which never goes back.</summary>
    long Now { get; }

    /// <summary>The time in milliseconds after which an unacknowledged datagram is first sent again.</summary>
    int GetInitialResendDelay();

    /// <summary>Handles a received datagram when it is its turn, and disposes it.</summary>
    void ReleaseDatagram(Datagram datagram);

    /// <summary>Sends a datagram. The caller can dispose it when this method returns.</summary>
    SocketError SendDatagram(Datagram datagram);
}
