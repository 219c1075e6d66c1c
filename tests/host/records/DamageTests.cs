using System.Runtime.CompilerServices;
using System.Text;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>
/// Tests what happens when the disk damages the records or their copy, between two starts or while the host is running.
/// </summary>
public sealed class DamageTests : RecordsTest
{
    [Fact]
    public async Task A_bad_disk_sector_causes_no_data_loss()
    {
        Credentials account = await SaveAsync("yesterday's"), deletedPlayer = await SaveAsync("deleted");
        Credentials blocked = await SaveAsync("gains");
        await SaveAsync("today's", account);
        using (var database = new Database(Folder.Data))
        {
            var store = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
            await store.DeleteAsync(deletedPlayer.Id);
            await store.BlockAsync(blocked.Id);
        }

        byte[] intact = File.ReadAllBytes(RecordsFile);
        string[][] found = await ForEachAsync(Enumerable.Range(0, intact.Length / Sector), sector =>
        {
            string folder = Directory.CreateDirectory(Path.Combine(Folder.Root, $"{sector}")).FullName;
            File.Copy(RecordsFile + ".copy", GetRecordsFile(folder) + ".copy");
            byte[] damaged = [.. intact];
            damaged.AsSpan(sector * Sector, Sector).Clear();
            File.WriteAllBytes(GetRecordsFile(folder), damaged);
            return LoadAllAfterStart(folder, account, deletedPlayer, blocked);
        });

        Assert.All(found, records => Assert.Equal(["today's", "WrongCredentials", "Blocked"], records));
    }

    [Fact]
    public async Task A_player_whose_record_is_damaged_during_the_session_can_still_be_saved()
    {
        Credentials account = await SaveAsync(new string('A', RecordSize));
        using (var database = new Database(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 0));
            var played = new PlayerRow(account.Id, "Nance", Email: null, DateTime.UtcNow, DateTime.UtcNow, new(1, 20), "new"u8.ToArray());
            await new PlayerStore(database).SaveAsync(played, () => { });
            Assert.NotNull(database.LastRecovery);
        }

