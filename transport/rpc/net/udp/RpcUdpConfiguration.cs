using Tarnel.Logging;
using Tarnel.Networking.Udp;

namespace Tarnel.Rpc.Net.Udp;

/// <summary>The settings that RPC clients and servers over UDP share.</summary>
public abstract class RpcUdpConfiguration<TUdp> : RpcPeerConfiguration<TUdp> where TUdp : UdpConfigurationPeer, new()
{
    // Short messages are not compressed, because they usually need only one datagram anyway.
    private protected RpcUdpConfiguration() => CompressionThreshold = UdpConnection.INITIAL_MTU;

    public TUdp UdpConfiguration => Inner;

    /// <summary>The log for messages of the underlying UDP connections.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public ILogManager NetworkLogManager { get => Inner.LogManager; set => Inner.LogManager = value; }

    public int ConnectionTimeout { get => Inner.ConnectionTimeout; set => Inner.ConnectionTimeout = value; }
    public int ConnectionLingerTimeout { get => Inner.ConnectionLingerTimeout; set => Inner.ConnectionLingerTimeout = value; }
    public int LimitMtu { get => Inner.LimitMtu; set => Inner.LimitMtu = value; }
    public int NetworkReceiveThreads { get => Inner.NetworkReceiveThreads; set => Inner.NetworkReceiveThreads = value; }
}
