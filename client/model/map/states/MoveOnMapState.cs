using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>The state while the car is driving. The back button stops the car on the next cell.</summary>
public sealed class MoveOnMapState(IMapModelInternal map) : OnMapState(map, movementStopped: false), IStepState
{
    public static EventArgs PathEnded { get; } = new("path_ended");

    /// <summary>The transition from a window back to the map. It triggers the event on the car's cell, for example a battle.</summary>
    public static Transition Resume => new Transition<MoveOnMapState, EntryArgs>(CheckCells);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ClosableState.CloseButton)) Map.DiscardPath = true;
        return args.Is(PathEnded) ? new Transition<StayOnMapState>() : base.Event(args);
    }
}
