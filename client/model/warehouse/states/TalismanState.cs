using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface ITalismanState : INestedState;

/// <summary>The window in which the player upgrades a talisman. Opened from the warehouse or from a hero in the tavern.</summary>
public sealed class TalismanState(ITalismanWindowModelInternal talismanWindow)
    : PopupState, ITalismanState, IAddedStatsAccessibleState, ITutorialState
{
    public override Type GetPendingStateType() =>
        GetBackTransition()?.ToState == typeof(WarehouseEntryState) ? typeof(WarehouseEntryState) : typeof(TavernEntryState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ValuableLossDialogueState.Ask)) return Open<ValuableLossDialogueState>();

        return args.Is(NestedState.ToAddedStats) ? Open<AddedStatsState>(4) : base.Event(args);
    }

    public override void OnExit() => talismanWindow.StopAnimation();
}
