namespace Tarnel.Networking.Tcp;

/// <summary>Decides when to send a keep-alive request and when the other side is lost. It also measures the latency.</summary>
internal sealed class KeepAlive(TcpConfigurationPeer configuration, TcpConnectionStatistics statistics)
{
    private readonly TimeProvider time = configuration.TimeProvider;
    private long lastRequest = configuration.TimeProvider.GetTimestamp();
    private long lastReceived = configuration.TimeProvider.GetTimestamp();
    private volatile bool awaitsResponse;

    /// <summary>
    /// Records that the other side is alive. All received data counts, because on a slow network, the response to a keep-alive may wait
    /// behind a long message.
    /// </summary>
    public void OnDataReceived() => Volatile.Write(ref lastReceived, time.GetTimestamp());

    public void OnResponse()
    {
        if (!awaitsResponse) return;

        statistics.UpdateInstantLatency(MillisecondsSince(Volatile.Read(ref lastRequest)));
        awaitsResponse = false;
    }

    /// <summary>Starts a keep-alive request if one is due. Returns true if the caller must send the request.</summary>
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

        // If the response is late, the waiting time counts as the latency. Otherwise, the latency would not change until the response
        // arrives.
        int waited = MillisecondsSince(lastRequest);
        if (statistics.InstantLatency < waited) statistics.UpdateInstantLatency(waited);

        int silence = Math.Min(waited, MillisecondsSince(Volatile.Read(ref lastReceived)));
        return configuration.KeepAliveTimeout >= 0 && silence > configuration.KeepAliveTimeout;
    }

    private int MillisecondsSince(long timestamp) => (int)time.GetElapsedTime(timestamp).TotalMilliseconds;
}
