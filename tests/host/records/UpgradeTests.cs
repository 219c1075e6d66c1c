using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Tests records that were written by older hosts.</summary>
public sealed class UpgradeTests : RecordsTest
{
    public enum DamagedPart
    {
        None,
        Record,
        Index,
    }

    [Theory]
    [InlineData(false, DamagedPart.None)]
    [InlineData(false, DamagedPart.Record)]
    [InlineData(false, DamagedPart.Index)]
    [InlineData(true, DamagedPart.None)]
    [InlineData(true, DamagedPart.Record)]
    public async Task The_host_loads_the_main_records_file_if_the_copy_from_an_older_host_version_is_outdated(
        bool isCrashed, DamagedPart damagedPart)
    {
        Credentials account = await SaveAsync("yesterday's"), deletedPlayer = await SaveAsync("deleted");
        Credentials other = await SaveAsync(Fill('B'));

        // Makes the file look like that of an older host, which stored a positive number instead of the number of the last change.
        long index;
        using (SqliteConnection records = OpenAsOperator(Folder.Data))
        {
            records.Execute($"PRAGMA application_id = 5");
            index = records.Number($"SELECT rootpage FROM sqlite_schema WHERE name = 'analytics_event_by_time'")!.Value;
        }

        File.Copy(RecordsFile, RecordsFile + ".copy", overwrite: true);
        using (SqliteConnection records = Sql.Open(RecordsFile, keepsJournal: isCrashed))
        {
            records.Execute($"PRAGMA journal_mode = WAL");
            records.Execute($"UPDATE player SET data = {"today's"u8.ToArray()}, digest = NULL WHERE player_id = {account.Id}");
            records.Execute($"DELETE FROM account WHERE player_id = {deletedPlayer.Id}");
        }

        if (damagedPart == DamagedPart.Record) Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 1));
        if (damagedPart == DamagedPart.Index)
        {
            using FileStream records = File.OpenWrite(RecordsFile);
            records.Position = (index - 1) * Page;
            records.Write(new byte[Page]);
        }

        string[] expected = ["today's", "WrongCredentials", Fill('B')];
        Assert.Equal(expected, LoadAllAfterStart(Folder.Data, account, deletedPlayer, other));
        File.Delete(RecordsFile);
        Assert.Equal(expected, LoadAllAfterStart(Folder.Data, account, deletedPlayer, other));

        static string Fill(char letter) => new(letter, RecordSize);
    }

    [Fact]
    public async Task Records_of_the_first_version_are_upgraded()
    {
        Credentials account = await SaveAsync("old");
        ReturnToFirstVersion();

        Assert.Equal("old", LoadAfterStart(account));
        using var database = new Database(Folder.Data);
        Assert.Null(database.LastRecovery);
        Assert.Equal(1, database.Read(db => db.Number($"SELECT count(*) FROM player WHERE digest IS NOT NULL")));
    }

    [Fact]
    public async Task Unlinking_a_sign_in_also_deletes_the_tokens_that_it_got_before_a_host_upgrade()
    {
        var signIn = new ServiceCredentials(PlayerServiceType.ServiceTypeFacebook, "", "secret");
        Credentials account = await SaveAsync("all");
        Credentials restored;
        using (var database = new Database(Folder.Data))
        {
            BindingStore bindings = OpenBindings(database);
            await bindings.BindAsync(account, signIn, overwrite: false);
            restored = (await bindings.RestoreAsync(signIn)).Credentials;
        }

        ReturnToFirstVersion();

        using var upgraded = new Database(Folder.Data);
        var accounts = new AccountStore(upgraded, TimeProvider.System, uniqueNicknames: false);
        Assert.Equal(PlayerLoadStatus.Ok, accounts.Check(restored));
        await OpenBindings(upgraded).UnbindAsync(account, signIn.ServiceType);
        Assert.Equal((PlayerLoadStatus.Ok, PlayerLoadStatus.WrongCredentials), (accounts.Check(account), accounts.Check(restored)));

        static BindingStore OpenBindings(Database database) => new(
            database,
            new AccountStore(database, new FakeTimeProvider(DateTimeOffset.UtcNow.AddMinutes(1)), uniqueNicknames: false),
            new Dictionary<PlayerServiceType, IServiceVerifier>
            {
                [PlayerServiceType.ServiceTypeFacebook] = new SimulatedVerifier(isLoopback: true),
            });
    }

    private void ReturnToFirstVersion()
    {
        File.Delete(RecordsFile + ".copy");
        using SqliteConnection records = OpenAsOperator(Folder.Data);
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
