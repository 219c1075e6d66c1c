using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.ViewModel.StandIns;

public interface IStandInViewModel : IInteractableViewModel
{
    /// <summary>Stays when the window closes, which so keeps its words while it fades.</summary>
    IReadOnlyModelItem<StandIn?> Content { get; }

    void Leave();
}

/// <summary>The window of every state that has none of its own yet. It leads back to the town.</summary>
public sealed class StandInViewModel : BaseBindable, IStandInViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<StandIn?> content = new(null);
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly IMapModel map;
    private readonly IMapModelInternal drive;
    private readonly IBattleResult arenaResult;

    public StandInViewModel(
        IMainStateMachine places, INestedStateMachine windows, IMapModel map, IMapModelInternal drive, IBattleResult arenaResult)
    {
        this.places = places;
        this.windows = windows;
        this.map = map;
        this.drive = drive;
        this.arenaResult = arenaResult;
        foreach (IReadOnlyStateMachine machine in (IReadOnlyStateMachine[])[places, windows])
        {
            machine.OnStateChanged += Machine_OnStateChanged;
            OnUnbind(() => machine.OnStateChanged -= Machine_OnStateChanged);
        }

        Follow();
    }

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isActive;

    public IReadOnlyModelItem<StandIn?> Content => content;

    public void Leave()
    {
        if (!isActive.Value) return;

        if (places.CurrentState is MapState) GoHome();
        else if (arenaResult.IsActive.Value) arenaResult.Close();
        else windows.Event(ClosableState.CloseButton, requireTransition: false);
    }

    private static StandIn? Find(IReadOnlyState? state) => StandIn.All.FirstOrDefault(standIn => standIn.State.IsInstanceOfType(state));

    /// <summary>Takes one of the two ways that cost nothing: the exit, if the car stands on it, or else pushing.</summary>
    private void GoHome()
    {
        if (map.CurrentLocation.Value is not { } location) return;

        if (location.CarPositionInMatrix.Value == location.CurrentRecallChipData.Position) drive.Recall();
        else if (!drive.StartPushCar()) return;

        places.Event(MapState.GoDowntown);
    }

    private void Machine_OnStateChanged(Type? fromState, Type toState, Args? args) => Follow();

    private void Follow()
    {
        StandIn? standIn = Find(windows.CurrentState) ?? Find(places.CurrentState);
        if (standIn is not null) content.Set(standIn);
        isActive.Set(standIn is not null);
    }
}
