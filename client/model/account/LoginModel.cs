using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public interface ILoginModel
{
    void LoginApple();
    void LoginPlayService();
    void LoginFacebook();
    void LoginGuest();
    void BindApple();
    void BindPlayService();
    void BindFacebook();
    void DeleteAccount();

    /// <summary>Leaves this town for that of the key which could not be bound; the caller disconnects.</summary>
    void GoToOtherTown();
}

/// <summary>Turns the player's choices in the login window and in the settings into requests to the account manager.</summary>
public sealed class LoginModel(IAccountManager accounts, INestedStateMachine windows, ICommonToastSender toasts) : ILoginModel
{
    private PlayerServiceType keyToOtherTown;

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

    // The player may have closed the settings by then, or be waiting for a reconnect.
    private void Tell(EventArgs outcome) => windows.Event(outcome, requireTransition: false);
}
