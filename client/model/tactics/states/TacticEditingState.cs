using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>A window with unsaved changes to a tactic. It saves when it is interrupted, since each login reads the tactics anew.</summary>
public abstract class TacticEditingState(ITacticsModel tactics) : ClosableState
{
    protected ITacticsModel Tactics { get; } = tactics;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);

        // The choice of this tactic was lost with a connection: the hero would not follow what the player goes on editing.
        if (Tactics.CurrentTactic.Value is { } open && Tactics.CurrentHero.Value is { } hero && hero.SelectedTacticId != open.Id)
            Tactics.SetCurrentTactic(hero.Class.Value, open.Id);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ConnectionPending) || args.Is(ConnectionExit) || args.Is(ServiceExit)) Tactics.Save();
        return base.Event(args);
    }
}
