namespace Brassfold.Cinderlot.Model;

/// <summary>Creates timers that are destroyed when the connection ends. All durations are in milliseconds.</summary>
public interface ITimerService
{
    /// <summary>Creates a repeating timer. <paramref name="delay"/> is the part of the first interval that has already passed.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    ClientSessionTimer SetupTimerRepeat(Action timerDelegate, int delay, int interval);

    ClientSessionTimer SetupOneTimeTimer(Action timerDelegate, int interval);

    StateRelatedClientSessionTimer<T> SetupStateRelatedTimerRepeat<T>(
        Action timerDelegate,
        int delay,
        int interval,
        IReadOnlyStateMachine readOnlyStateMachine,
        IReadOnlyNestedStateMachine readOnlyNestedStateMachine);
}
