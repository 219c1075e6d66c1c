using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Connection;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public interface ILoginModel
{
    void LoginApple();
    void LoginPlayService();
    void LoginFacebook();
    void LoginGuest();

    /// <summary>Whether the chosen key opens no account, although another key of the same service does.</summary>
    bool CanOpenLastAccount { get; }

    /// <summary>
    /// Binds the chosen key to the most recently used account to which another key of the same service is bound, and logs in.
    /// </summary>
    void OpenLastAccount();

    /// <summary>Logs in with the chosen key and binds it to the guest account of this device or to a new account.</summary>
    void LoginWithNewKey();

    void BindApple();
    void BindPlayService();
    void BindFacebook();
    void DeleteAccount();

    /// <summary>
    /// Logs out and requests a login to the account to which the sign-in key is already bound. The caller closes the connection.
    /// </summary>
    void SwitchToOtherAccount();
}

/// <summary>Turns the player's choices in the login window and in the settings into requests to the account manager.</summary>
public sealed class LoginModel(
    IAccountManager accounts, INestedStateMachine windows, ICommonToastSender toasts, IConnectionExceptionHolder exceptionHolder)
    : ILoginModel
{
    private PlayerServiceType otherAccountService;
    private PlayerServiceType newKey;

    public bool CanOpenLastAccount { get; private set; }

    public void LoginApple() => Login(PlayerServiceType.ServiceTypeApplesignin);

    public void LoginPlayService() => Login(PlayerServiceType.ServiceTypeGoogleplay);

    public void LoginFacebook() => Login(PlayerServiceType.ServiceTypeFacebook);

    public void LoginGuest()
    {
        if (accounts.Account.NeedsGuestConfirmation)
        {
            windows.Event(SwitchAccountEntryState.AskGuest);
            return;
        }

        accounts.RequestNewAccount();
        windows.Event(SwitchAccountEntryState.Continue);
    }

    public void OpenLastAccount()
    {
        accounts.RequestLastAccount(newKey);
        windows.Event(SwitchAccountEntryState.Continue);
    }

    public void LoginWithNewKey() => RequestLogin(newKey);

    public void BindApple() => Bind(PlayerServiceType.ServiceTypeApplesignin);

    public void BindPlayService() => Bind(PlayerServiceType.ServiceTypeGoogleplay);

    public void BindFacebook() => Bind(PlayerServiceType.ServiceTypeFacebook);

    public void DeleteAccount() => accounts.DeleteAccountAsync().ContinueWithCallbacks(
        () => RaiseOutcome(DeleteAccountState.Completed),
        failure =>
        {
            Log.Warning($"The account was not deleted: {failure}");
            RaiseOutcome(DeleteAccountState.Error);
        });

    public void SwitchToOtherAccount()
    {
        accounts.Logout();
        accounts.RequestSwitchAccount(otherAccountService);
    }

    private void Login(PlayerServiceType service)
    {
        Task<bool?> search = accounts.FindOtherAccountsAsync(service);

        // The search returns null if the player has nothing to decide, for example because his sign-in is already linked to an account. If
        // this result is available immediately, the login is requested before this method returns. If the search fails, the login is
        // requested, too: it fails for the same reason and shows the error to the player.
        if (search is { IsCompletedSuccessfully: true, Result: null }) RequestLogin(service);
        else search.ContinueWithCallbacks(HandleSearchResult, _ => HandleSearchResult(null));

        void HandleSearchResult(bool? hasOtherAccount)
        {
            if (windows.CurrentState is not ISwitchAccountEntryState) return; // the window has changed, for example after a second click

            newKey = service;
            CanOpenLastAccount = hasOtherAccount == true;
            if (hasOtherAccount is null) RequestLogin(service);
            else windows.Event(SwitchAccountEntryState.AskAboutKey);
        }
    }

    private void RequestLogin(PlayerServiceType service)
    {
        accounts.RequestSwitchAccount(service);
        windows.Event(SwitchAccountEntryState.Continue);
    }

    private void Bind(PlayerServiceType service) => accounts.BindAccountAsync(service).ContinueWithCallbacks(
        () => toasts.Send("bind_account_done"),
        failure =>
        {
            otherAccountService = service;
            bool isBoundToOther = failure is BindAccountException { FailureReason: BindSocialFailureReason.BoundToAnotherAccount };
            RaiseOutcome(isBoundToOther ? SettingsState.OtherAccountFound : SettingsState.LoginFailed);

            // The message already shows why the key was rejected. Otherwise, the player could read it again after a lost connection.
            if (!Outage.IsCauseOf(failure)) exceptionHolder.UpdateException(null);
        });

    // Notifies the open settings window whether an account action has succeeded. If the player has closed the settings or the game is
    // reconnecting, the event is ignored.
    private void RaiseOutcome(EventArgs outcome) => windows.Event(outcome, requireTransition: false);
}
