namespace Brassfold.Common.Model;

/// <summary>
/// Ticks only while one of the state machines is in a state of type <typeparamref name="T"/>. If it has missed ticks, it ticks once when
/// this state is entered.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class StateRelatedClientSessionTimer<T> : ClientSessionTimer
{
    private readonly IReadOnlyStateMachine[] machines;
    private bool forceTickRequired;

    internal StateRelatedClientSessionTimer(
        TimeProvider clock, Action timerDelegate, int delay, int interval, params IReadOnlyStateMachine[] machines)
        : base(clock, timerDelegate, delay, interval, TimerTypeEnum.Repeat)
    {
        this.machines = machines;
        foreach (IReadOnlyStateMachine machine in machines) machine.OnStateChanged += CatchUp;
    }

    public override void Destroy()
    {
        base.Destroy();
        foreach (IReadOnlyStateMachine machine in machines) machine.OnStateChanged -= CatchUp;
    }

    protected override void Tick()
    {
        forceTickRequired = !machines.Any(machine => machine.CurrentState is T);
        if (!forceTickRequired) base.Tick();
    }

    private void CatchUp(Type? fromState, Type toState, Args? args)
    {
        if (!forceTickRequired || toState != typeof(T)) return;

        // The missed tick runs now. The next tick follows at the end of the current interval, as originally scheduled.
        DateTimeOffset next = Now.AddMilliseconds(Interval - (Now - Due).TotalMilliseconds % Interval);
        Tick();
        Due = next;
    }
}
