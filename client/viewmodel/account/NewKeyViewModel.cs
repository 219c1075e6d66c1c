using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>View-model of the window that asks what to do with a sign-in key that does not belong to any account yet.</summary>
public sealed class NewKeyViewModel(ILoginModel login, IAccountManager accounts, INestedStateMachine windows)
    : NestedStateMachineViewModel<NewKeyState>(windows)
{
    private readonly ModelItem<bool> canOpenLastAccount = new(false);
    private readonly ModelItem<string> loginText = new("");

    public IReadOnlyModelItem<bool> CanOpenLastAccount => canOpenLastAccount;

    /// <summary>The text key of the login button, which the view translates.</summary>
    public IReadOnlyModelItem<string> LoginText => loginText;

    public void OpenLastAccount() => login.OpenLastAccount();

    public void Login() => login.LoginWithNewKey();

    public void Close() => windows.Event(ClosableState.CloseButton);

    protected override void Enter()
    {
        canOpenLastAccount.Set(login.CanOpenLastAccount);
        loginText.Set(accounts.Account.HasGuestAccount ? "login_new_key_guest" : "login_new_town_accept");
    }
}
