namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IHubState : IEntryState;

/// <summary>The main window of the workshop, in which the player selects a category of recipes.</summary>
public sealed class HubState : MainState, IHubState
{
    public static EventArgs GoDrawings { get; } = new("workshop_godrawings");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(GoDrawings) ? new Transition<DrawingsState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<HubToDowntownExitState>();
}
