namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IModSelectState : INestedState;

/// <summary>The window in which the player selects the mod for a slot.</summary>
public sealed class ModSelectState : WorkshopWindowState<EquipmentCraftState>, IModSelectState, ITutorialState
{
    public static EventArgs ShowModInfo { get; } = new("modselect_showmodinfo");

    public override Type GetPendingStateType() => typeof(EquipmentCraftState);

    public override ITransition<IState>? Event(EventArgs args) => args.Is(ShowModInfo) ? Open<ModInfoState>() : base.Event(args);
}
