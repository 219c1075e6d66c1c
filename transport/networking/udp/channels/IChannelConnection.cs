using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>What a channel needs of its connection, whose lock is held during every call of either.</summary>
internal interface IChannelConnection
{
    long Id { get; }
    ILogger Logger { get; }

    /// <summary>In milliseconds, and never set back.</summary>
    long Now { get; }

    /// <summary>How many milliseconds a datagram may stay unacknowledged before it is sent again.</summary>
    int GetInitialResendDelay();

    /// <summary>Takes over a datagram whose turn has come.</summary>
    void ReleaseDatagram(Datagram datagram);

    /// <summary>The bytes have left when it returns, so the datagram may be disposed.</summary>
    SocketError SendDatagram(Datagram datagram);
}
