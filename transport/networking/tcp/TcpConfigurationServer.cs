using System.Net;
using System.Net.Security;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings of a <see cref="TcpServer"/>.</summary>
public sealed class TcpConfigurationServer() : TcpConfigurationPeer(maxSendQueueSize: 1024 * 1024)
{
    public int AcceptThreads { get; set => field = Unlocked(value); } = 1;
    public int ListenBacklog { get; set => field = Unlocked(value); } = 100;
    public int MaximumConnections { get; set => field = Unlocked(value); } = int.MaxValue;

    /// <summary>No limit by default: many honest players may share one address.</summary>
    public int MaximumConnectionsPerAddress { get; set => field = Unlocked(value); } = int.MaxValue;

    /// <summary>
    /// Makes what shares the cores between a connection and all others, from its address: what arrives there is read on it. Without
    /// one that is the thread pool.
    /// </summary>
    public Func<EndPoint?, TaskScheduler>? CreateScheduler { get; set => field = Unlocked(value); }

    /// <summary>Runs every stream inside TLS; without it the server listens on loopback only.</summary>
    public SslServerAuthenticationOptions? Tls { get; set => field = Unlocked(value); }

    public override void Validate()
    {
        base.Validate();
        if (AcceptThreads is < 1 or > 10) throw new ArgumentOutOfRangeException(null, "AcceptThreads should be in range 1-10");
    }
}
