using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Util;

namespace Cinderlot.Host.Sessions;

/// <summary>The state that all connections of a host share.</summary>
internal sealed class HostContext(HostSettings settings, IBackendServerFactory rules, Task rulesReady, Stores stores, TimeProvider time)
    : BackendRpcSessionContext
{
    private volatile bool stopping;

    public Stores Stores => stores;

    public TimeProvider Time => time;

    public PlayerSlots Slots { get; } = new();

    public UnusedAccounts UnusedAccounts => field ??= new(stores, Slots, time);

    public required PlayerRegistration Registration { get; init; }

    /// <summary>The error that made the last login or account request fail, or null if the host could process that request.</summary>
    public Exception? LoginFailure { get; set; }

    public int CallSize => settings.CallSize;

    public bool IsOpen => !stopping && !settings.IsInMaintenance(time.GetUtcNow());

    public void Stop() => stopping = true;

    /// <summary>Retries failed saves, for example after the operator has freed up disk space.</summary>
    public Task RetrySavesAsync() => Task.WhenAll(Stores.Players.Failures.Select(async failed =>
    {
        // If the player is logged in, the session has the newest record and saves it.
        using IDisposable? slot = Slots.TryAcquire(failed.PlayerId);
        if (slot is not null) await Stores.Players.RetrySaveAsync(failed.PlayerId);
    }));

    public DataLayer Load(Credentials credentials, ClientInfo client, string address)
    {
        // Countdowns must not grow if the system's clock is set back during a session. The next login corrects the saved times.
        var clock = new ForwardClock(time);
        return new(new HostedPlayer(stores.Players.Load(credentials.Id), credentials, client, stores, clock), address, stores, clock);
    }

    public async Task<BackendSessionServer> CreateSessionAsync(BackendRpcSession connection, DataLayer data)
    {
        long playerId = data.Player.Id;
        ILogger logger = LogManagerBackend.GetLogger("UserSession");
        logger.Meta["player_id"] = playerId;

        var context = new SessionCreationContextServer(playerId, connection, logger, new UserLogger(logger), data, null)
        {
            Time = data.Clock,
            DeveloperTools = settings.DeveloperTools,
        };
        await rulesReady;
        BackendSessionServer session = await rules.CreateSession(context);
        session.FinishInitialization();
        return session;
    }
}
