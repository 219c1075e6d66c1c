using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>The state while the car is driving. The back button stops the car on the next cell.</summary>
public sealed class MoveOnMapState(IMapModelInternal map) : OnMapState(map, movementStopped: false), IStepState
{
    public static EventArgs PathEnded { get; } = new("path_ended");

    /// <summary>Leads from a window back to the map and triggers what awaits the car on its cell.</summary>
    public static Transition Resume => new Transition<MoveOnMapState, EntryArgs>(CheckCells);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ClosableState.CloseButton)) Map.DiscardPath = true;
        return args.Is(PathEnded) ? new Transition<StayOnMapState>() : base.Event(args);
    }
}
