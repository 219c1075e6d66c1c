using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>A sent datagram that waits for its acknowledgement.</summary>
internal struct PendingPacket(Datagram datagram, long now) : IDisposable
{
    private long lastSent = now;
    private int resends;

    /// <summary>The sent datagram, or null after its acknowledgement.</summary>
    public Datagram? Datagram { get; private set; } = datagram;

    /// <summary>
    /// Whether the datagram must be sent again. The delay grows each time, because more traffic does not help an overloaded network.
    /// </summary>
    public bool TryReSend(long now, int resendDelay)
    {
        if (Datagram is null || now - lastSent < (long)resendDelay * (resends + 1)) return false;

        resends++;
        lastSent = now;
        return true;
    }

    public void Dispose()
    {
        Datagram?.Dispose();
        Datagram = null;
    }
}
