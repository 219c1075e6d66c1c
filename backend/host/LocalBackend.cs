using System.Net;
using System.Reflection;
using Brassfold.Cinderlot.Model.Shared;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Host.Web;
using Tarnel.Logging;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Cinderlot.Host;

/// <summary>Runs the backend: player records, web API and RPC service. Disposing it saves all players and stops it.</summary>
public sealed class LocalBackend : IAsyncDisposable
{
    private static readonly TimeSpan HousekeepingInterval = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan DiskTimeout = TimeSpan.FromSeconds(10);

    private readonly HostContext context;
    private readonly RpcService rpc;
    private readonly WebServer web;
    private readonly ServerCertificate? certificate;
    private readonly ILogger log;
    private readonly PeriodicTimer housekeeping = new(HousekeepingInterval);
    private readonly Lazy<Task> stopped;
    private readonly Lazy<Task> shutdown;
    private RecoveryReport? loggedRecovery;

    private LocalBackend(HostContext context, RpcService rpc, WebServer web, ServerCertificate? certificate, ILogger log)
    {
        this.context = context;
        this.rpc = rpc;
        this.web = web;
        this.certificate = certificate;
        this.log = log;
        loggedRecovery = LastRecovery;
        Task housekeepingTask = RunHousekeepingAsync();
        stopped = new Lazy<Task>(() => Task.Run(() => DisconnectAllAsync(housekeepingTask)));
        shutdown = new Lazy<Task>(() => Task.Run(ShutDownAsync));
    }

    /// <summary>The address of the RPC service, with the actual port if the settings select a free one.</summary>
    public IPEndPoint RpcEndPoint => rpc.EndPoint;

    /// <summary>The address of the web API, such as http://127.0.0.1:8001.</summary>
    public Uri WebAddress => web.Address;

    /// <summary>The result of the last recovery of damaged, missing or replaced records, or null if there was none.</summary>
    public RecoveryReport? LastRecovery => context.Stores.Database.LastRecovery;

    /// <summary>How many times players have continued from an earlier save because the game could not start with the newest one.</summary>
    public int RollbackCount => context.Stores.Players.RollbackCount;

    /// <summary>The reason for which a player's last save failed, or null if no player's last save has failed.</summary>
    public Exception? SaveFailure => context.Stores.Players.Failures.FirstOrDefault().Failure;

    /// <inheritdoc cref="HostContext.LoginFailure"/>
    public Exception? LoginFailure => context.LoginFailure;

    /// <summary>Starts the backend. The task completes when the rules have loaded their tables and both ports accept connections.</summary>
    /// <param name="settings">The settings of the host.</param>
    /// <param name="rules">The factory of the server sessions.</param>
    /// <param name="time">The clock of the host and the rules.</param>
    /// <param name="logs">The logs of the host and the rules.</param>
    /// <param name="verifiers">Real sign-in services, which replace the simulated ones.</param>
    public static Task<LocalBackend> StartAsync(
        HostSettings settings,
        IBackendServerFactory rules,
        TimeProvider time,
        ILogManager logs,
        IReadOnlyDictionary<PlayerServiceType, IServiceVerifier>? verifiers = null) =>
        Task.Run(() => OpenAsync(settings, rules, time, logs, verifiers)); // does not block the game's main thread

    /// <summary>Sends a warning to every connected client. A client logs it only if its <c>LogManagerRpc</c> is set.</summary>
    public Task WarnClientsAsync(string message) => Task.WhenAll(rpc.Connections.Select(connection => connection.WarnAsync(message)));

    /// <summary>Disconnects a player and rejects all logins until the player is unblocked.</summary>
    public Task BlockAccountAsync(long playerId) => RunWithoutPlayerAsync(playerId, context.Stores.Accounts.BlockAsync);

    /// <summary>Disconnects a player and deletes all of the player's data.</summary>
    public Task DeleteAccountAsync(long playerId) => RunWithoutPlayerAsync(playerId, context.Stores.DeleteAccountAsync);

