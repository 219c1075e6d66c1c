/*
 * Remembers the latest average latency that the client reports, and sends it with the region once
 * the one-time timer ends that OnPlayerInitializationDone starts. Initialize must have subscribed
 * to the client before that.
 */
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Common;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model;

public interface IPingStatisticsModelInternal
{
    void OnPlayerInitializationDone();
}

/// <summary>Reports the region and the latency of the connection 30 seconds after the login.</summary>
public sealed class PingStatisticsModel(IConnectionManager connection, ITimerService timers) : IPingStatisticsModelInternal
{
    private const int Interval = 30_000;
    private const int UnknownLatency = 9999;

    /// <summary>
    /// Stays 0 until the first statistics arrive, whereas statistics without an average set it to
    /// 9999.
    /// </summary>
    private int latency;

    [Inject]
    public void Initialize(IClient client) => client.OnStatisticsChanged += statistics => latency = statistics.AvgLatency ?? UnknownLatency;

    public void OnPlayerInitializationDone() => timers.SetupOneTimeTimer(Report, Interval);

    private void Report()
    {
        if (connection.Region is { } region) OxmireAnalytics.Report(() => new PingStatistics(region, latency));
        else Log.Warning("Region not set in connection manager");
    }
}
