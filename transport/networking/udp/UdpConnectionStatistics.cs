namespace Tarnel.Networking.Udp;

/// <summary>Counts the datagrams and bytes of one connection, and contains the latency that its pings measure.</summary>
public sealed class UdpConnectionStatistics(TimeProvider time) : ConnectionStatistics(time)
{
    public const int UNSTABLE_CONNECTION_TIMEOUT = 500;

    public bool UnstableConnection { get; private set; }

    private protected override string LatencyText => (Latency?.ToString() ?? "unknown") + (UnstableConnection ? " [LOSS]" : "");

    public void UpdateLatency(int newLatency, int? newAvgLatency)
    {
        Latency = newLatency;
        AvgLatency = newAvgLatency;
        if (newLatency != UNSTABLE_CONNECTION_TIMEOUT) UnstableConnection = newLatency > UNSTABLE_CONNECTION_TIMEOUT;
    }

    /// <summary>
    /// Marks the connection as unstable until a latency below <see cref="UNSTABLE_CONNECTION_TIMEOUT"/> is measured.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void SetUnstable() => UnstableConnection = true;

    public override void Reset()
    {
        UnstableConnection = false;
        base.Reset();
    }
}
