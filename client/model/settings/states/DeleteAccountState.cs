using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface IDeleteAccountState : INestedState;

/// <summary>Waits for the backend to delete the account.</summary>
public sealed class DeleteAccountState(ILoginModel loginModel) : NestedState, IDeleteAccountState, IStepState
{
    public static EventArgs Completed { get; } = new("delete_completed");

    public static EventArgs Error { get; } = new("delete_error");

    /// <summary>
    /// Returns the state after a reconnect. It is the settings window, because the deletion must not be requested a second time.
    /// </summary>
    public override Type GetPendingStateType() => typeof(SettingsState);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        loginModel.DeleteAccount();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Completed)) return new Transition<DeleteCompletedState>();
        return args.Is(Error) ? new Transition<DeleteFailedState>() : base.Event(args);
    }
}
