using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public interface ILoginModel
{
    void LoginApple();
    void LoginPlayService();
    void LoginFacebook();
    void LoginGuest();

    /// <summary>Whether an account exists that was opened with another key of the same service, while the chosen key opens none.</summary>
    bool CanOpenLastTown { get; }

    /// <summary>Binds the chosen key to the account that was last used with another key of the same service, and logs in.</summary>
    void OpenLastTown();

    /// <summary>Logs in with the chosen key and binds it to the guest account of this device or to a new account.</summary>
    void LoginWithNewKey();

    void BindApple();
    void BindPlayService();
    void BindFacebook();
    void DeleteAccount();

    /// <summary>Logs out and requests the account to which the key is already bound. The caller closes the connection.</summary>
    void GoToOtherTown();
}

/// <summary>Turns the player's choices in the login window and in the settings into requests to the account manager.</summary>
public sealed class LoginModel(IAccountManager accounts, INestedStateMachine windows, ICommonToastSender toasts) : ILoginModel
{
    private PlayerServiceType keyToOtherTown;
    private PlayerServiceType newKey;

    public bool CanOpenLastTown { get; private set; }

    public void LoginApple() => Login(PlayerServiceType.ServiceTypeApplesignin);

    public void LoginPlayService() => Login(PlayerServiceType.ServiceTypeGoogleplay);

    public void LoginFacebook() => Login(PlayerServiceType.ServiceTypeFacebook);

    public void LoginGuest()
    {
        if (accounts.Account.IsGuestPerhapsMistaken)
        {
            windows.Event(SwitchAccountEntryState.AskGuest);
            return;
        }

        accounts.RequestNewAccount();
        windows.Event(SwitchAccountEntryState.Continue);
    }

    public void OpenLastTown()
    {
        accounts.RequestLastTown(newKey);
        windows.Event(SwitchAccountEntryState.Continue);
    }

    public void LoginWithNewKey() => ComeIn(newKey);

    public void BindApple() => Bind(PlayerServiceType.ServiceTypeApplesignin);

    public void BindPlayService() => Bind(PlayerServiceType.ServiceTypeGoogleplay);

    public void BindFacebook() => Bind(PlayerServiceType.ServiceTypeFacebook);

    public void DeleteAccount() => accounts.DeleteAccountAsync().ContinueWithCallbacks(
        () => Tell(DeleteAccountState.Completed),
        failure =>
        {
            Log.Warning($"The account was not deleted: {failure}");
            Tell(DeleteAccountState.Error);
        });

    public void GoToOtherTown()
    {
        accounts.Logout();
        accounts.RequestSwitchAccount(keyToOtherTown);
    }

    private void Login(PlayerServiceType service)
    {
        Task<bool?> search = accounts.FindOtherTownsAsync(service);

        // If no question is necessary, the account is requested before this method returns.
        if (search is { IsCompletedSuccessfully: true, Result: null }) ComeIn(service);
        else search.ContinueWithCallbacks(GoOn, _ => GoOn(null)); // after an error, the login fails in the same way and reports it

        void GoOn(bool? wasPlayedWithAnother)
        {
            if (windows.CurrentState is not ISwitchAccountEntryState) return; // the player has pressed the button twice

            newKey = service;
            CanOpenLastTown = wasPlayedWithAnother == true;
            if (wasPlayedWithAnother is null) ComeIn(service);
            else windows.Event(SwitchAccountEntryState.AskAboutKey);
        }
    }

    private void ComeIn(PlayerServiceType service)
    {
        accounts.RequestSwitchAccount(service);
        windows.Event(SwitchAccountEntryState.Continue);
    }

    private void Bind(PlayerServiceType service) => accounts.BindAccountAsync(service).ContinueWithCallbacks(
        () => toasts.Send("bind_account_done"),
        failure =>
        {
            keyToOtherTown = service;
            bool opensOtherTown = failure is BindAccountException { FailureReason: BindSocialFailureReason.BoundToAnotherAccount };
            Tell(opensOtherTown ? SettingsState.OtherTownFound : SettingsState.LoginFailed);
        });

    // The event is ignored if the player has closed the settings in the meantime or the game is reconnecting.
    private void Tell(EventArgs outcome) => windows.Event(outcome, requireTransition: false);
}
