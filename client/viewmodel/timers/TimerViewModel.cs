namespace Brassfold.Cinderlot.ViewModel.Timer;

public interface ITimerViewModel
{
    event Action OnUpdate;

    TimeSpan TimeLeft { get; }
    DateTime ReadyTime { get; }
    bool Paused { get; }
    bool IsReady { get; }
    float Progress { get; }

    /// <summary>
    /// Runs the action that was set for the end of the countdown. After the end, the view can call this method in each frame until the
    /// timer starts again.
    /// </summary>
    void TimerDone();
}

/// <summary>View-model of a countdown. Its view runs the given action when the countdown ends.</summary>
public sealed class TimerViewModel(ITimerModel timerModel, Action? onReadyAction = null) : BaseBindable, ITimerViewModel
{
    public event Action OnUpdate
    {
        add => timerModel.OnUpdate += value;
        remove => timerModel.OnUpdate -= value;
    }

    public TimeSpan TimeLeft => timerModel.TimeLeft;

    public DateTime ReadyTime => timerModel.ReadyTime;

    public bool IsReady => timerModel.IsReady;

    public float Progress => timerModel.Progress;

    public bool Paused { get; set; }

    public void TimerDone() => onReadyAction?.Invoke();

    /// <summary>
    /// Pauses the timer's view while neither state machine is in <typeparamref name="TState"/>. Takes effect when one of them changes its
    /// state.
    /// </summary>
    public void SetStateRelated<TState>(IReadOnlyStateMachine main, IReadOnlyNestedStateMachine windows)
    {
        Unbind();
        foreach (IReadOnlyStateMachine machine in new[] { main, windows })
        {
            machine.OnStateChanged += Follow;
            OnUnbind(() => machine.OnStateChanged -= Follow);
        }

        void Follow(Type? from, Type to, Args? args) => Paused = main.CurrentState is not TState && windows.CurrentState is not TState;
    }
}