    /// <summary>Whether the host has no accounts. Returns false if the accounts cannot be read.</summary>
    public bool IsEmpty()
    {
        try
        {
            return !context.Stores.Accounts.HasAccounts;
        }
        catch (Exception error)
        {
            log.Critical($"The accounts could not be read: {error}");
            return false;
        }
    }

    /// <summary>Whether a login key of a device belongs to no account. Returns false if the accounts cannot be read.</summary>
    public bool IsLost(Credentials key)
    {
        try
        {
            return context.Stores.Accounts.Check(key) == PlayerLoadStatus.WrongCredentials;
        }
        catch (Exception error)
        {
            log.Critical($"A key could not be checked: {error}");
            return false;
        }
    }

    /// <summary>
    /// Replaces the login keys of a device if none of them is valid. Creates a key for the most recently used account. If that account has
    /// a sign-in, also creates a key for the most recently used account that has no sign-in, so that the player can return to that account
    /// after logging out. Only for the game that runs this backend for itself.
    /// </summary>
    /// <returns>
    /// Empty credentials if one of the keys belongs to an account, if there is no account to log in to, or after an error.
    /// </returns>
    public async Task<(Credentials Last, Credentials Guest)> ReplaceLostKeysAsync(params IEnumerable<Credentials> keys)
    {
        try
        {
            return keys.All(IsLost) ? await context.Stores.Accounts.ReplaceLostTokensAsync() : default;
        }
        catch (Exception error)
        {
            log.Critical($"A lost key could not be replaced: {error}");
            return default;
        }
    }

    /// <inheritdoc cref="BindingStore.FindOthersAsync"/>
    /// <remarks>Only for the game that runs this backend for itself, because the result reveals whether other accounts exist.</remarks>
    public Task<bool?> FindOtherAccountsAsync(PlayerServiceType service, string token) =>
        context.Stores.Bindings.FindOthersAsync(new(service, "", token));

    /// <summary>
    /// Finds the most recently used account with a sign-in of this service, and replaces that sign-in by a new one, unless the new one
    /// already belongs to an account. Only for the game that runs this backend for itself.
    /// </summary>
    /// <returns>Whether the new sign-in now belongs to an account.</returns>
    public Task<bool> ReplaceLostSignInAsync(PlayerServiceType service, string token) =>
        context.Stores.Bindings.ReplaceLostAsync(new(service, "", token));

    /// <summary>Disconnects and saves all players. If a save fails, <see cref="RetrySavesAsync"/> can retry it.</summary>
    public Task StopAsync() => stopped.Value;

    /// <summary>Retries failed saves, for example after the user has freed up disk space.</summary>
    public async Task RetrySavesAsync()
    {
        await WaitForDiskAsync(context.RetrySavesAsync());
        foreach ((long playerId, Exception failure) in context.Stores.Players.Failures)
            log.Critical($"Player {playerId} is not saved: {failure}");
    }

    public ValueTask DisposeAsync() => new(shutdown.Value);

    private static async Task<LocalBackend> OpenAsync(
        HostSettings settings,
        IBackendServerFactory rules,
        TimeProvider time,
        ILogManager logs,
        IReadOnlyDictionary<PlayerServiceType, IServiceVerifier>? verifiers)
    {
        settings.Check();
        ILogger log = logs.GetLogger(nameof(LocalBackend));
        var project = new Project(settings.ProjectId, settings.ReadProjectToken());
        ServerCertificate? certificate = settings.Certificate is null ? null : new(settings, time, log);

        var files = MemoryStorage.Load(settings.GameFiles, settings.GameFilesVersion);
        Assembly game = rules.GetType().Assembly;
        ReportMissingFiles(settings, files, game, log);

        // Loading the tables takes long, so the other parts of the host start at the same time. Players who log in wait for the tables.
        Task rulesReady = rules.Init(files, new UserLogger(logs.GetLogger("Rules")));

        var keys = new SimulatedVerifier(settings.IsLoopback);
        var services = settings.LocalSignInServices.Distinct().ToDictionary(service => service, IServiceVerifier (_) => keys);
        foreach ((PlayerServiceType service, IServiceVerifier real) in verifiers?.AsEnumerable() ?? []) services[service] = real;

        PrivateFolder.Create(settings.Data, log);
        var stores = new Stores(settings, time, services);
        if (stores.Database.LastRecovery is { } recovery) log.Error(recovery);
        RpcService? rpc = null;
        WebServer? web = null;
        try
        {
            var context = new HostContext(settings, rules, rulesReady, stores, time)
            {
                LogManagerBackend = logs,
                LogManagerBackendUser = logs,
                Registration = new(stores.Accounts, ReadForbiddenWords(files), settings.RegistrationsPerHour, time),
            };
            rpc = new RpcService(settings, context, project, game, certificate?.Tls);
            var api = new WebApi(settings, project, new ClientFiles(files), rpc.EndPoint.Port, time);
            web = await WebServer.StartAsync(settings, certificate?.Tls, api, time);
            await rulesReady;
            return new LocalBackend(context, rpc, web, certificate, log);
        }
        catch
        {
            if (web is not null) await web.DisposeAsync();
            if (rpc is not null) await rpc.DisposeAsync();
            stores.Dispose();
            throw;
        }
    }

