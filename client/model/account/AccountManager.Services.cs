using Brassfold.Common.Model.Loading;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common.Model.Account;

// This part logs in with sign-in services and binds them to the account.
public sealed partial class AccountManager
{
    private bool replacesKey;

    public void RequestSwitchAccount(PlayerServiceType serviceType)
    {
        account.NewAccountRequested = false;
        account.Service = serviceType;
        replacesKey = false;
    }

    public void RequestLastAccount(PlayerServiceType serviceType)
    {
        RequestSwitchAccount(serviceType);
        replacesKey = true;
    }

    public async Task<bool?> FindOtherAccountsAsync(PlayerServiceType serviceType)
    {
        if (backend.LocalAccounts is not { } localAccounts) return NeedsKeyConfirmation(serviceType) ? false : null;

        ISocialServiceLogin service = await SignInAsync(serviceType);
        bool? hasOtherAccount = await localAccounts.FindOtherAccountsAsync(serviceType, service.GetAccessTokenString());

        // If no other account was found and the device has a guest account, the sign-in key is bound to the guest account and no new
        // account is created. The result is then null, because the player need not confirm anything.
        return account.HasGuestAccount && hasOtherAccount == false ? null : hasOtherAccount;
    }

    public async Task SwitchAccountAsync(PlayerServiceType serviceType, IProgress<LoadingInfo>? progress)
    {
        account.Service = null;
        if (!isOperationInProgress) await RunAsync("SwitchAccount", progress, () => SwitchAsync(serviceType, progress));
    }

    public async Task BindAccountAsync(PlayerServiceType serviceType)
    {
        Log.Info($"[Login] AccountManager.BindAccountAsync() serviceType: {serviceType}");
        try
        {
            if (!account.Exist) throw new InvalidOperationException("Account not exist");

            await BindAsync(await SignInAsync(serviceType));
            UpdateAssociatedServices(account.AssociatedServices.Append(serviceType));
        }
        catch (Exception failure)
        {
            OnServiceBinded?.Invoke(account);
            throw Publish(failure, "BindAccount");
        }
    }

    public void UpdateAssociatedServices(IEnumerable<PlayerServiceType> serviceTypes)
    {
        account.AssociatedServices = [.. serviceTypes.Distinct()];

        // An earlier attempt may have linked the guest account without receiving the response. It is then no longer a guest account.
        if (account.AssociatedServices.Count > 0 && account.BackupCredentials.Id == account.Id) account.BackupCredentials = default;

        Log.Info($"[Login] AccountManager.UpdateAssociatedServices() serviceTypes: {string.Join(",", account.AssociatedServices)}");
        OnServiceBinded?.Invoke(account);
    }

    private async Task SwitchAsync(PlayerServiceType serviceType, IProgress<LoadingInfo>? progress)
    {
        if (account.Exist) throw new InvalidOperationException("Account exist");

        account.NewAccount = false;
        progress?.Report(new("loading_login_service", 0.07f));
        ISocialServiceLogin service = await SignInAsync(serviceType);
        if (replacesKey) await ReplaceLostSignInAsync(service);

        progress?.Report(new("loading_login_restore", 0.2f));
        RestoreAccountResponse found = await client.RestoreAccountAsync(new(serviceType, userId: null, service.GetAccessTokenString()));
        switch (found.Status)
        {
            case RestorationStatus.RestorationSuccess:
                PlayerPrefsWrapper.HasLeftAccountWithKey = false;
                progress?.Report(new("loading_login_session", 0.6f));
                await StartFoundSessionAsync(found.Credentials);
                break;
            case RestorationStatus.RestorationAccountNotBound:
                await BindToGuestAsync(service, progress);
                break;
            default:
                service.Logout();
                throw new RestoreAccountException(found.Status, found.Message);
        }
    }

    /// <summary>
    /// Logs in to the account to which the key is bound. If the device has rejected credentials of this account that are valid again, uses
    /// these and not the new ones.
    /// </summary>
    /// <remarks>
    /// This also removes them from the list of rejected credentials. Otherwise, they would log the player in again after a logout, even if
    /// another player has used this device since.
    /// </remarks>
    private async Task StartFoundSessionAsync(Credentials found)
    {
        foreach (Credentials earlier in PlayerPrefsWrapper.RejectedCredentials.Where(rejected => rejected.Id == found.Id))
        {
            StartSessionResponse response = await client.StartSessionAsync(earlier, ClientInfo);
            if (response.Status == PlayerLoadStatus.WrongCredentials) continue; // they may belong to a lost account with the same ID
            if (response.Status != PlayerLoadStatus.Ok) throw new StartSessionException(response.Status, response.Message);

            account.RestoreRejected(earlier);
            return;
        }

        account.Credentials = found;
        await StartSessionAsync();
    }

    /// <summary>
    /// Whether the player probably already has an account that another key opens, so that he must confirm the new key. This is only a guess
    /// from the data on this device, because a remote backend does not reveal its accounts.
    /// </summary>
    private bool NeedsKeyConfirmation(PlayerServiceType serviceType) =>
        account.NeedsGuestConfirmation && services.Any(service => service.Type == serviceType && service.IsNew);

    private async Task ReplaceLostSignInAsync(ISocialServiceLogin service)
    {
        try
        {
            await backend.LocalAccounts!.ReplaceLostSignInAsync(service.Type, service.GetAccessTokenString());
        }
        catch (Exception failure)
        {
            throw new RestoreAccountException(RestorationStatus.RestorationUnknownError, failure.Message);
        }
    }

    private async Task BindToGuestAsync(ISocialServiceLogin service, IProgress<LoadingInfo>? progress)
    {
        if (!account.HasGuestAccount)
        {
            progress?.Report(new("loading_login_register", 0.4f));
            account.BackupCredentials = await RegisterAsync();
            account.NewAccount = true;
        }

        progress?.Report(new("loading_login_session", 0.6f));
        await StartSessionAsync();

        try
        {
            progress?.Report(new("loading_login_bind", 0.8f));
            await BindAsync(service);
        }
        catch
        {
            await LeaveSessionAsync();
            throw;
        }

        ReturnToGuest();
        UpdateAssociatedServices([service.Type]);
    }

    private void ReturnToGuest()
    {
        account.Credentials = account.BackupCredentials;
        account.BackupCredentials = default;
    }

    private async Task<ISocialServiceLogin> SignInAsync(PlayerServiceType serviceType)
    {
        ISocialServiceLogin service = services.FirstOrDefault(each => each.Type == serviceType)
            ?? throw new LoginException(serviceType, "Service not supported or not found");
        await service.LoginAsync();
        return service;
    }

    private async Task BindAsync(ISocialServiceLogin service)
    {
        SocialBindingResult result =
            await client.Session.BindService(isOverwrite: false, service.Type, null, service.GetAccessTokenString());
        if (result.Success) return;

        service.Logout();
        throw new BindAccountException(service.Type, result.FailureReason);
    }

    /// <summary>Closes the current session, because the backend rejects every registration and login while a session is open.</summary>
    private async Task LeaveSessionAsync()
    {
        try
        {
            await client.CloseSessionAsync();
        }
        catch (Exception failure)
        {
            Log.Info($"[Login] The session could not be closed: {failure}");
            client.CloseConnection();
        }
    }
}
