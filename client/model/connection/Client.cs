using System.Net;
using Brassfold.Common.Model.Settings;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Events;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;

namespace Brassfold.Common;

/// <summary>The backend's client with the settings of this build. Reports changes of the connection as events.</summary>
public class Client(IClientSessionFactory factory, ClientSettings settings, TimeProvider clock)
    : BackendClient(Configure(factory, settings, clock)), IClient
{
    public event Action<IConnectionStatistics>? OnStatisticsChanged;

    public event Action<RpcClientStatus>? StatusChanged;

    public event Action<Exception?>? OnConnectionLost;

    public void Service()
    {
        if (Statistics is { } statistics) OnStatisticsChanged?.Invoke(statistics);
    }

    // Opens the connection. If the game ends during the call, the code after the await never runs and cannot handle an exception.
    // WithObservedFailure therefore marks the exception as observed, as in all calls of this class.
    public override async Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellation) =>
        await base.OpenConnectionAsync(endpoint, cancellation).WithObservedFailure();

    public override async Task<ProjectSettings> GetProjectSettingsAsync() => await base.GetProjectSettingsAsync().WithObservedFailure();

    // Waits for the response to a small request. The server handles requests in order, so all earlier ones are then complete.
    public Task WaitForServerAsync() => GetProjectSettingsAsync();

    public override async Task<RegisterResponse> RegisterAsync(RegisterRequest registerRequest) =>
        await base.RegisterAsync(registerRequest).WithObservedFailure();

    public override async Task<StartSessionResponse> StartSessionAsync(Credentials credentials, ClientInfo clientInfo) =>
        await base.StartSessionAsync(credentials, clientInfo).WithObservedFailure();

    public override async Task<RestoreAccountResponse> RestoreAccountAsync(ServiceCredentials serviceCredentials) =>
        await base.RestoreAccountAsync(serviceCredentials).WithObservedFailure();

    public override async Task<AccountDeletionStatus> DeleteAccount(Credentials credentials) =>
        await base.DeleteAccount(credentials).WithObservedFailure();

    public override async Task CloseSessionAsync()
    {
        if (Session is ClientSession session) session.IsLoggingOut = true;
        await base.CloseSessionAsync().WithObservedFailure();
    }

    public async Task DeleteAccountAsync(Credentials credentials)
    {
        // The backend does not delete the account of a player who is logged in.
        await CloseSessionAsync();
        try
        {
            AccountDeletionStatus status = await DeleteAccount(credentials);
            Log.Info($"Client.DeleteAccount status `{status}`");
            if (status != AccountDeletionStatus.DeleteSuccess) throw new Exception($"OnDeleteCompleted with status `{status}`.");
        }
        catch
        {
            // The player is already logged out. Closing the connection causes a reconnect, which logs him in again. It is closed a little
            // later, so that the caller can first show the error.
            SynchronizationContext.Current!.Post(_ => CloseConnection(), null);
            throw;
        }
    }

    protected override void OnConnectionOpened(BackendSessionOpenedEventArgs args) => Log.Info("Client.OnConnectionOpened");

    protected override void OnConnectionClosed(BackendSessionClosedEventArgs args)
    {
        Log.Info($"Client.OnConnectionClosed Status: {Status} {args.Exception?.ToString() ?? " No exception"}");
        OnConnectionLost?.Invoke(args.Exception);
    }

    protected override void OnStatusChanged(ClientStatusChangedArgs args)
    {
        Log.Info($"Client.OnStatusChanged Status: {Status}");
        StatusChanged?.Invoke(Status);
    }

    private static BackendConfigurationClient Configure(IClientSessionFactory factory, ClientSettings settings, TimeProvider clock)
    {
        var engineLog = new EngineLogHandler(Log.Logger);
        var configuration = new BackendConfigurationClient
        {
            SessionFactory = factory,
            LogManager = new LogManager(LogSeverity.DEBUG, engineLog),
            LogManagerUser = new LogManager(LogSeverity.DEBUG, engineLog),
            LogManagerNetwork = new LogManager(LogSeverity.WARNING, engineLog),
            ProjectCredentials = settings.GetCredentials(),
            Tls = settings.GetTls(),
            PollingThreadSleep = 250, // milliseconds; received messages do not wait for the next poll
            AheadOfTimeMode = true,
            Time = clock,
        };
        if (settings.AnswerTimeout is { } limit) configuration.DefaultExecutionTimeout = configuration.DefaultStartSessionTimeout = limit;
        configuration.CaptureSynchronizationContext();
        return configuration;
    }
}
