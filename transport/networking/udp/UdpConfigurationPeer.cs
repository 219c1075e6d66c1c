using Tarnel.Util;

namespace Tarnel.Networking.Udp;

/// <summary>The settings that UDP clients and servers share. Times are in milliseconds.</summary>
public abstract class UdpConfigurationPeer : PeerConfiguration
{
    private protected UdpConfigurationPeer(int maxSendQueueSize)
        : base(sendBufferSize: 65535, receiveBufferSize: 1024 * 1024 + 100, maxSendQueueSize) =>
        SetSynchronizationContext(new OrderedSynchronizationContext());

    /// <summary>The time without received data after which the connection counts as lost, in milliseconds.</summary>
    public int ConnectionTimeout { get; set => field = Unlocked(value); } = 5000;

    /// <summary>How long a server remembers a connection after it was closed, in milliseconds.</summary>
    public int ConnectionLingerTimeout { get; set => field = Unlocked(value); } = 60000;

    /// <summary>The maximum number of threads that receive and handle datagrams.</summary>
    public int NetworkReceiveThreads { get; set => field = Unlocked(value); } = Math.Max(1, Environment.ProcessorCount - 1);

    /// <summary>
    /// The maximum size of a datagram, even if the network could transmit longer ones. Datagrams of up to
    /// <see cref="UdpConnection.INITIAL_MTU"/> bytes are always allowed.
    /// </summary>
    public int LimitMtu { get; set => field = Unlocked(value); } = int.MaxValue;

    public TooLargeMessageBehaviour TooLargeUnreliableMessageBehaviour { get; set => field = Unlocked(value); } =
        TooLargeMessageBehaviour.RaiseException;

    /// <summary>Opens the sockets. Tests use this to simulate a network. If null, the system's UDP sockets are used.</summary>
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
