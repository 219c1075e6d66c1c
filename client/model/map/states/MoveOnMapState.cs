using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

/// <summary>The car drives. The back button stops it at the next cell.</summary>
public sealed class MoveOnMapState(IMapModelInternal map) : OnMapState(map, movementStopped: false), IStepState
{
    public static EventArgs PathEnded { get; } = new("path_ended");

    /// <summary>The way back from a window to the map: the car's cell decides how play goes on.</summary>
    public static Transition Resume => new Transition<MoveOnMapState, EntryArgs>(CheckCells);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ClosableState.CloseButton)) Map.DiscardPath = true;
        return args.Is(PathEnded) ? new Transition<StayOnMapState>() : base.Event(args);
    }
}
