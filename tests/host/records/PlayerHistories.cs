using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Tests;

/// <summary>Creates records of several players with different histories.</summary>
public sealed class PlayerHistories : IAsyncLifetime
{
    private const int Page = 4096;
    private const PlayerServiceType Service = PlayerServiceType.ServiceTypeGoogleplay;

    // The original name of each player, and an event that may change the player's data. The name is also the player's ID at the external
    // sign-in service.
    private static readonly (string Name, Func<Stores, Credentials, Task> Event)[] Histories =
    [
        ("Settled", (_, _) => Task.CompletedTask),
        ("Played", (stores, account) => SaveAsync(stores, account, "new")),
        ("Renamed", (stores, account) => SaveAsync(stores, account, "new", "Baptized")),
        ("Unbound", (stores, account) => stores.Bindings.UnbindAsync(account, Service)),
        ("Robbed", (_, _) => Task.CompletedTask),
        ("Heir", (stores, account) => stores.Bindings.BindAsync(account, SignIn("Robbed"), overwrite: true)),
        ("Deleted", (stores, account) => stores.Accounts.DeleteAsync(account.Id)),
        ("Blocked", (stores, account) => stores.Accounts.BlockAsync(account.Id)),
    ];

    private readonly HostFolder folder = new();
    private readonly Dictionary<string, Credentials> players = [];
    private byte[] records = [];
    private byte[] copy = [];

    public async Task InitializeAsync()
    {
        using (Stores stores = Open(folder.Data))
            foreach ((string name, _) in Histories) await AddPlayerAsync(stores, name);

        using (Stores stores = Open(folder.Data))
        {
            foreach ((string name, var change) in Histories) await change(stores, players[name]);
            await AddPlayerAsync(stores, "Newcomer");
            await AddPlayerAsync(stores, "Guest");
            await stores.Accounts.DeleteAsync(players["Guest"].Id);
        }

        string file = Path.Combine(folder.Data, Database.FileName);
        records = await File.ReadAllBytesAsync(file);
        copy = await File.ReadAllBytesAsync(file + ".copy");
    }

    public Task DisposeAsync()
    {
        folder.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>Overwrites one page of the database. Returns the state of all players and the ID of the next new player.</summary>
    /// <param name="damagedTable">The table or index whose first page is overwritten, or null to overwrite nothing.</param>
    /// <param name="isRunning">Whether the page is overwritten while the host is running.</param>
    /// <param name="hasCopy">Whether the copy of the database exists.</param>
    public async Task<string[]> FindAsync(string? damagedTable = null, bool isRunning = false, bool hasCopy = true)
    {
        string dataFolder = Directory.CreateDirectory(Path.Combine(folder.Root, $"{damagedTable} {isRunning} {hasCopy}")).FullName;
        string file = Path.Combine(dataFolder, Database.FileName);
        await File.WriteAllBytesAsync(file, records);
        if (hasCopy) await File.WriteAllBytesAsync(file + ".copy", copy);
        int page = FindPage(file, damagedTable);
        if (!isRunning) OverwritePage(file, page);
        using Stores stores = Open(dataFolder);
        if (isRunning) OverwritePage(file, page);
        else Assert.Equal(page > 0, stores.Database.LastRecovery is not null);

        return
        [
            .. players.Select(player => Describe(stores, player.Key, player.Value)),
            $"The next player has ID {(await stores.Accounts.RegisterAsync(new("Next", HostClient.Device))).Credentials.Id}",
        ];
    }

    private static ServiceCredentials SignIn(string name) => new(Service, "", name);

    private static string Describe(Stores stores, string name, Credentials account)
    {
        PlayerLoadStatus status = stores.Accounts.Check(account);
        if (status == PlayerLoadStatus.WrongCredentials) return $"{name} is gone";

        PlayerRow player = stores.Players.Load(account.Id);
        string record = Read(player.Data), profile = Read(stores.Profiles.Load(account.Id).SingleOrDefault()?.Bytes);
        string signIns = string.Join(", ", stores.Bindings.Load(account.Id).Select(binding => binding.AccountId));
        return $"{name}: {status}, {player.Nickname}, {record} record, {profile} profile, sign-in {signIns}";

        static string Read(byte[]? data) => data is null ? "no" : Encoding.UTF8.GetString(data).TrimEnd('.');
    }

    private static Task SaveAsync(Stores stores, Credentials account, string words, string? newName = null)
    {
        PlayerRow player = stores.Players.Load(account.Id);
        byte[] record = Encoding.UTF8.GetBytes(words.PadRight(2 * Page, '.'));
        DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime;
        return stores.Players.SaveAsync(
            player with { Nickname = newName ?? player.Nickname, Data = record, DataVersion = new(1, 20), LastUpdate = now },
            checkOwner: () => { },
            new PlayerPublicProfile(account.Id, profileType: 1, [1, 2, 3, 4], Encoding.UTF8.GetBytes(words)));
    }

    private static int FindPage(string file, string? damagedTable)
    {
        if (damagedTable is null) return 0;
        using SqliteConnection intact = Sql.Open(file);
        return (int)(intact.Number($"SELECT rootpage FROM sqlite_schema WHERE name = {damagedTable}") ?? 1);
    }

    private static void OverwritePage(string file, int page)
    {
        if (page == 0) return;
        using var records = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        records.Position = (page - 1) * Page;
        records.Write(new byte[Page]);
    }

    private static Stores Open(string dataFolder) => new(
        new HostSettings { Data = dataFolder },
        TimeProvider.System,
        new Dictionary<PlayerServiceType, IServiceVerifier> { [Service] = new TrustingVerifier() });

    private async Task AddPlayerAsync(Stores stores, string name)
    {
        players[name] = (await stores.Accounts.RegisterAsync(new(name, HostClient.Device))).Credentials;
        await stores.Bindings.BindAsync(players[name], SignIn(name), overwrite: false);
        await SaveAsync(stores, players[name], "first");
        await SaveAsync(stores, players[name], "old");
    }

    private sealed class TrustingVerifier : IServiceVerifier
    {
        public Task<string?> VerifyAsync(PlayerServiceType type, string token) => Task.FromResult<string?>(token);
    }
}
