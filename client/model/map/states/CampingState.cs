using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface ICampingState : INestedState;

/// <summary>The window of the camp, where the player can rest, distil fuel and open the inventory.</summary>
public sealed class CampingState(IMapModelInternal map) : ClosableState, ICampingState
{
    public static EventArgs CraftFuel { get; } = new("camping_craftFuel");
    public static EventArgs GoMap { get; } = new("camping_gomap");
    public static EventArgs Inventory { get; } = new("camping_inventory");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        map.MovementStopped.Set(true);
        map.InputEnable.Set(false);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(CraftFuel)) return Open<FuelDistillationState>(1);
        if (args.Is(Inventory)) return Open<ExpeditionInventoryState>(1);
        return args.Is(GoMap) ? GetBackTransition() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<StayOnMapState>();
}
