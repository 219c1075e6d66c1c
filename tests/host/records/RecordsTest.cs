using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Gives each test its own data folder, which it can damage, and reads the players' data after the next start.</summary>
public abstract class RecordsTest : IDisposable
{
    protected const int Page = 4096, Sector = 512, RecordSize = 10_000;

    /// <summary>A file that cannot be read at its beginning, as on a bad disk. Exists only on Linux.</summary>
    protected const string UnreadableFile = "/proc/self/mem";

    public enum Damage
    {
        OverwrittenRecord,
        TimeBecomesFraction,
        TimeBecomesNull,
        VersionBecomesBytes,
    }

    protected HostFolder Folder { get; } = new();

    protected string RecordsFile => GetRecordsFile(Folder.Data);

    public void Dispose()
    {
        Folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static string GetRecordsFile(string folder) => Path.Combine(folder, Database.FileName);

    protected static SqliteConnection OpenAsOperator(string folder)
    {
        var records = new SqliteConnection($"Data Source={GetRecordsFile(folder)};Pooling=false");
        records.Open();
        return records;
    }

    private protected static Stores OpenStores(string folder) =>
        new(new HostSettings { Data = folder }, TimeProvider.System, new Dictionary<PlayerServiceType, IServiceVerifier>());

    private protected static Task SaveAsync(Database database, Credentials account, string words, TimeSpan clock = default)
    {
        var players = new PlayerStore(database);
        byte[] record = Encoding.UTF8.GetBytes(words.PadRight(RecordSize, '.'));
        DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime + clock;
        return players.SaveAsync(players.Load(account.Id) with { Data = record, DataVersion = new(1, 20), LastUpdate = now }, () => { });
    }

    private protected static string Read(Database database, Credentials account) =>
        Encoding.UTF8.GetString(new PlayerStore(database).Load(account.Id).Data ?? []).TrimEnd('.');

    protected async Task<Credentials> SaveAsync(
        string words, Credentials? known = null, string nickname = "Nance", TimeSpan clock = default)
    {
        using var database = new Database(Folder.Data);
        var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
        Credentials account = known ?? (await accounts.RegisterAsync(new(nickname, HostClient.Device))).Credentials;
        await SaveAsync(database, account, words, clock);
        return account;
    }

    /// <summary>Opens the database of a folder and returns the player's record, or the status if the player cannot log in.</summary>
    protected string LoadAfterStart(Credentials account, string? folder = null) => LoadAllAfterStart(folder ?? Folder.Data, account)[0];

    protected static string[] LoadAllAfterStart(string folder, params Credentials[] accounts)
    {
        try
        {
            using var database = new Database(folder);
            var store = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            return [.. accounts.Select(account =>
                store.Check(account) is not PlayerLoadStatus.Ok and var status ? $"{status}" : Read(database, account))];
        }
        catch (Exception error)
        {
            return [error.Message];
        }
    }

    /// <summary>Copies the data folder in its present state, as if the host was killed now.</summary>
    protected string CopyAsIfKilled(string name = "killed")
    {
        string folder = Directory.CreateDirectory(Path.Combine(Folder.Root, name)).FullName;
        foreach (string file in Directory.GetFiles(Folder.Data, Database.FileName + "*"))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        return folder;
    }

    /// <summary>Damages a player's record in a database file, as a bad disk would.</summary>
    /// <returns>Whether the file contained the player's record.</returns>
    protected static bool TryDamage(string file, Damage damage, int player)
    {
        byte letter = (byte)('A' + player);
        bool hasDamaged = false;
        using var records = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        byte[] page = new byte[Page];
        while (records.Read(page) == Page)
        {
            if (damage == Damage.OverwrittenRecord)
            {
                // Long records continue on further pages, which begin with the number of the next page.
                if (page.AsSpan(4).ContainsAnyExcept(letter)) continue;
                page.AsSpan(0, Sector).Clear();
            }
            else
            {
                // SQLite's codes for the types of the columns created, last_update and data_version. In the file, the nickname follows
                // shortly after them.
                ReadOnlySpan<byte> types = [6, 6, 21];
                int name = page.AsSpan().IndexOf(Encoding.UTF8.GetBytes($"Nance{player}"));
                int position = name < 0 ? -1 : page.AsSpan(0, name).LastIndexOf(types);
                if (position < 0 || name - position > 16) continue;
                (int column, byte type) = damage switch
                {
                    Damage.TimeBecomesFraction => (1, (byte)7),
                    Damage.TimeBecomesNull => (1, (byte)0),
                    _ => (2, (byte)20),
                };
                page[position + column] = type;
            }

            records.Position -= Page;
            records.Write(page);
            hasDamaged = true;
        }

        return hasDamaged;
    }
}
