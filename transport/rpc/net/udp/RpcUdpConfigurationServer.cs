using Tarnel.Networking.Udp;
using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>The settings of an <see cref="RpcUdpServer"/>.</summary>
public class RpcUdpConfigurationServer : RpcUdpConfiguration<UdpConfigurationServer>, IRpcServerConfiguration
{
    /// <inheritdoc/>
    public IAuthSessionFactory? AuthSessionFactory { get; set => field = Unlocked(value); }

    /// <inheritdoc/>
    public int MaxHandshakeMessageSize { get; set => field = Unlocked(value); } = 64 * 1024;
}
