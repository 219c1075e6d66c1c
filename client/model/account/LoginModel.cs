using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public interface ILoginModel
{
    void LoginApple();
    void LoginPlayService();
    void LoginFacebook();
    void LoginGuest();

    /// <summary>Whether another key of the kind that the player has taken, and which opens nothing, has opened a town.</summary>
    bool CanOpenLastTown { get; }

    /// <summary>Has that key open the town that was played last with another of its kind.</summary>
    void OpenLastTown();

    /// <summary>Comes in with that key all the same: into the town that a guest has left here, or else into a new one.</summary>
    void LoginWithNewKey();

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

        // With nothing to look for and nothing to ask, the request stands when this call returns.
        if (search is { IsCompletedSuccessfully: true, Result: null }) ComeIn(service);
        else search.ContinueWithCallbacks(GoOn, _ => GoOn(null)); // the load meets the same failure, and tells it

        void GoOn(bool? wasPlayedWithAnother)
        {
            if (windows.CurrentState is not ISwitchAccountEntryState) return; // a second press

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

    // The player may have closed the settings by then, or be waiting for a reconnect.
    private void Tell(EventArgs outcome) => windows.Event(outcome, requireTransition: false);
}
