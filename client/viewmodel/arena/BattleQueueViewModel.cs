using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IBattleQueueViewModel : IInteractableViewModel
{
    /// <summary>The time since the search for an opponent began.</summary>
    TimeSpan QueueTimer { get; }

    void Back();
}

/// <summary>View-model of the search for an opponent. It waits for a random time and then starts the battle.</summary>
public sealed class BattleQueueViewModel(INestedStateMachine windows, IArenaModel arena, TimeProvider clock)
    : NestedStateMachineViewModel<IBattleQueueState>(windows), IBattleQueueViewModel, ITickable
{
    private DateTimeOffset startTime;
    private float waitDuration;

    public TimeSpan QueueTimer => clock.GetUtcNow() - startTime;

    public void Back() => windows.Event(ClosableState.CloseButton);

    /// <summary>Starts the battle when the waiting time is over. Does nothing during a reconnect, because the request would fail.</summary>
    public void Tick()
    {
        if (IsInteractive.Value && QueueTimer.TotalSeconds >= waitDuration) arena.StartBattle();
    }

    protected override void Enter()
    {
        startTime = clock.GetUtcNow();
        waitDuration = float.Lerp(arena.FakeWaitMin, arena.FakeWaitMax, System.Random.Shared.NextSingle());
    }
}
