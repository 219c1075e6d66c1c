using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.ViewModel;

public interface ILoginViewModel : IInteractableViewModel
{
    void LoginFB();
    void LoginGPGS();
    void LoginGuest();
    void LoginApple();
}

/// <summary>View-model of the window in which the player chooses how to sign in.</summary>
public sealed class LoginViewModel : StateMachineViewModel<ISwitchAccountState>, ILoginViewModel
{
    private readonly ILoginModel loginModel;
    private readonly ModelItem<bool> isInteractable;

    public LoginViewModel(ILoginModel loginModel, IReadOnlyMainStateMachine places, IReadOnlyNestedStateMachine windows) : base(places)
    {
        this.loginModel = loginModel;
        isInteractable = new(windows.CurrentState is ISwitchAccountEntryState);
        windows.OnStateChanged += (_, toState, _) => isInteractable.Set(toState.IsAssignableTo(typeof(ISwitchAccountEntryState)));
    }

    public IReadOnlyModelItem<bool> IsInteractive => isInteractable;

    public void LoginFB() => loginModel.LoginFacebook();

    public void LoginGPGS() => loginModel.LoginPlayService();

    public void LoginGuest() => loginModel.LoginGuest();

    public void LoginApple() => loginModel.LoginApple();
}
