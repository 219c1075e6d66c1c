using System.Net;
using System.Net.Security;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings of a <see cref="TcpClient"/>.</summary>
public sealed class TcpConfigurationClient() : TcpConfigurationPeer(DefaultMaxSendQueueSize)
{
    // Far above a server's: if both ends stopped reading, each would wait for the other.
    private const int DefaultMaxSendQueueSize = 64 * 1024 * 1024;

    /// <summary>-1 waits without limit.</summary>
    public int ConnectTimeout { get; set => field = Unlocked(value); } = 10000;

    /// <summary>Which of the machine's addresses to connect from; left out, the system chooses.</summary>
    public IPAddress? LocalAddress { get; set => field = Unlocked(value); }

    /// <summary>
    /// Runs the stream inside TLS; without a target host the certificate must match the host that was dialled.
    /// Left out, loopback is spoken to in the clear and every other address with TLS and the system's checks.
    /// </summary>
    public SslClientAuthenticationOptions? Tls { get; set => field = Unlocked(value); }
}
