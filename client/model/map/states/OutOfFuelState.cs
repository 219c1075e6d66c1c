using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IOutOfFuelState : INestedState, ITutorialState;

/// <summary>
/// The window for a car without enough fuel for the next step. The player must push the car home, distil fuel or fly home.
/// </summary>
public sealed class OutOfFuelState(IMapModelInternal map) : NestedState, IOutOfFuelState
{
    public static EventArgs Escape { get; } = new("outoffuel_escape");
    public static EventArgs CraftFuel { get; } = new("outoffuel_craftFuel");
    public static EventArgs Evacuation { get; } = new("outoffuel_evacuation");
    public static EventArgs GoMap { get; } = new("outoffuel_gomap");

    /// <summary>
    /// Returns the state after a reconnect. It is not this window, because the server may not have received the last steps. The car then
    /// still has fuel.
    /// </summary>
    public override Type GetPendingStateType() => typeof(LootSync.CheckForLootState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        map.MovementStopped.Set(true);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Escape)) return map.StartPushCar() ? new Transition<MapExitToDowntownState>() : new Transition<OutOfFuelState>();
        if (args.Is(CraftFuel)) return Open<FuelDistillationToStayOnMapTransitionSupportingState>();
        if (args.Is(Evacuation)) return Open<EvacuationState>();
        return args.Is(GoMap) ? new Transition<StayOnMapState, EntryArgs>(OnMapState.CheckCells) : base.Event(args);
    }
}
