using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>
/// Forwards events and player data to all analytics services. Exceptions are only logged, so that they never affect the game.
/// </summary>
public static class OxmireAnalytics
{
    private static readonly ConditionalWeakTable<Stage, AnalyticsDispatcher> Dispatchers = [];

    /// <summary>Raised once, when the last adapter is ready.</summary>
    public static event Action OnInitializationComplete
    {
        add => Dispatcher.OnInitializationComplete += value;
        remove => Dispatcher.OnInitializationComplete -= value;
    }

    private static AnalyticsDispatcher Dispatcher => Stage.CurrentOrNull is { } stage ? Dispatchers.GetOrCreateValue(stage) : new();

    public static bool IsInited() => Dispatcher.IsInited;

    public static bool IsPartialyInited() => Dispatcher.IsPartialyInited;

    public static void Init(IReadOnlyList<IOxmireAnalytics> adapters) => Dispatcher.Init(adapters);

    /// <summary>
    /// Builds an event and sends it. The event is built inside this method, so that an exception does not reach the caller.
    /// </summary>
    public static void Report(Func<BaseAnalyticsEvent> build) => Report(() => [build()]);

    /// <summary>
    /// Builds several events and sends them. They are built inside this method, so that an exception does not reach the caller.
    /// </summary>
    public static void Report(Func<IEnumerable<BaseAnalyticsEvent>> build) => AnalyticsDispatcher.Guard(() =>
    {
        foreach (BaseAnalyticsEvent report in build()) report.Send();
    });

    public static void SetPlayerId(string playerID) => Dispatcher.Forward(adapter => adapter.SetPlayerId(playerID));

    public static void SetUserProperty(IReadOnlyDictionary<string, object?> userData) =>
        Dispatcher.Forward(adapter => adapter.SetUserProperty(userData));

    public static void LogIAP(PurchasedProduct product) => Dispatcher.Forward(adapter => adapter.LogIAP(product));

    public static void LogEvent(string eventName, IReadOnlyList<Param> eventParams) =>
        Dispatcher.ForwardEvent(adapter => adapter.LogEvent(eventName, eventParams));

    /// <summary>Sends an event in the format of our own backend. The event is dropped if no adapter is ready.</summary>
    public static void LogEvent(
        string eventName, IReadOnlyCollection<string?> eventStringParams, IReadOnlyCollection<int> eventIntParams) =>
        Dispatcher.ForwardNow<IOxmireAnalytics>(adapter => adapter.LogEvent(eventName, eventStringParams, eventIntParams));

    /// <summary>Returns the parameters as one text, such as "Key: 1, Name: abc".</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static string ListParamToString(IEnumerable<Param>? items) =>
        string.Join(", ", (items ?? []).Select(each => $"{each.Key}: {each.Value}"));

    /// <summary>Sends an event to one service only. The event is dropped if no adapter is ready.</summary>
    public static void LogEvent<TAdapter>(string eventName, IReadOnlyList<Param> eventParams) where TAdapter : IOxmireAnalytics =>
        Dispatcher.ForwardNow<TAdapter>(adapter => adapter.LogEvent(eventName, eventParams));
}
