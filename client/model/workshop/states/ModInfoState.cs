/*
 * Leads from the details of a mod to the window that crafts it, or back to the equipment window.
 */
namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IModInfoState : INestedState;

/// <summary>The window with the details of a mod or of its recipe.</summary>
public sealed class ModInfoState : WorkshopWindowState<ModSelectState>, IModInfoState, ITutorialState
{
    public static EventArgs ShowCraft { get; } = new("modinfo_showcraft");
    public static EventArgs ShowEquipmentCraft { get; } = new("modinfo_showequipmentcraft");

    public override Type GetPendingStateType() => typeof(EquipmentCraftState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        // Names ModSelectState as the state to return to, so closing the craft window skips these
        // details and shows the mod selection again.
        if (args.Is(ShowCraft)) return Open<CraftState>(typeof(ModSelectState), 5);

        return args.Is(ShowEquipmentCraft) ? new Transition<EquipmentCraftState>() : base.Event(args);
    }
}
