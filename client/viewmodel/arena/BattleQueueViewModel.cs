using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IBattleQueueViewModel : IInteractableViewModel
{
    /// <summary>How long the search has run.</summary>
    TimeSpan QueueTimer { get; }

    void Back();
}

/// <summary>Pretends to look for an opponent, then starts the battle.</summary>
public sealed class BattleQueueViewModel(INestedStateMachine windows, IArenaModel arena, TimeProvider clock)
    : NestedStateMachineViewModel<IBattleQueueState>(windows), IBattleQueueViewModel, ITickable
{
    private DateTimeOffset startTime;
    private float waitDuration;

    public TimeSpan QueueTimer => clock.GetUtcNow() - startTime;

    public void Back() => windows.Event(ClosableState.CloseButton);

    /// <summary>Not while a reconnect covers the window: the battle would be asked of a dead session.</summary>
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
