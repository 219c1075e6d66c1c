using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>An analytics adapter that stores each event and then throws an exception.</summary>
public sealed class BrokenAnalytics : IOxmireAnalytics
{
    private readonly List<(string Event, string Values)> reports = [];

    public event Action? OnInitializationComplete;

    public HashSet<string> Events { get; } = [];

    /// <summary>Returns the values of all received events with this name.</summary>
    public IEnumerable<string> ReportsOf(string eventName) => from report in reports where report.Event == eventName select report.Values;

    public void Init() => OnInitializationComplete?.Invoke();

    public void LogEvent(string eventName, IReadOnlyList<Param> eventParams)
    {
        Events.Add(eventName);
        reports.Add((eventName, string.Join(' ', eventParams.Select(param => param.Value))));
        throw new InvalidOperationException(eventName);
    }

    public void SetPlayerId(string playerID) => throw new InvalidOperationException();

    public void SetUserProperty(IReadOnlyDictionary<string, object?> userData) => throw new InvalidOperationException();
}
