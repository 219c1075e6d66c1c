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

/// <summary>A running backend: records, web API and RPC service. Disposing it saves every player and stops it.</summary>
public sealed class LocalBackend : IAsyncDisposable
{
    private static readonly TimeSpan HousekeepingInterval = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan TimeForDisk = TimeSpan.FromSeconds(10);

    private readonly HostContext context;
    private readonly RpcService rpc;
    private readonly WebServer web;
    private readonly ServerCertificate? certificate;
    private readonly ILogger log;
    private readonly PeriodicTimer housekeeping = new(HousekeepingInterval);
    private readonly Lazy<Task> stopped;
    private readonly Lazy<Task> shutdown;
    private Rescue? rescueTold;

    private LocalBackend(HostContext context, RpcService rpc, WebServer web, ServerCertificate? certificate, ILogger log)
    {
        this.context = context;
        this.rpc = rpc;
        this.web = web;
        this.certificate = certificate;
        this.log = log;
        rescueTold = Rescue;
        Task keepingHouse = KeepHouseAsync();
        stopped = new Lazy<Task>(() => Task.Run(() => SendAllAwayAsync(keepingHouse)));
        shutdown = new Lazy<Task>(() => Task.Run(ShutDownAsync));
    }

    /// <summary>Where the RPC service listens, with the port that it really got.</summary>
    public IPEndPoint RpcEndPoint => rpc.EndPoint;

    /// <summary>Where the web API listens, such as http://127.0.0.1:8001.</summary>
    public Uri WebAddress => web.Address;

    /// <summary>What became of damaged, missing or replaced records, the last time that there were any; null if there were none.</summary>
    public Rescue? Rescue => context.Stores.Rescue;

    /// <summary>How often a player has gone on from an earlier record, since the rules could not load his newest.</summary>
    public int TimesReturned => context.Stores.Players.TimesReturned;

    /// <summary>Why somebody's last save has failed; null if everybody is saved.</summary>
    public Exception? SaveFailure => context.Stores.Players.Failures.FirstOrDefault().Failure;

    /// <inheritdoc cref="HostContext.EntryFailure"/>
    public Exception? EntryFailure => context.EntryFailure;

    /// <summary>Completes once the rules have loaded their tables and both ports listen.</summary>
    /// <param name="settings">What to serve, and where.</param>
    /// <param name="rules">The factory of the server sessions.</param>
    /// <param name="time">The date that host and rules go by. Time limits are measured in real time, whatever it says.</param>
    /// <param name="logs">Where host and rules write to.</param>
    /// <param name="verifiers">The real sign-in services, which take the place of the local stand-in.</param>
    public static Task<LocalBackend> StartAsync(
        HostSettings settings,
        IBackendServerFactory rules,
        TimeProvider time,
        ILogManager logs,
        IReadOnlyDictionary<PlayerServiceType, IServiceVerifier>? verifiers = null) =>
        Task.Run(() => OpenAsync(settings, rules, time, logs, verifiers)); // nothing of the host runs on the game's main thread

    /// <summary>Writes a line into the log of every connected client.</summary>
    public Task WarnClientsAsync(string message) => Task.WhenAll(rpc.Connections.Select(connection => connection.WarnAsync(message)));

    /// <summary>Sends a player away and refuses his logins from now on.</summary>
    public Task BlockAccountAsync(long playerId) => WithPlayerAwayAsync(playerId, context.Stores.Accounts.BlockAsync);

    /// <summary>Sends a player away and removes all that is kept of him.</summary>
    public Task DeleteAccountAsync(long playerId) => WithPlayerAwayAsync(playerId, context.Stores.DeleteAccountAsync);

    /// <summary>Whether nobody has an account here. Records that do not answer may hold some.</summary>
    public bool IsEmpty()
    {
        try
        {
            return !context.Stores.Accounts.AreAny;
        }
        catch (Exception error)
        {
            log.Critical($"The accounts could not be read: {error}");
            return false;
        }
    }

    /// <summary>
    /// New keys for a device whose own fit nobody here: to the account that played last, and to the guest's that was left for it. Only for
    /// the game that runs this backend for itself.
    /// </summary>
    /// <returns>None if one of its keys fits, or if nobody has ever played here.</returns>
    public async Task<(Credentials Last, Credentials Guest)> ReplaceLostKeysAsync(params IEnumerable<Credentials> keys)
    {
        try
        {
            bool areLost = keys.All(key => context.Stores.Accounts.Check(key) == PlayerLoadStatus.WrongCredentials);
            return areLost ? await context.Stores.Accounts.ReplaceLostTokensAsync() : default;
        }
        catch (Exception error)
        {
            log.Critical($"A lost key could not be replaced: {error}");
            return default;
        }
    }

    /// <inheritdoc cref="BindingStore.FindOthersAsync"/>
    /// <remarks>Only for the game that runs this backend for itself: nobody else may learn of accounts that are not his.</remarks>
    public Task<bool?> FindOtherAccountsAsync(PlayerServiceType service, string token) =>
        context.Stores.Bindings.FindOthersAsync(new(service, "", token));

