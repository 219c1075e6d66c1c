namespace Tarnel.Networking.Tcp;

/// <summary>The heartbeat: when to ask whether the peer is still there, when to give it up, and how long a round trip takes.</summary>
internal sealed class KeepAlive(TcpConfigurationPeer configuration, TcpConnectionStatistics statistics)
{
    private readonly TimeProvider time = configuration.TimeProvider;
    private long lastRequest = configuration.TimeProvider.GetTimestamp();
    private long lastSignOfLife = configuration.TimeProvider.GetTimestamp();
    private volatile bool awaitsResponse;

    /// <summary>Any traffic counts: on a slow link the response may be stuck behind a long message.</summary>
    public void OnSignOfLife() => Volatile.Write(ref lastSignOfLife, time.GetTimestamp());

    public void OnResponse()
    {
        if (!awaitsResponse) return;

        statistics.UpdateInstantLatency(MillisecondsSince(Volatile.Read(ref lastRequest)));
        awaitsResponse = false;
    }

    /// <summary>True when a request is due; the caller then sends it.</summary>
    public bool TryStartRequest()
    {
        if (awaitsResponse || MillisecondsSince(lastRequest) <= configuration.KeepAliveInterval) return false;

        Volatile.Write(ref lastRequest, time.GetTimestamp());
        awaitsResponse = true;
        return true;
    }

    public bool IsPeerLost()
    {
        if (!awaitsResponse) return false;

        // A late response shows as growing latency.
        int waited = MillisecondsSince(lastRequest);
        if (statistics.InstantLatency < waited) statistics.UpdateInstantLatency(waited);

        int silence = Math.Min(waited, MillisecondsSince(Volatile.Read(ref lastSignOfLife)));
        return configuration.KeepAliveTimeout >= 0 && silence > configuration.KeepAliveTimeout;
    }

    private int MillisecondsSince(long timestamp) => (int)time.GetElapsedTime(timestamp).TotalMilliseconds;
}
