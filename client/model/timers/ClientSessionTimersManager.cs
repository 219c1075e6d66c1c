/*
 * Keeps the created timers in one list, which Service walks while the session is ready and a
 * disconnect empties. The Setup methods build a timer and Add appends it. Service first drops
 * destroyed timers, then lets each remaining one check its own due time in TryInvoke.
 */
using Brassfold.Common;
using Tarnel.Rpc.Net.Tcp;
using static Brassfold.Common.Model.ClientSessionTimer;

namespace Brassfold.Cinderlot.Model;

public interface IClientSessionTimersManager
{
    /// <summary>Runs the due timers. Called once per frame.</summary>
    void Service();
}

/// <summary>Runs the due timers while the connection is open, and destroys all timers when it ends.</summary>
public sealed class ClientSessionTimersManager : IClientSessionTimersManager, ITimerService
{
    private readonly List<ClientSessionTimer> timers = [];
    private readonly IClient client;
    private readonly TimeProvider clock;

    public ClientSessionTimersManager(IClient client, TimeProvider clock)
    {
        this.client = client;
        this.clock = clock;
        client.StatusChanged += Client_StatusChanged;
    }

    public void Service()
    {
        // In other states the timers stay listed but do not run. Afterwards, an overdue repeating
        // timer ticks once, not once per missed interval.
        if (client.Status != RpcClientStatus.SessionReady) return;

        timers.RemoveAll(static timer => timer.Destroyed);

        // A callback can add a timer, which then waits for the next call. It can also end the connection, which clears the list.
        for (int i = 0, count = timers.Count; i < Math.Min(count, timers.Count); i++) Invoke(timers[i]);
    }

    /// <summary>
    /// With a delay of 2000 and an interval of 10000, the first tick is due after 8000 ms, and each
    /// later one 10000 ms after the previous tick.
    /// </summary>
    public ClientSessionTimer SetupTimerRepeat(Action timerDelegate, int delay, int interval) =>
        Add(new ClientSessionTimer(clock, timerDelegate, delay, interval, TimerTypeEnum.Repeat));

    public ClientSessionTimer SetupOneTimeTimer(Action timerDelegate, int interval) =>
        Add(new ClientSessionTimer(clock, timerDelegate, delay: 0, interval, TimerTypeEnum.OneTime));

    public StateRelatedClientSessionTimer<T> SetupStateRelatedTimerRepeat<T>(
        Action timerDelegate,
        int delay,
        int interval,
        IReadOnlyStateMachine readOnlyStateMachine,
        IReadOnlyNestedStateMachine readOnlyNestedStateMachine) =>
        Add(new StateRelatedClientSessionTimer<T>(clock, timerDelegate, delay, interval, readOnlyStateMachine, readOnlyNestedStateMachine));

    private static void Invoke(ClientSessionTimer timer)
    {
        try
        {
            timer.TryInvoke();
        }
        catch (ExecutionInterruptException interrupt)
        {
            if (!interrupt.Suppressed) Log.Exception(interrupt);
        }
        catch (Exception failure)
        {
            // The failure ends here so that the other timers still run in this frame. A repeating
            // timer moves its due time before the callback, so it does not fail again in every
            // frame.
            Log.Error($"Timer: {timer} {failure}");
        }
    }

    private TTimer Add<TTimer>(TTimer timer) where TTimer : ClientSessionTimer
    {
        timers.Add(timer);
        return timer;
    }

    private void Client_StatusChanged(RpcClientStatus status)
    {
        if (status != RpcClientStatus.Disconnected) return;

        // Owners may still hold these timers. Destroy marks them as destroyed and removes state
        // machine subscriptions, which clearing the list alone would not do.
        foreach (ClientSessionTimer timer in timers) timer.Destroy();
        timers.Clear();
    }
}
