/*
 * Routes the events of the recipe list page to the windows for crafting, equipment, car upgrades
 * and rewards. Events it does not know go to MainState, which opens the blacksmith and workshop
 * upgrade windows.
 */
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IDrawingsState : INestedState;

/// <summary>The window that lists the recipes of one category.</summary>
public sealed class DrawingsState : MainState, IDrawingsState, IRewardAccessibleState
{
    public static EventArgs ShowCraft { get; } = new("workshop_showcraft");
    public static EventArgs ShowEquipmentCraft { get; } = new("workshop_showequipmentcraft");
    public static EventArgs ShowCarUpgrade { get; } = new("car_upgrade");

    public override Type GetPendingStateType() => typeof(HubState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ShowCraft)) return Open<CraftState>();
        if (args.Is(ShowEquipmentCraft)) return Open<EquipmentCraftState>();
        if (args.Is(ShowCarUpgrade)) return Open<UpgradeCarState>();

        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }

    /// <summary>
    /// Leads to the hub whatever came before, unlike WorkshopWindowState, which remembers the state
    /// to return to.
    /// </summary>
    protected override ITransition<IState> GetBackTransition() => new Transition<HubState>();
}
