/*
 * Gathers events in one list and sends them to the backend as a single request. LogEvent and
 * LogIAP only append to that list; Tick sends it once it holds 100 events or 5 seconds have passed
 * since the window began. An empty list only starts a new window. Each step is reported to the
 * plugin status before and after it runs.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Common.Model.Logging;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Sends events to our own backend in batches and shortens them to the backend's limits.</summary>
public sealed class ZelkorAdapter(IClient client, FrameClock clock) : IOxmireAnalytics, ITickable
{
    private const int MaxTextLength = 64;
    private const int MaxParameterCount = 16;
    private const int FullBatch = 100;
    private const double BatchSeconds = 5;

    private readonly PluginStatus status = new("ZelkorAdapterStatus", actionsCount: 5);
    private readonly List<Msg.AnalyticsEventInfo> events = [];
    private double windowStart;

    public event Action? OnInitializationComplete;

    public void Init()
    {
        status.OnInit(internalCallsComplete: false);
        OnInitializationComplete?.Invoke();
        status.OnInit(internalCallsComplete: true);
    }

    public void LogEvent(string eventName, IReadOnlyCollection<string?> eventStringParams, IReadOnlyCollection<int> eventIntParams)
    {
        if (eventStringParams.Contains(null)) Log.Error($"[ZelkorAdapter] LogEvent `{eventName}` has null argument");
        // Texts and numbers are limited separately, to 16 of each. A null text becomes an empty
        // one instead of being dropped, so the texts after it keep their positions.
        RunWithStatus("LogEvent", () => events.Add(
            new(Cut(eventName), eventStringParams.Take(MaxParameterCount).Select(Cut), eventIntParams.Take(MaxParameterCount))));
    }

    public void LogIAP(PurchasedProduct product) => RunWithStatus("LogIAP", () => events.Add(new("iap", [product.Id], null)));

    public void Tick()
    {
        // Waiting needs both conditions: 99 events after 4 seconds stay in the list, while 100
        // events, or a single one after 5 seconds, go out.
        if (events.Count < FullBatch && clock.Now - windowStart < BatchSeconds) return;

        windowStart = clock.Now;
        if (events.Count == 0) return;

        int size = events.Sum(report => report.CalculateSize());

        // Only numbers are logged, because bug reports contain the log, and events can contain promo codes.
        Log.Info($"Sending zelkor analytics: {events.Count} events, {size} bytes");
        // The spread copies the list, so the request keeps its events when the list is cleared
        // below. The added request_stats event holds the size and count measured without itself.
        var request = new Msg.AnalyticsRequest([.. events, new("request_stats", null, [size, events.Count])]);
        events.Clear();
        RunWithStatus("ZelkorAnalytics", () => client.Session?.ZelkorAnalytics(request));
    }

    private void RunWithStatus(string action, Action work)
    {
        status.OnAction(action, internalCallsComplete: false);
        work();
        status.OnAction(action, internalCallsComplete: true);
    }

    private static string Cut(string? text) => text is null ? "" : text[..Math.Min(text.Length, MaxTextLength)];
}
