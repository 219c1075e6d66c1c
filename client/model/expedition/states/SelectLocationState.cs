namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

public interface ISelectLocationState : INestedState;

/// <summary>Shows the locations to which a car can drive.</summary>
public sealed class SelectLocationState : ClosableState, ISelectLocationState
{
    public static EventArgs GoToMap { get; } = new("go_to_map");

    public override int Layer { get; set; } = 1;

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoToMap) ? new Transition<ExpeditionExitToMapState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<ExpeditionEntryState>();
}
