using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Loading;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using IGameClient = Brassfold.Cinderlot.Model.Client.IClient;

namespace Brassfold.Common.Model.Account;

/// <summary>Registers the player, logs him in and out, and deletes his account.</summary>
public sealed partial class AccountManager(
    IGameClient client,
    IAppsflyerConversionData attribution,
    IReadOnlyList<ISocialServiceLogin> services,
    IConnectionExceptionHolder exceptionHolder,
    ZelkorLightSettings build,
    ClientSettings backend,
    IDevice device,
    TimeProvider clock) : IAccountManager
{
    private const int MaxNicknameAttempts = 10;

    private readonly AccountInfo account = new(backend);
    private bool isOperationInProgress;

    public event AccountChangedDelegate? OnLogin;

    public event AccountChangedDelegate? OnServiceBinded;

    public IAccountInfo Account => account;

    private ClientInfo ClientInfo => new(device.OperatingSystem, device.Model, build.Version, device.Platform switch
    {
        PlatformKind.Android => Platform.Android,
        PlatformKind.Ios => Platform.IOs,
        _ when OperatingSystem.IsWindows() => Platform.Windows,
        _ when OperatingSystem.IsMacOS() => Platform.MacOs,
        _ => Platform.Unknown,
    });

    public void RequestNewAccount()
    {
        account.NewAccountRequested = true;
        account.Service = null;
    }

    public async Task CreateAccountAsync(IProgress<LoadingInfo>? progress)
    {
        account.NewAccountRequested = false;
        if (isOperationInProgress) return;

        await RunAsync("CreateAccount", progress, async () =>
        {
            if (account.Exist) throw new InvalidOperationException("Account allready exist");

            if (account.HasGuestAccount)
            {
                // The device has a guest account, so the player gets this one and not a new one.
                ReturnToGuest();
            }
            else
            {
                progress?.Report(new("loading_login_register", 0.1f));
                account.Credentials = await RegisterAsync();
                account.NewAccount = true;
            }

            progress?.Report(new("loading_login_session", 0.6f));
            await StartSessionAsync();
        });
    }

    public async Task LoginAccountAsync(IProgress<LoadingInfo>? progress)
    {
        if (isOperationInProgress) throw new InvalidOperationException("Another operation in progress");
        if (!account.Exist) throw new InvalidOperationException("Account not exist");

        await RunAsync("LoginAccount", progress, () =>
        {
            progress?.Report(new("loading_login_session", 0.3f));
            return StartSessionAsync();
        });
    }

    public Task RestoreLoginAsync(IProgress<LoadingInfo>? progress) => RunAsync("Return", progress, async () =>
    {
        progress?.Report(new("loading_login_session", 0.3f));
        Credentials earlier = await StartEarlierSessionAsync();
        if (earlier == default) throw new RegistrationRequiredException();
        account.RestoreRejected(earlier);
    });

    public void Logout()
    {
        Log.Info("[Login] AccountManager.Logout()");
        foreach (ISocialServiceLogin service in services) service.Logout();

        // Without a sign-in service, only these credentials open the account, so they are kept for the next guest login.
        if (account is { Exist: true, AssociatedServices.Count: 0 }) account.BackupCredentials = account.Credentials;
        else if (account.Exist) PlayerPrefsWrapper.HasLeftAccountWithKey = true;
        account.Credentials = default;

        // Tries the rejected accounts again, because the operator may have unblocked one of them.
        if (PlayerPrefsWrapper.RejectedCredentials.Length > 0) PlayerPrefsWrapper.IsLoginRejected = true;

        account.NewAccountRequested = false;
        account.Service = null;
    }

    public async Task DeleteAccountAsync()
    {
        await client.DeleteAccountAsync(account.Credentials);

        // Deletes only the credentials of this account. Those of another guest account are kept, because the player still needs them.
        if (account.BackupCredentials.Id == account.Id) account.BackupCredentials = default;
        account.Credentials = default;
    }

    private async Task RunAsync(string operation, IProgress<LoadingInfo>? progress, Func<Task> logIn)
    {
        Log.Info($"[Login] AccountManager.{operation}Async()");
        isOperationInProgress = true;
        try
        {
            await logIn();
            Log.Info($"[Login] AccountManager.{operation}Succeded() account: {account.Id}");
            OnLogin?.Invoke(account);
        }
        catch (Exception failure)
        {
            // The backend client throws this exception if the connection was lost before the call.
            bool isCutOff = failure is InvalidOperationException && client.Status != RpcClientStatus.SessionReady;
            throw Publish(isCutOff ? new ConnectionLostException(failure) : failure, operation);
        }
        finally
        {
            isOperationInProgress = false;
            progress?.Report(new("loading_login", 1));
        }
    }

    private Exception Publish(Exception failure, string operation)
    {
        Log.Info($"[Login] AccountManager.{operation}Failed() {failure}");
        return exceptionHolder.UpdateException(failure, $"AccountManager.{operation}Failed(Exception exception)");
    }

    private async Task<Credentials> RegisterAsync()
    {
        // If the device has the credentials of a guest here, his account is missing. They are kept, because the account may return.
        if (account.BackupCredentials is var missing && missing != default) account.Reject(missing);

        string second = clock.GetUtcNow().ToString("HH_mm_ss", CultureInfo.InvariantCulture);
        string nickname = second;
        for (int tries = 1; ; tries++)
        {
            RegisterResponse response = await client.RegisterAsync(
                new RegisterRequest(nickname, ClientInfo, dryRun: false, attribution.MediaSource, attribution.Campaign));
            Log.Info($"[Login] AccountManager.RegisterAsync() {response}");
            if (response.Status == RegisterStatus.RegisterSuccess)
            {
                // ClaimFor does the same when the first snapshot arrives, but this snapshot can be lost with the connection.
                Cinderlot.Model.PlayerPrefsWrapper.DisownLostPlayer(response.Credentials.Id);
                return response.Credentials;
            }

            if (response.Status != RegisterStatus.RegisterNicknameTaken || tries == MaxNicknameAttempts)
                throw new RegisterException(response.Status, response.Message);

            // The nickname is the time of day. A random number is added, because a player who registered at this time on another day may
            // already have the nickname.
            nickname = $"{second}_{System.Random.Shared.Next(1000):D3}";
        }
    }

    private async Task StartSessionAsync()
    {
        bool usesBackup = !account.Exist;
        Credentials used = usesBackup ? account.BackupCredentials : account.Credentials;
        StartSessionResponse response = await client.StartSessionAsync(used, ClientInfo);
        Log.Info($"[Login] AccountManager.StartSessionAsync() {used} {response}");
        if (response.Status == PlayerLoadStatus.Ok) return;

        // Rejected credentials are removed. Otherwise every later login would fail, too.
        if (response.Status == PlayerLoadStatus.WrongCredentials)
        {
            Credentials earlier = usesBackup ? default : await StartEarlierSessionAsync();
            account.Reject(used);
            if (earlier != default)
            {
                account.RestoreRejected(earlier);
                return;
            }
        }
        else if (response.Status == PlayerLoadStatus.Blocked)
        {
            account.Reject(used); // kept for a login after the player has been unblocked
        }

        throw new StartSessionException(response.Status, response.Message);
    }

    /// <summary>
    /// Tries the credentials that were rejected earlier. They may be valid again, for example because missing player records have been
    /// restored or because the player has been unblocked.
    /// </summary>
    /// <returns>The credentials that the backend has accepted, or the default value.</returns>
    private async Task<Credentials> StartEarlierSessionAsync()
    {
        foreach (Credentials earlier in PlayerPrefsWrapper.RejectedCredentials.Reverse())
            if ((await client.StartSessionAsync(earlier, ClientInfo)).Status == PlayerLoadStatus.Ok) return earlier;

        return default;
    }
}
