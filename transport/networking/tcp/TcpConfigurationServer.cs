using System.Net;
using System.Net.Security;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings of a <see cref="TcpServer"/>.</summary>
public sealed class TcpConfigurationServer() : TcpConfigurationPeer(maxSendQueueSize: 1024 * 1024)
{
    public int AcceptThreads { get; set => field = Unlocked(value); } = 1;
    public int ListenBacklog { get; set => field = Unlocked(value); } = 100;
    public int MaximumConnections { get; set => field = Unlocked(value); } = int.MaxValue;

    /// <summary>
    /// The maximum number of connections from one IP address. Not limited by default, because many players may share an address.
    /// </summary>
    public int MaximumConnectionsPerAddress { get; set => field = Unlocked(value); } = int.MaxValue;

    /// <summary>
    /// Creates the scheduler on which the data of a new client is read. If null, the data is read on the thread pool as soon as it arrives.
    /// </summary>
    public Func<EndPoint?, ConnectionScheduler>? CreateScheduler { get; set => field = Unlocked(value); }

    /// <summary>The TLS settings for all connections. Without them, the server can listen only on loopback addresses.</summary>
    public SslServerAuthenticationOptions? Tls { get; set => field = Unlocked(value); }

    public override void Validate()
    {
        base.Validate();
        if (AcceptThreads is < 1 or > 10) throw new ArgumentOutOfRangeException(null, "AcceptThreads should be in range 1-10");
    }
}
