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
    private const int MostNamesTried = 10;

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

            if (account.HasGuestTown)
            {
                // He has a town on this device, from which he was only away.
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

    public Task ReturnAsync(IProgress<LoadingInfo>? progress) => RunAsync("Return", progress, async () =>
    {
        progress?.Report(new("loading_login_session", 0.3f));
        Credentials earlier = await StartEarlierSessionAsync();
        if (earlier == default) throw new RegistrationRequiredException();
        account.TakeBack(earlier);
    });

    public void Logout()
    {
        Log.Info("[Login] AccountManager.Logout()");
        foreach (ISocialServiceLogin service in services) service.Logout();

        // A guest has no other way back to his account than to bind a service to it later.
        if (account is { Exist: true, AssociatedServices.Count: 0 }) account.BackupCredentials = account.Credentials;
        else if (account.Exist) PlayerPrefsWrapper.HasLeftTownWithKey = true;
        account.Credentials = default;
        account.NewAccountRequested = false;
        account.Service = null;
    }

    public async Task DeleteAccountAsync()
    {
        await client.DeleteAccountAsync(account.Credentials);

        // Another guest's town, from which the player had come here by a key, is still his.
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
            // The backend's client throws this for a call on a connection that was lost since the call before.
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
        string second = clock.GetUtcNow().ToString("HH_mm_ss", CultureInfo.InvariantCulture);
        string nickname = second;
        for (int tries = 1; ; tries++)
        {
            RegisterResponse response = await client.RegisterAsync(
                new RegisterRequest(nickname, ClientInfo, dryRun: false, attribution.MediaSource, attribution.Campaign));
            Log.Info($"[Login] AccountManager.RegisterAsync() {response}");
            if (response.Status == RegisterStatus.RegisterSuccess) return response.Credentials;
            if (response.Status != RegisterStatus.RegisterNicknameTaken || tries == MostNamesTried)
                throw new RegisterException(response.Status, response.Message);

            // Whoever came at the same second of another day may still be called by it.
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

        // A pair that the backend does not take would stand in the way of every later login.
        if (response.Status == PlayerLoadStatus.WrongCredentials)
        {
            Credentials earlier = usesBackup ? default : await StartEarlierSessionAsync();
            account.PutAside(used);
            if (earlier != default)
            {
                account.TakeBack(earlier);
                return;
            }
        }
        else if (response.Status == PlayerLoadStatus.Blocked)
        {
            account.PutAside(used); // whoever is let in again finds his town
        }

        throw new StartSessionException(response.Status, response.Message);
    }

    /// <summary>
    /// Whoever took the records away for a while was refused, and may have a new town and key now. With the records his old key fits again.
    /// </summary>
    /// <returns>The pair that was taken, or none.</returns>
    private async Task<Credentials> StartEarlierSessionAsync()
    {
        foreach (Credentials earlier in PlayerPrefsWrapper.RefusedCredentials.Reverse())
            if ((await client.StartSessionAsync(earlier, ClientInfo)).Status == PlayerLoadStatus.Ok) return earlier;

        return default;
    }
}
