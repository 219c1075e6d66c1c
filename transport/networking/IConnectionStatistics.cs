namespace Tarnel.Networking;

/// <summary>The traffic of one connection, in total and in the last second, and its latency in milliseconds.</summary>
public interface IConnectionStatistics
{
    int? Latency { get; }
    int? AvgLatency { get; }
    long PacketsOutTotal { get; }
    long PacketsInTotal { get; }
    long BytesOutTotal { get; }
    long BytesInTotal { get; }
    long PacketsOutSec { get; }
    long PacketsInSec { get; }
    long BytesOutSec { get; }
    long BytesInSec { get; }
}
