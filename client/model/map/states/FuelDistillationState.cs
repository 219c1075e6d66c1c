using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IFuelDistillationState : INestedState;

/// <summary>The window in which the player turns salvage into fuel.</summary>
public class FuelDistillationState : PopupState, IFuelDistillationState;

/// <summary>
/// The window in which the player turns salvage into fuel after the car has run out of fuel. If the car has enough fuel for a step when the
/// window closes, the player returns to the map.
/// </summary>
public sealed class FuelDistillationToStayOnMapTransitionSupportingState(IMapModel map) : FuelDistillationState
{
    protected override ITransition<IState>? GetBackTransition() =>
        map.NotEnoughFuel() ? base.GetBackTransition() : new Transition<StayOnMapState, EntryArgs>(OnMapState.CheckCells);
}
