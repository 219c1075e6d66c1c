using System.Net.Sockets;

namespace Tarnel.Networking.Tcp;

/// <summary>The settings that TCP clients and servers share; sizes are in bytes, times in milliseconds.</summary>
public abstract class TcpConfigurationPeer(int maxSendQueueSize)
    : PeerConfiguration(sendBufferSize: 16384, receiveBufferSize: 16384, maxSendQueueSize)
{
    public bool NoDelay { get; set => field = Unlocked(value); } = true;

    /// <summary>
    /// How unsent data is handled when a connection closes. If enabled with 0 seconds, it is discarded. With all other values, the system
    /// continues to send it in the background, because a close that waits would block all other connections.
    /// </summary>
    public LingerOption LingerOption { get; set => field = Required(value); } = new(enable: true, seconds: 15);
    public bool KeepAliveEnabled { get; set => field = Unlocked(value); } = true;
    public int KeepAliveTimeout { get; set => field = Unlocked(value); } = 10000;

    private protected override string NameForErrors => nameof(TcpConfigurationPeer);

    public override void Validate()
    {
        Require(!KeepAliveEnabled || KeepAliveInterval < KeepAliveTimeout, "KeepAliveTimeout must be greater than KeepAliveInterval");
        base.Validate();
    }
}
