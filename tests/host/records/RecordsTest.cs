using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Gives each test a folder of records that it may ruin, and says what the next start finds there.</summary>
public abstract class RecordsTest : IDisposable
{
    protected const int Page = 4096, RecordSize = 10_000;

    // The pages on which these tables begin.
    protected const int Tokens = 4, Players = 7;

    protected HostFolder Folder { get; } = new();

    protected string RecordsFile => FileIn(Folder.Data);

    public void Dispose()
    {
        Folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static string FileIn(string place) => Path.Combine(place, Database.FileName);

    protected static SqliteConnection OpenByHand(string place)
    {
        var records = new SqliteConnection($"Data Source={FileIn(place)};Pooling=false");
        records.Open();
        return records;
    }

    private protected static Task SaveAsync(Database database, Credentials account, string words, TimeSpan clock = default)
    {
        var players = new PlayerStore(database);
        byte[] record = Encoding.UTF8.GetBytes(words.PadRight(RecordSize, '.'));
        DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime + clock;
        return players.SaveAsync(players.Load(account.Id) with { Data = record, DataVersion = new(1, 20), LastUpdate = now }, () => { });
    }

    protected async Task<Credentials> SaveAsync(
        string words, Credentials? known = null, string nickname = "Nance", TimeSpan clock = default)
    {
        using var database = new Database(Folder.Data);
        var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
        Credentials account = known ?? (await accounts.RegisterAsync(new(nickname, HostClient.Device))).Credentials;
        await SaveAsync(database, account, words, clock);
        return account;
    }

    /// <summary>Starts on a folder, and says what it has of the player, or why he does not get in.</summary>
    protected string Find(Credentials account, string? place = null)
    {
        try
        {
            using var database = new Database(place ?? Folder.Data);
            PlayerLoadStatus status = new AccountStore(database, TimeProvider.System, uniqueNicknames: false).Check(account);
            return status == PlayerLoadStatus.Ok
                ? Encoding.UTF8.GetString(new PlayerStore(database).Load(account.Id).Data ?? []).TrimEnd('.')
                : $"{status}";
        }
        catch (Exception error)
        {
            return error.Message;
        }
    }

    /// <summary>Clears a page of the records while no host has them open.</summary>
    /// <param name="number">From 1 on.</param>
    protected void RuinPage(int number)
    {
        using FileStream records = File.OpenWrite(RecordsFile);
        records.Position = (number - 1) * Page;
        records.Write(new byte[Page]);
    }

    protected void ReturnToFirstVersion()
    {
        using SqliteConnection records = OpenByHand(Folder.Data);
        string[] added =
        [
            "player.digest", "player_previous.digest", "public_profile.digest", "player_previous.refused",
            "player.save_number", "player_previous.save_number", "account_token.sign_in",
        ];
        foreach (string column in added)
        {
            using var drop = new SqliteCommand($"ALTER TABLE {column.Replace(".", " DROP ")}; PRAGMA user_version = 1; VACUUM", records);
            drop.ExecuteNonQuery();
        }
    }
}
