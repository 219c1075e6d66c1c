using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>A sent datagram, kept until it is acknowledged.</summary>
internal struct PendingPacket(Datagram datagram, long now) : IDisposable
{
    private long lastSent = now;
    private int resends;

    /// <summary>Null once it was acknowledged.</summary>
    public Datagram? Datagram { get; private set; } = datagram;

    /// <summary>Waits longer each time, since a network that loses much is not helped by more.</summary>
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
