namespace Brassfold.Cinderlot.Model;

/// <summary>Makes timers that end with the connection. All durations are milliseconds.</summary>
public interface ITimerService
{
    /// <summary>A timer whose first interval has already run for <paramref name="delay"/>.</summary>
    ClientSessionTimer SetupTimerRepeat(Action timerDelegate, int delay, int interval);

    ClientSessionTimer SetupOneTimeTimer(Action timerDelegate, int interval);

    StateRelatedClientSessionTimer<T> SetupStateRelatedTimerRepeat<T>(
        Action timerDelegate,
        int delay,
        int interval,
        IReadOnlyStateMachine readOnlyStateMachine,
        IReadOnlyNestedStateMachine readOnlyNestedStateMachine);
}