        Assert.Equal("new", LoadAfterStart(account));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_bad_sector_prevents_neither_logins_nor_saves_while_the_host_is_running(bool isPlaying)
    {
        Credentials[] accounts = [await SaveAsync("first"), await SaveAsync("second")];
        using (var database = new Database(Folder.Data))
            foreach (Credentials account in accounts) await PlayAsync(database, account);
        byte[] intact = File.ReadAllBytes(RecordsFile);

        // Sectors of long records are left out, because another test covers them.
        var sectors = Enumerable.Range(0, intact.Length / Sector)
            .Where(sector => intact.AsSpan(sector * Sector, Sector).ContainsAnyExcept((byte)0, (byte)'.'));
        string[][] found = await ForEachAsync(sectors, sector =>
        {
            string folder = Directory.CreateDirectory(Path.Combine(Folder.Root, $"{sector}")).FullName;
            File.Copy(RecordsFile, GetRecordsFile(folder));
            File.Copy(RecordsFile + ".copy", GetRecordsFile(folder) + ".copy");
            using var database = new Database(folder);
            var players = new PlayerStore(database);
            PlayerRow player = players.Load(accounts[0].Id);
            OverwriteMainFile(folder, sector * Sector, new byte[Sector]);
            if (isPlaying) players.SaveAsync(player with { Data = "played"u8.ToArray() }, () => { }).GetAwaiter().GetResult();
            return accounts.Select(account => PlayAsync(database, account).GetAwaiter().GetResult()).ToArray();
        });

        Assert.All(found, players => Assert.Equal([isPlaying ? "played" : "first", "second"], players));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the flipped bit is in the index for the profile search
    public async Task A_flipped_bit_does_not_change_a_players_rank_while_the_host_is_running(bool isInProfile)
    {
        const int Rank = 0x11223344;
        Credentials account = await SaveAsync("all");
        using (var database = new Database(Folder.Data)) await PlayAsync(database, account, Rank);
        byte[] records = File.ReadAllBytes(RecordsFile);
        byte[] rank = [0x11, 0x22, 0x33, 0x44];
        int position = isInProfile ? records.AsSpan().IndexOf(rank) : records.AsSpan().LastIndexOf(rank);

        using var running = new Database(Folder.Data);
        OverwriteMainFile(Folder.Data, position, [0x10]);
        Assert.Equal(Rank, new ProfileStore(running, TimeProvider.System).Load(account.Id).Single().Index.ReadOnlyIndexInt[1]);
        Assert.Equal("all", await PlayAsync(running, account));
        Assert.NotNull(running.LastRecovery);
    }

    [Theory]
    [InlineData("save_number INTEGER", "save_numbeb INTEGER", "")]
    [InlineData("save_number INTEGER", "save_numbeb INTEGER", ".copy")]
    [InlineData("REFERENCES account", "REFERENCES accoun4", "")]
    public async Task A_flipped_bit_in_the_name_of_a_column_or_table_does_not_prevent_a_login(string words, string damaged, string file)
    {
        Credentials account = await SaveAsync("all");
        byte[] records = File.ReadAllBytes(RecordsFile + file);
        Encoding.UTF8.GetBytes(damaged).CopyTo(records, records.AsSpan().IndexOf(Encoding.UTF8.GetBytes(words)));
        File.WriteAllBytes(RecordsFile + file, records);

        using (var database = new Database(Folder.Data)) await SaveAsync(database, account, "played");
        Assert.Equal("played", LoadAfterStart(account));
        File.Delete(RecordsFile);
        Assert.Equal("played", LoadAfterStart(account));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the host was killed before its first change
    public async Task A_flipped_bit_in_the_header_of_a_database_file_does_not_prevent_a_login(bool wasStarting)
    {
        int[] positions = [18, 60, 61, 62, 63]; // the bytes of the write version and the user version in the file header
        Credentials account = await SaveAsync("all");
        if (wasStarting)
            using (SqliteConnection records = Sql.Open(RecordsFile, keepsJournal: true)) records.Execute($"PRAGMA journal_mode = WAL");

        string[] found = await ForEachAsync(Enumerable.Range(0, positions.Length * 8 * 2), number =>
        {
            string folder = Directory.CreateDirectory(Path.Combine(Folder.Root, $"{number}")).FullName;
            foreach (string file in (string[])["", ".copy"]) File.Copy(RecordsFile + file, GetRecordsFile(folder) + file);
            string damagedFile = GetRecordsFile(folder) + (number % 2 == 0 ? "" : ".copy");
            byte[] bytes = File.ReadAllBytes(damagedFile);
            bytes[positions[number / 16]] ^= (byte)(1 << (number / 2 % 8));
            File.WriteAllBytes(damagedFile, bytes);
            return LoadAfterStart(account, folder);
        });

        Assert.All(found, record => Assert.Equal("all", record));
    }

    [Theory]
    [InlineData("UPDATE account SET player_id = player_id + 64")]
    [InlineData("UPDATE player SET created = created + (1 << 62)")]
    public async Task A_flipped_bit_in_a_stored_player_id_or_creation_time_does_not_prevent_a_login(string change)
    {
        Credentials account = await SaveAsync("all");
        byte[] copy = File.ReadAllBytes(RecordsFile + ".copy");
        using (SqliteConnection records = OpenAsOperator(Folder.Data))
            records.Execute(FormattableStringFactory.Create($"PRAGMA foreign_keys = OFF; {change}"));
        File.WriteAllBytes(RecordsFile + ".copy", copy);

        Assert.Equal("all", LoadAfterStart(account));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task No_data_is_lost_if_the_header_of_the_records_or_of_their_copy_is_unreadable(string file)
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("all");
        File.Delete(RecordsFile + file);
        File.CreateSymbolicLink(RecordsFile + file, UnreadableFile);

        Assert.Equal("all", LoadAfterStart(account));
        File.Delete(RecordsFile);
        Assert.Equal("all", LoadAfterStart(account));
    }

    [Fact]
    public async Task The_oldest_quarantined_files_are_deleted()
    {
        Credentials account = await SaveAsync("all");
        string[] quarantined = [.. Enumerable.Range(1, 5).Select(day => $"{RecordsFile}.damaged-2026-01-0{day}-120000")];
        foreach (string file in quarantined) File.WriteAllBytes(file, []);
        File.WriteAllBytes(RecordsFile, new byte[Page]);

        Assert.Equal("all", LoadAfterStart(account));
        Assert.Equal(quarantined[^2..], quarantined.Where(File.Exists));
    }

    [Fact]
    public async Task A_save_that_failed_because_the_disk_was_full_can_be_repeated_when_there_is_free_space()
    {
        Credentials account = await SaveAsync("small");
        using (var database = new Database(Folder.Data))
        {
            var players = new PlayerStore(database);
            await database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 1"));
            PlayerRow large = players.Load(account.Id) with { Data = Encoding.UTF8.GetBytes(new string('x', 10 * RecordSize)) };
            await Assert.ThrowsAsync<SqliteException>(() => players.SaveAsync(large, () => { }));
            Assert.Same(large, players.Load(account.Id));

            await database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 100000"));
            await players.RetrySaveAsync(account.Id);
            Assert.Empty(players.Failures);
        }

        Assert.Equal(10 * RecordSize, LoadAfterStart(account).Length);
    }

    [Theory]
    [InlineData("saved", 0)]
    [InlineData("earlier", 1)] // the game cannot start with the newest saved record either
    public async Task If_the_game_cannot_start_with_an_unsaved_record_the_player_continues_from_a_saved_one(string usable, long refused)
    {
        Credentials account = await SaveAsync("earlier");
        await SaveAsync("saved", account);
        using Stores stores = OpenStores(Folder.Data);
        await stores.Database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 1"));
        PlayerRow unsaved = stores.Players.Load(account.Id) with { Data = new byte[10 * RecordSize] };
        await Assert.ThrowsAsync<SqliteException>(() => stores.Players.SaveAsync(unsaved, () => { }));

        var player = new HostedPlayer(stores.Players.Load(account.Id), account, HostClient.Device, stores, TimeProvider.System);
        Assert.True(await player.TryRollBackAsync(() => Task.FromResult(Encoding.UTF8.GetString(player.Bytes!).StartsWith(usable))));
        await stores.Database.WriteAsync(db => db.Execute($"PRAGMA max_page_count = 100000"));
        await player.SaveAsync();

        Assert.Equal(usable, Read(stores.Database, account));
        Assert.Equal(refused, stores.Database.Read(db => db.Number($"SELECT count(*) FROM player_previous WHERE refused")));
    }

    /// <summary>
    /// Overwrites a part of the main file while the host is running. Merges the journal first, because the host would otherwise read from
    /// it.
    /// </summary>
    private static void OverwriteMainFile(string folder, int position, byte[] bytes)
    {
        using (SqliteConnection records = OpenAsOperator(folder)) records.Execute($"PRAGMA wal_checkpoint(TRUNCATE)");
        using var file = new FileStream(GetRecordsFile(folder), FileMode.Open, FileAccess.Write, FileShare.ReadWrite);
        file.Position = position;
        file.Write(bytes);
    }

    /// <summary>Logs a player in and saves the player together with a profile, as an arena battle does.</summary>
    /// <returns>The player's record, or the status of the failed login.</returns>
    private static async Task<string> PlayAsync(Database database, Credentials account, int rank = 7)
    {
        PlayerLoadStatus status = new AccountStore(database, TimeProvider.System, uniqueNicknames: false).Check(account);
        if (status != PlayerLoadStatus.Ok) return $"{status}";

        var players = new PlayerStore(database);
        PlayerRow player = players.Load(account.Id);
        await players.SaveAsync(player, () => { }, new(account.Id, 0, [1, rank], [5]));
        return Encoding.UTF8.GetString(player.Data ?? []).TrimEnd('.');
    }

    // Starts all hosts at the same time, because each host inspects a damaged file repeatedly for two seconds.
    private static Task<T[]> ForEachAsync<T>(IEnumerable<int> numbers, Func<int, T> find) => Task.WhenAll(numbers.Select(number =>
        Task.Factory.StartNew(() => find(number), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default)));
}
