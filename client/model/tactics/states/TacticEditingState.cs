using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>
/// Base class of the windows in which the player edits a tactic. Saves unsaved changes when the connection is lost, because each login
/// loads the tactics again.
/// </summary>
public abstract class TacticEditingState(ITacticsModel tactics) : ClosableState
{
    protected ITacticsModel Tactics { get; } = tactics;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);

        // If the connection was lost, the server may not have received the selection of this tactic. It is sent again, so that the hero
        // uses the tactic that the player is editing.
        if (Tactics.CurrentTactic.Value is { } open && Tactics.CurrentHero.Value is { } hero && hero.SelectedTacticId != open.Id)
            Tactics.SetCurrentTactic(hero.Class.Value, open.Id);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ConnectionPending) || args.Is(ConnectionExit) || args.Is(ServiceExit)) Tactics.Save();
        return base.Event(args);
    }
}
