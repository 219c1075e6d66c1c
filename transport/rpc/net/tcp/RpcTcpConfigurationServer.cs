using System.Net.Security;
using System.Net.Sockets;
using Tarnel.Networking.Tcp;
using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>The settings of an <see cref="RpcTcpServer"/>.</summary>
public class RpcTcpConfigurationServer : RpcTcpConfiguration<TcpConfigurationServer>
{
    /// <summary>Without one, every connection gets its session unasked.</summary>
    public IAuthSessionFactory? AuthSessionFactory { get; set => field = Unlocked(value); }

    /// <summary>The longest message, packed or unpacked, of a client that has yet to authenticate.</summary>
    public int MaxHandshakeMessageSize { get; set => field = Unlocked(value); } = 64 * 1024;

    public int AcceptThreads { get => Tcp.AcceptThreads; set => Tcp.AcceptThreads = value; }
    public int ListenBacklog { get => Tcp.ListenBacklog; set => Tcp.ListenBacklog = value; }
    public LingerOption LingerOption { get => Tcp.LingerOption; set => Tcp.LingerOption = value; }
    public int MaximumConnections { get => Tcp.MaximumConnections; set => Tcp.MaximumConnections = value; }
    public int MaximumConnectionsPerAddress { get => Tcp.MaximumConnectionsPerAddress; set => Tcp.MaximumConnectionsPerAddress = value; }

    /// <inheritdoc cref="TcpConfigurationServer.Tls"/>
    public SslServerAuthenticationOptions? Tls { get => Tcp.Tls; set => Tcp.Tls = value; }
}
