using Cinderlot.Host.Accounts;
using Zelkor.Proto.Data;

namespace Cinderlot.Host.Records;

/// <summary>Creates the stores for all data in a data folder.</summary>
internal sealed class Stores : IDisposable
{
    private readonly Database database;

    public Stores(HostSettings settings, TimeProvider time, IReadOnlyDictionary<PlayerServiceType, IServiceVerifier> verifiers)
    {
        database = new Database(settings.Data, time);
        Accounts = new AccountStore(database, time, settings.UniqueNicknames);
        Bindings = new BindingStore(database, Accounts, verifiers);
        Players = new PlayerStore(database);
        Profiles = new ProfileStore(database, time);
        Analytics = new AnalyticsStore(database, time, settings);
    }

    public RecoveryReport? LastRecovery => database.LastRecovery;

    public AccountStore Accounts { get; }

    public BindingStore Bindings { get; }

    public PlayerStore Players { get; }

    public ProfileStore Profiles { get; }

    public AnalyticsStore Analytics { get; }

    /// <summary>Deletes all data of a player, who must not be logged in.</summary>
    public async Task DeleteAccountAsync(long playerId)
    {
        await Accounts.DeleteAsync(playerId);
        Players.DiscardUnsaved(playerId);
    }

    public void Compact() => database.Compact();

    public Task EnsureCopyAsync() => database.EnsureCopyAsync();

    public void Dispose() => database.Dispose();
}
