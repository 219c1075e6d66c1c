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
    /// Finds a new client the scheduler on which he is read. Without one he is read on the thread pool as soon as something arrives.
    /// </summary>
    public Func<EndPoint?, ConnectionScheduler>? CreateScheduler { get; set => field = Unlocked(value); }

    /// <summary>Runs every stream inside TLS; without it the server listens on loopback only.</summary>
    public SslServerAuthenticationOptions? Tls { get; set => field = Unlocked(value); }

    public override void Validate()
    {
        base.Validate();
        if (AcceptThreads is < 1 or > 10) throw new ArgumentOutOfRangeException(null, "AcceptThreads should be in range 1-10");
    }
}
