namespace Brassfold.Cinderlot.Model;

/// <summary>A countdown in UTC. It raises no event as time passes. Views that display the remaining time read it regularly.</summary>
public interface ITimerModel
{
    /// <summary>Raised when the interval or its start time has changed.</summary>
    event Action OnUpdate;

    TimeSpan Interval { get; }
    TimeSpan TimeLeft { get; }
    TimeSpan TimeElapsed { get; }
    DateTime ReadyTime { get; }
    DateTime LastTime { get; }
    bool IsReady { get; }
    int TimesReady { get; }
    float Progress { get; }
    bool IsActive { get; }
}
