namespace Cinderlot.Bench.Host;

/// <summary>Calculates percentiles of measured times, in milliseconds.</summary>
internal sealed class Timings(IEnumerable<TimeSpan> measured)
{
    private readonly double[] sorted = [.. measured.Select(time => time.TotalMilliseconds).Order()];

    public int Count => sorted.Length;

    public double Percentile(int percent) => sorted[(sorted.Length - 1) * percent / 100];

    public override string ToString() => $"median {Percentile(50):F2} ms, 99 % under {Percentile(99):F2} ms, worst {Percentile(100):F0} ms";
}
