using Brassfold.Common.Model.Loading;
using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

public delegate void AccountChangedDelegate(IAccountInfo account);

/// <summary>Owns the player's account on this device. A request only decides what the next load does.</summary>
public interface IAccountManager
{
    event AccountChangedDelegate OnLogin;

    /// <summary>Raised when the bound services may have changed, also after a binding has failed.</summary>
    event AccountChangedDelegate OnServiceBinded;

    IAccountInfo Account { get; }

    void RequestNewAccount();
    void RequestSwitchAccount(PlayerServiceType serviceType);

    /// <summary>The same, but before that the key gets the town that was played last with another of its kind.</summary>
    void RequestLastTown(PlayerServiceType serviceType);

    /// <summary>Logs in as the guest whom the device has kept, or else as a new one.</summary>
    Task CreateAccountAsync(IProgress<LoadingInfo>? progress);
    Task LoginAccountAsync(IProgress<LoadingInfo>? progress);

    /// <summary>Logs in whoever was shut out, if one of his keys opens its town again. Otherwise he has to sign in anew.</summary>
    Task ReturnAsync(IProgress<LoadingInfo>? progress);

    /// <summary>Logs in with the account that is bound to the service; without one, binds it to the last guest or to a new one.</summary>
    Task SwitchAccountAsync(PlayerServiceType serviceType, IProgress<LoadingInfo>? progress);

    /// <inheritdoc cref="IOwnTowns.FindOthersAsync"/>
    Task<bool?> FindOtherTownsAsync(PlayerServiceType serviceType);

    Task BindAccountAsync(PlayerServiceType serviceType);

    /// <summary>Forgets the account; the caller disconnects.</summary>
    void Logout();

    void UpdateAssociatedServices(IEnumerable<PlayerServiceType> serviceTypes);
    Task DeleteAccountAsync();
}
