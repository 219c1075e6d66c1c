using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IFuelDistillationState : INestedState;

/// <summary>The window that turns salvage into fuel.</summary>
public class FuelDistillationState : PopupState, IFuelDistillationState;

/// <summary>The same window for a car without fuel. If there is enough for a step when it closes, it leads back to the map.</summary>
public sealed class FuelDistillationToStayOnMapTransitionSupportingState(IMapModel map) : FuelDistillationState
{
    protected override ITransition<IState>? GetBackTransition() =>
        map.NotEnoughFuel() ? base.GetBackTransition() : new Transition<StayOnMapState, EntryArgs>(OnMapState.CheckCells);
}