    private static void ReportMissingFiles(HostSettings settings, MemoryStorage files, Assembly game, ILogger log)
    {
        if (ListMissing(ClientFiles.Names) is { } forClients) log.Warn($"Missing in {settings.GameFiles}: {forClients}");

        // Missing tables are logged only as information, because the rules do not read all tables that they list. If the rules need one of
        // the missing tables, the host does not start.
        if (ListMissing(game.GetCustomAttributes<UsingStorageFileAttribute>().Select(file => file.Filename)) is { } tables)
            log.Info($"Missing in {settings.GameFiles}: {tables}");

        string? ListMissing(IEnumerable<string> names) =>
            string.Join(", ", names.Except(files.Files.Keys)) is { Length: > 0 } list ? list : null;
    }

    private static ForbiddenWords ReadForbiddenWords(MemoryStorage files) =>
        ForbiddenWords.Read(files.Files.GetValueOrDefault("PlayerNameForbiddens.csv")?.ReadString() ?? "");

    private Task RunWithoutPlayerAsync(long playerId, Func<long, Task> change) => Task.Run(async () =>
    {
        using IDisposable slot = await context.Slots.AcquireAsync(
            playerId, holder: null, player => player.Dismiss(ConnectionErrorReason.ConnectionErrorUnknown, "The account was closed"));
        await change(playerId);
    });

    private async Task RunHousekeepingAsync()
    {
        while (await housekeeping.WaitForNextTickAsync())
        {
            _ = certificate?.RefreshAsync();
            if (!context.IsOpen) rpc.DismissPlayers();
            await Task.WhenAll(rpc.Connections.Select(connection => connection.SaveIdlePlayerAsync()));
            await context.RetrySavesAsync();
            if (LastRecovery is { } recovery && recovery != loggedRecovery) log.Error(loggedRecovery = recovery);
            await FlushAnalyticsAsync();
            await TryAsync("The copy of the records could not be created", context.Stores.Database.EnsureCopyAsync);
            await TryAsync("Unused accounts could not be deleted", context.UnusedAccounts.DeleteAsync);
        }
    }

    private Task FlushAnalyticsAsync() => TryAsync("Analytics events could not be written", context.Stores.Analytics.FlushAsync);

    private async Task TryAsync(string failure, Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception error)
        {
            log.Error($"{failure}: {error}");
        }
    }

    private async Task DisconnectAllAsync(Task housekeepingTask)
    {
        context.Stop();
        housekeeping.Dispose();
        await Task.WhenAll(web.DisposeAsync().AsTask(), rpc.DisposeAsync().AsTask(), WaitForDiskAsync(housekeepingTask));
        await RetrySavesAsync();
        await WaitForDiskAsync(FlushAnalyticsAsync());
    }

    private async Task ShutDownAsync()
    {
        await StopAsync();
        await WaitForDiskAsync(Task.Run(context.Stores.Dispose));
    }

    // Waits for work on the disk, but only for a limited time, because a disk that hangs may never respond.
    private static async Task WaitForDiskAsync(Task work)
    {
        if (await Task.WhenAny(work, Task.Delay(DiskTimeout)) == work) await work;
    }
}
