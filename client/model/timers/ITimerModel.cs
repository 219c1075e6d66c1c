namespace Brassfold.Cinderlot.Model;

/// <summary>A countdown in UTC. The passing of time raises nothing: whoever counts down on screen asks each frame.</summary>
public interface ITimerModel
{
    /// <summary>Raised when the interval or its start has changed.</summary>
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
