namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

public interface IContractSelectState : INestedState;

/// <summary>The window in which the player selects a contract that brings new recruits.</summary>
public sealed class ContractSelectState : ClosableState, IContractSelectState
{
    public static EventArgs GoContractUseConfirmation { get; } = new("contractselect_gocontractuseconfirmation");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(GoContractUseConfirmation) ? Open<ContractUseConfirmationState>() : base.Event(args);

    protected override ITransition<IState> GetBackTransition() => new Transition<TavernAvailableMercenariesState>();
}
