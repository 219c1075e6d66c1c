using Cinderlot.Host.Accounts;
using Zelkor.Proto.Data;

namespace Cinderlot.Host.Records;

/// <summary>Opens the database in a data folder and creates the stores that read and write its data.</summary>
internal sealed class Stores : IDisposable
{
    public Stores(HostSettings settings, TimeProvider time, IReadOnlyDictionary<PlayerServiceType, IServiceVerifier> verifiers)
    {
        Database = new Database(settings.Data, time);
        Accounts = new AccountStore(Database, time, settings.UniqueNicknames);
        Bindings = new BindingStore(Database, Accounts, verifiers);
        Players = new PlayerStore(Database);
        Profiles = new ProfileStore(Database, time);
        Analytics = new AnalyticsStore(Database, time, settings);
    }

    public Database Database { get; }

    public AccountStore Accounts { get; }

    public BindingStore Bindings { get; }

    public PlayerStore Players { get; }

    public ProfileStore Profiles { get; }

    public AnalyticsStore Analytics { get; }

    /// <summary>Deletes all data of a player, who must not be logged in.</summary>
    public async Task DeleteAccountAsync(long playerId)
    {
        await Accounts.DeleteAsync(playerId);

        // Discarded even if the next step fails. Otherwise, the host would try to save the deleted player every second.
        Players.DiscardUnsaved(playerId);
        Database.DeleteOutdatedCopy();
    }

    public void Dispose() => Database.Dispose();
}
