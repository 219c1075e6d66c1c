using Tarnel.Util;

namespace Tarnel.Networking.Udp;

/// <summary>The settings that UDP clients and servers share; times are in milliseconds.</summary>
public abstract class UdpConfigurationPeer : PeerConfiguration
{
    private protected UdpConfigurationPeer(int maxSendQueueSize)
        : base(sendBufferSize: 65535, receiveBufferSize: 1024 * 1024 + 100, maxSendQueueSize) =>
        SetSynchronizationContext(new OrderedSynchronizationContext());

    /// <summary>A connection that hears nothing for this long is over.</summary>
    public int ConnectionTimeout { get; set => field = Unlocked(value); } = 5000;

    /// <summary>How long a server remembers a connection after its close.</summary>
    public int ConnectionLingerTimeout { get; set => field = Unlocked(value); } = 60000;

    /// <summary>How many datagrams may be received and handled at the same time.</summary>
    public int NetworkReceiveThreads { get; set => field = Unlocked(value); } = Math.Max(1, Environment.ProcessorCount - 1);

    /// <summary>No datagram gets longer than this, whatever the network would carry.</summary>
    public int LimitMtu { get; set => field = Unlocked(value); } = int.MaxValue;

    public TooLargeMessageBehaviour TooLargeUnreliableMessageBehaviour { get; set => field = Unlocked(value); } =
        TooLargeMessageBehaviour.RaiseException;

    /// <summary>Opens a socket of the system when it is null.</summary>
    internal DatagramSocketFactory? SocketFactory { get; set; }

    private protected override string NameForErrors => nameof(UdpConfigurationPeer);

    public override void Validate()
    {
        Require(KeepAliveInterval >= 1, "KeepAliveInterval must be greater than 0");
        Require(ConnectionLingerTimeout >= 0, "ConnectionLingerTimeout must be equal or greater than 0");
        Require(NetworkReceiveThreads >= 1, "NetworkReceiveThreads must be greater than 0");
        Require(ConnectionTimeout > KeepAliveInterval, "ConnectionTimeout must be greater than KeepAliveInterval");
        base.Validate();
    }
}
