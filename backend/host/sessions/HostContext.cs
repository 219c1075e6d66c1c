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

/// <summary>What all connections of one host share.</summary>
internal sealed class HostContext(HostSettings settings, IBackendServerFactory rules, Task rulesReady, Stores stores, TimeProvider time)
    : BackendRpcSessionContext
{
    private volatile bool stopping;

    public Stores Stores => stores;

    public TimeProvider Time => time;

    public PlayerSlots Slots { get; } = new();

    public UnusedAccounts UnusedAccounts => field ??= new(stores, Slots, time);

    public required Newcomers Newcomers { get; init; }

    /// <summary>Why the last who wanted an account, or into his own, was turned away by an error; null if he was not.</summary>
    public Exception? EntryFailure { get; set; }

    public int CallSize => settings.CallSize;

    public bool IsOpen => !stopping && !settings.IsInMaintenance(time.GetUtcNow());

    public void Stop() => stopping = true;

    /// <summary>A retry of the saves that have failed, for instance once somebody has made room on the disk.</summary>
    public Task SaveAgainAsync() => Task.WhenAll(Stores.Players.Failures.Select(async failed =>
    {
        // Whoever plays has a newer record, and saves that himself.
        using IDisposable? nobodyPlays = Slots.TryTake(failed.PlayerId);
        if (nobodyPlays is not null) await Stores.Players.TrySaveAgainAsync(failed.PlayerId);
    }));

    public DataLayer Load(Credentials credentials, ClientInfo client, string address)
    {
        // Countdowns must not grow when the clock is set back during play. The next login sets the saved times right.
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
