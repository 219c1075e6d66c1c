using System.Net.Security;
using Tarnel.Networking.Tcp;

namespace Tarnel.Rpc.Net.Tcp;

/// <summary>The settings of an <see cref="RpcTcpClient"/>.</summary>
public class RpcTcpConfigurationClient : RpcTcpConfiguration<TcpConfigurationClient>
{
    public RpcTcpConfigurationClient() => ConnectTimeout = -1;

    public int ConnectTimeout { get => Inner.ConnectTimeout; set => Inner.ConnectTimeout = value; }

    /// <summary>The time limit for opening a connection if the caller passes no cancellation token. With -1, there is none.</summary>
    public int DefaultOpenTimeout { get; set => field = Unlocked(value); } = 20000;

    /// <inheritdoc cref="TcpConfigurationClient.Tls"/>
    public SslClientAuthenticationOptions? Tls { get => Inner.Tls; set => Inner.Tls = value; }
}
