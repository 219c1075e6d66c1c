namespace Tarnel.Networking.Tcp;

/// <summary>Counts the frames and bytes of one connection, and smooths the latency that its keep-alives measure.</summary>
public sealed class TcpConnectionStatistics(TimeProvider time) : ConnectionStatistics(time)
{
    public int? InstantLatency { get; private set; }

    private protected override string LatencyText => Latency?.ToString() ?? "unmeasured";

    public void UpdateInstantLatency(int newLatency) => InstantLatency = newLatency;

    private protected override void OnWindowClosed()
    {
        Latency = InstantLatency;
        AvgLatency = (int?)(AvgLatency * 0.7f + Latency * 0.3f) ?? Latency;
    }
}
