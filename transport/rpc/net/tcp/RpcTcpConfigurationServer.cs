using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using Tarnel.Networking;
using Tarnel.Networking.Tcp;
using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>The settings of an <see cref="RpcTcpServer"/>.</summary>
public class RpcTcpConfigurationServer : RpcTcpConfiguration<TcpConfigurationServer>, IRpcServerConfiguration
{
    /// <inheritdoc/>
    public IAuthSessionFactory? AuthSessionFactory { get; set => field = Unlocked(value); }

    /// <inheritdoc/>
    public int MaxHandshakeMessageSize { get; set => field = Unlocked(value); } = 64 * 1024;

    public int AcceptThreads { get => Inner.AcceptThreads; set => Inner.AcceptThreads = value; }
    public int ListenBacklog { get => Inner.ListenBacklog; set => Inner.ListenBacklog = value; }
    public LingerOption LingerOption { get => Inner.LingerOption; set => Inner.LingerOption = value; }
    public int MaximumConnections { get => Inner.MaximumConnections; set => Inner.MaximumConnections = value; }
    public int MaximumConnectionsPerAddress
    {
        get => Inner.MaximumConnectionsPerAddress;
        set => Inner.MaximumConnectionsPerAddress = value;
    }

    /// <inheritdoc cref="TcpConfigurationServer.CreateScheduler"/>
    public Func<EndPoint?, ConnectionScheduler>? CreateScheduler { get => Inner.CreateScheduler; set => Inner.CreateScheduler = value; }

    /// <inheritdoc cref="TcpConfigurationServer.Tls"/>
    public SslServerAuthenticationOptions? Tls { get => Inner.Tls; set => Inner.Tls = value; }
}