    /// <summary>
    /// Has a new sign-in open the account that was played last with one of the same service, which opens it no more. Only for the game that
    /// runs this backend for itself.
    /// </summary>
    /// <returns>Whether there is such an account.</returns>
    public Task<bool> ReplaceLostSignInAsync(PlayerServiceType service, string token) =>
        context.Stores.Bindings.ReplaceLostAsync(new(service, "", token));

    /// <summary>Sends all players away and saves them. Where that fails, <see cref="SaveAgainAsync"/> may still do better.</summary>
    public Task StopAsync() => stopped.Value;

    /// <summary>Writes what an earlier save could not, for instance when somebody has made room on the disk.</summary>
    public async Task SaveAgainAsync()
    {
        await UnlessDiskHangsAsync(context.SaveAgainAsync());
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

        // To read the tables takes the longest. Meanwhile all else opens, and whoever logs in waits for them.
        Task rulesReady = rules.Init(files, new UserLogger(logs.GetLogger("Rules")));

        var keys = new LocalVerifier(settings.IsLoopback);
        var services = settings.LocalSignInServices.ToDictionary(service => service, IServiceVerifier (_) => keys);
        foreach ((PlayerServiceType service, IServiceVerifier real) in verifiers?.AsEnumerable() ?? []) services[service] = real;

        PrivateFolder.Create(settings.Data, log);
        var stores = new Stores(settings, time, services);
        if (stores.Rescue is { } rescue) log.Error(rescue);
        RpcService? rpc = null;
        WebServer? web = null;
        try
        {
            var context = new HostContext(settings, rules, rulesReady, stores, time)
            {
                LogManagerBackend = logs,
                LogManagerBackendUser = logs,
                Newcomers = new(stores.Accounts, ReadForbiddenWords(files), settings.RegistrationsPerHour, time),
            };
            rpc = new RpcService(settings, context, project, game, certificate?.Tls);
            var api = new WebApi(settings, project, new ClientFiles(files), rpc.EndPoint.Port, time);
            web = await WebServer.StartAsync(settings, certificate?.Tls, api);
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

        // No warning: the rules do not start without a table that they read, and name some that they never do.
        if (ListMissing(game.GetCustomAttributes<UsingStorageFileAttribute>().Select(file => file.Filename)) is { } tables)
            log.Info($"Missing in {settings.GameFiles}: {tables}");

        string? ListMissing(IEnumerable<string> names) =>
            string.Join(", ", names.Except(files.Files.Keys)) is { Length: > 0 } list ? list : null;
    }

    private static ForbiddenWords ReadForbiddenWords(MemoryStorage files) =>
        ForbiddenWords.Read(files.Files.GetValueOrDefault("PlayerNameForbiddens.csv")?.ReadString() ?? "");

    private Task WithPlayerAwayAsync(long playerId, Func<long, Task> change) => Task.Run(async () =>
    {
        using IDisposable slot = await context.Slots.TakeAsync(
            playerId, holder: null, player => player.Dismiss(ConnectionErrorReason.ConnectionErrorUnknown, "The account was closed"));
        await change(playerId);
    });

    private async Task KeepHouseAsync()
    {
        while (await housekeeping.WaitForNextTickAsync())
        {
            _ = certificate?.RefreshAsync();
            if (!context.IsOpen) rpc.DismissPlayers();
            await Task.WhenAll(rpc.Connections.Select(connection => connection.SaveIdlePlayerAsync()));
            await context.SaveAgainAsync();
            if (Rescue is { } rescue && rescue != rescueTold) log.Error(rescueTold = rescue);
            await FlushAnalyticsAsync();
            await TryAsync("The copy of the records could not be made anew", context.Stores.KeepCopyAsync);
            await TryAsync("Unused accounts could not be deleted", context.UnusedAccounts.DeleteAsync);
        }
    }

    private Task FlushAnalyticsAsync() => TryAsync("Analytics events could not be written", context.Stores.Analytics.FlushAsync);

    private async Task TryAsync(string failure, Func<Task> chore)
    {
        try
        {
            await chore();
        }
        catch (Exception error)
        {
            log.Error($"{failure}: {error}");
        }
    }

    private async Task SendAllAwayAsync(Task keepingHouse)
    {
        context.Stop();
        housekeeping.Dispose();
        await Task.WhenAll(web.DisposeAsync().AsTask(), rpc.DisposeAsync().AsTask(), UnlessDiskHangsAsync(keepingHouse));
        await SaveAgainAsync();
        await UnlessDiskHangsAsync(FlushAnalyticsAsync());
    }

    private async Task ShutDownAsync()
    {
        await StopAsync();
        await UnlessDiskHangsAsync(Task.Run(context.Stores.Dispose));
    }

    // Whoever tells the host to stop does not wait for a disk that may never answer again.
    private static async Task UnlessDiskHangsAsync(Task work)
    {
        if (await Task.WhenAny(work, Task.Delay(TimeForDisk)) == work) await work;
    }
}
