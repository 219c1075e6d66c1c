/*
 * Adds a connection limit to the shared UDP settings and passes a 16 MiB send queue limit, a
 * quarter of the client's.
 */
namespace Tarnel.Networking.Udp;

/// <summary>The settings of a <see cref="UdpServer"/>.</summary>
public sealed class UdpConfigurationServer() : UdpConfigurationPeer(maxSendQueueSize: 16 * 1024 * 1024)
{
    public int MaximumConnections { get; set => field = Unlocked(value); } = int.MaxValue;

    public override void Validate()
    {
        base.Validate();
        // Zero passes, only negative limits fail.
        Require(MaximumConnections >= 0, "MaximumConnections must be equal or greater than 0");
    }
}
