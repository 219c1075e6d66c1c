namespace Tarnel.Networking.Udp;

/// <summary>The settings of a <see cref="UdpClient"/>.</summary>
public sealed class UdpConfigurationClient() : UdpConfigurationPeer(maxSendQueueSize: 64 * 1024 * 1024)
{
    /// <summary>Whether the client searches for the maximum datagram size of the network after connecting.</summary>
    public bool AutoMtuExpand { get; set => field = Unlocked(value); } = true;

    public int MtuExpandMaxFailAttempts { get; set => field = Unlocked(value); } = 5;

    /// <summary>How long the client waits for the response to a test datagram, in milliseconds.</summary>
    public int MtuExpandFrequency { get; set => field = Unlocked(value); } = 2000;

    public override void Validate()
    {
        base.Validate();
        Require(MtuExpandFrequency >= 1, "MtuExpandFrequency must be greater than 0");
    }
}
