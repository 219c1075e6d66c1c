using System.Net;
using System.Net.Security;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings of a <see cref="TcpClient"/>.</summary>
public sealed class TcpConfigurationClient() : TcpConfigurationPeer(DefaultMaxSendQueueSize)
{
    // A client's queue is much larger than a server's, so that the client does not stop reading. If both sides stopped because of full
    // queues, they would wait for each other until the connection times out.
    private const int DefaultMaxSendQueueSize = 64 * 1024 * 1024;

    /// <summary>The time limit for connecting, in milliseconds. With -1, there is none.</summary>
    public int ConnectTimeout { get; set => field = Unlocked(value); } = 10000;

    /// <summary>The local address from which the client connects. If null, the system chooses it.</summary>
    public IPAddress? LocalAddress { get; set => field = Unlocked(value); }

    /// <summary>
    /// The TLS settings. If no target host is set, the certificate must match the host name of the connection. If this property is null,
    /// connections to loopback addresses do not use TLS, and all others use it with the default certificate checks.
    /// </summary>
    public SslClientAuthenticationOptions? Tls { get; set => field = Unlocked(value); }
}
