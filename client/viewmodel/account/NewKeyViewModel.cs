using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.ViewModel;

public interface INewKeyViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> CanOpenLastTown { get; }

    /// <summary>The key of the button's text, which the view translates.</summary>
    IReadOnlyModelItem<string> LoginText { get; }

    void OpenLastTown();
    void Login();
    void Close();
}

/// <summary>View-model of the window that opens when the player's sign-in key does not belong to any town yet.</summary>
public sealed class NewKeyViewModel(ILoginModel login, IAccountManager accounts, INestedStateMachine windows)
    : NestedStateMachineViewModel<NewKeyState>(windows), INewKeyViewModel
{
    private readonly ModelItem<bool> canOpenLastTown = new(false);
    private readonly ModelItem<string> loginText = new("");

    public IReadOnlyModelItem<bool> CanOpenLastTown => canOpenLastTown;

    public IReadOnlyModelItem<string> LoginText => loginText;

    public void OpenLastTown() => login.OpenLastAccount();

    public void Login() => login.LoginWithNewKey();

    public void Close() => windows.Event(ClosableState.CloseButton);

    protected override void Enter()
    {
        canOpenLastTown.Set(login.CanOpenLastAccount);
        loginText.Set(accounts.Account.HasGuestAccount ? "login_new_key_guest" : "login_new_town_accept");
    }
}
