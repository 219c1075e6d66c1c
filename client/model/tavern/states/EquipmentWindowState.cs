/*
 * Opens the added stats or the talisman window on request and otherwise leaves events to
 * ClosableState, whose back transition leads to the hero's details.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IEquipmentWindowState : INestedState, ITutorialState, IAddedStatsAccessibleState;

/// <summary>The window that lists the items for one equipment slot of a hero.</summary>
public sealed class EquipmentWindowState : ClosableState, IEquipmentWindowState
{
    public static EventArgs OpenTalismanWindow { get; } = new("to_talisman_window");

    /// <summary>
    /// Differs from the back transition on purpose of use: the pending state is the tavern's entry
    /// state, not HeroInfoDialogState.
    /// </summary>
    public override Type GetPendingStateType() => typeof(TavernEntryState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(NestedState.ToAddedStats)) return Open<AddedStatsState>();
        return args.Is(OpenTalismanWindow) ? Open<TalismanState>() : base.Event(args);
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<HeroInfoDialogState>();
}
