using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>An analytics adapter that throws at whatever it is told.</summary>
public sealed class BrokenAnalytics : IOxmireAnalytics
{
    public event Action? OnInitializationComplete;

    public HashSet<string> Events { get; } = [];

    public void Init() => OnInitializationComplete?.Invoke();

    public void LogEvent(string eventName, IReadOnlyList<Param> eventParams)
    {
        Events.Add(eventName);
        throw new InvalidOperationException(eventName);
    }

    public void SetPlayerId(string playerID) => throw new InvalidOperationException();

    public void SetUserProperty(IReadOnlyDictionary<string, object?> userData) => throw new InvalidOperationException();
}
