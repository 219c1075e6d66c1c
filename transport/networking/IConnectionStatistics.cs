namespace Tarnel.Networking;

/// <summary>Traffic of one connection, in all and in the last whole second, and its round trip in milliseconds.</summary>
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
