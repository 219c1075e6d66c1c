using Brassfold.Common.Model.Loading;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public delegate void AccountChangedDelegate(IAccountInfo account);

/// <summary>Manages the player's account on this device. The Request methods take effect at the next login.</summary>
public interface IAccountManager
{
    event AccountChangedDelegate OnLogin;

    /// <summary>Raised when the list of services that are bound to the account may have changed, also after a binding has failed.</summary>
    event AccountChangedDelegate OnServiceBinded;

    IAccountInfo Account { get; }

    void RequestNewAccount();
    void RequestSwitchAccount(PlayerServiceType serviceType);

    /// <summary>
    /// Makes the next login open the most recently used account to which another key of this service is bound. The key on this device then
    /// replaces the other one.
    /// </summary>
    void RequestLastAccount(PlayerServiceType serviceType);

    /// <summary>Logs in to the guest account that the device has kept, or registers a new one.</summary>
    Task CreateAccountAsync(IProgress<LoadingInfo>? progress);
    Task LoginAccountAsync(IProgress<LoadingInfo>? progress);

    /// <summary>Logs in with credentials that were rejected earlier. Throws an exception if none of them is valid again.</summary>
    Task RestoreLoginAsync(IProgress<LoadingInfo>? progress);

    /// <summary>
    /// Logs in to the account that is bound to the service. If there is none, binds the service to the last guest account or to a new one.
    /// </summary>
    Task SwitchAccountAsync(PlayerServiceType serviceType, IProgress<LoadingInfo>? progress);

    /// <summary>Checks whether the player must decide how to use his sign-in key, because he may already have another account.</summary>
    /// <returns>
    /// True if the key opens no account, but another key of the same service does. False if no such key is known, but the player may have
    /// another account. Null if there is nothing to decide.
    /// </returns>
    Task<bool?> FindOtherAccountsAsync(PlayerServiceType serviceType);

    Task BindAccountAsync(PlayerServiceType serviceType);

    /// <summary>
    /// Logs the player out. The device keeps the credentials of a guest for the next guest login. The caller must close the connection.
    /// </summary>
    void Logout();

    void UpdateAssociatedServices(IEnumerable<PlayerServiceType> serviceTypes);
    Task DeleteAccountAsync();
}
