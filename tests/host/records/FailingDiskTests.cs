using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>
/// Tests how the host handles disk errors. Runs alone, because it replaces SQLite's file operations for the whole process.
/// </summary>
[CollectionDefinition(nameof(FailingDiskTests), DisableParallelization = true)]
[Collection(nameof(FailingDiskTests))]
public sealed class FailingDiskTests : RecordsTest
{
    [Theory]
    [InlineData("pread", 1000, 0)] // all reads fail for a second
    [InlineData("pread", 0, 100)] // one in a hundred reads fails
    [InlineData("pwrite", 1000, 0)]
    [InlineData("pwrite", 0, 50)]
    public async Task Temporary_disk_errors_are_not_treated_as_damage(string refused, int milliseconds, int oneIn)
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        Credentials account = await SaveAsync("all");
        int calls = 0;
        var watch = Stopwatch.StartNew();
        using (new FailingDisk(call => call.StartsWith(refused)
            && (watch.ElapsedMilliseconds < milliseconds || (oneIn > 0 && Interlocked.Increment(ref calls) % oneIn == 0))))
        using (var database = new Database(Folder.Data))
        {
            Assert.Null(database.LastRecovery);
        }

        Assert.Equal("all", LoadAfterStart(account));
        Assert.Empty(Directory.GetFiles(Folder.Data, "*-20*"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_host_uses_the_newest_save_in_the_remaining_files_and_reports_the_loss_if_both_journals_are_lost(bool areDeleted)
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        Credentials account = await SaveAsync("old");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            // Makes the next save create a new copy. The copy itself then contains this save, while the main file needs its journal for it.
            File.Delete(RecordsFile + ".copy");
            await SaveAsync(database, account, "copied");
            await SaveAsync(database, account, new string('A', 40 * RecordSize));
            killed = CopyAsIfKilled();
        }

        if (areDeleted) Array.ForEach(Directory.GetFiles(killed, "*-wal"), File.Delete);
        using (new FailingDisk((call, opened, position) =>
            call.StartsWith("pread") && position / Page == 3 && GetFileName(opened)!.EndsWith("-wal")))
        using (var database = new Database(killed))
        {
            Assert.Equal("copied", Read(database, account));
            Assert.Equal(RecoveryResult.Outdated, database.LastRecovery!.Result);
        }
    }

    [Fact]
    public async Task A_change_is_not_applied_twice_if_the_disk_has_stored_it_but_reports_an_error()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        using var database = new Database(Folder.Data);
        long[] ends = [await AddAsync(), await AddAsync()];

        // The disk reports an error for the last page although it has written the page. The whole change is therefore stored.
        using (RejectWrites(RecordsFile + "-wal", ends[1] + (ends[1] - ends[0]) - Page, lies: true)) await AddAsync();
        Assert.Equal(3, database.Read(db => db.Number($"SELECT count(*) FROM analytics_event")));

        async Task<long> AddAsync()
        {
            await database.WriteAsync(db => db.Execute($"INSERT INTO analytics_event (at, name, ints, strings) VALUES (0, '', '', '')"));
            return new FileInfo(RecordsFile + "-wal").Length;
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("-wal")]
    [InlineData(".copy")]
    public async Task Disk_pages_that_reject_writes_and_one_unreadable_page_cause_no_data_loss(string file)
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        string all = new('A', RecordSize), played = "", killed;
        Credentials account = await SaveAsync("old"), away = await SaveAsync(all);
        int torn = File.ReadAllBytes(RecordsFile).AsSpan().IndexOf(Encoding.UTF8.GetBytes(all[..(Page - 4)])) / Page * Page;
        using (var database = new Database(Folder.Data))
        using (RejectWrites(RecordsFile + file, torn, isRead: false))
        {
            for (int evening = 1; evening <= 30; evening++)
                await SaveAsync(database, account, played = new string((char)('A' + evening), 40 * RecordSize));
            foreach (string journal in (string[])["-wal", ".copy-wal"])
                Assert.InRange(new FileInfo(RecordsFile + journal).Length, 0, 2500 * Page);
            killed = CopyAsIfKilled();
        }

        Assert.Equal([played, all], LoadAllAfterStart(Folder.Data, account, away));
        using (RejectWrites(GetRecordsFile(killed) + file, torn, isRead: false))
            Assert.Equal([played, all], LoadAllAfterStart(killed, account, away));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(200)] // the disk takes long to report the error
    public async Task The_records_are_not_moved_on_the_disk_if_the_retry_of_a_failed_write_succeeds(int milliseconds)
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using SafeFileHandle file = File.OpenHandle(RecordsFile, share: FileShare.ReadWrite | FileShare.Delete);
        int calls = 0;
        using (new FailingDisk(call =>
        {
            if (!call.StartsWith("pwrite") || calls++ > 0) return false;
            Thread.Sleep(milliseconds);
            return true;
        }))
            await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
        Assert.Equal(RecordsFile, GetFileName((int)file.DangerousGetHandle()));
    }

    [Fact]
    public async Task A_save_succeeds_even_if_the_new_disk_position_of_a_moved_file_also_rejects_writes()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using (RejectWrites(RecordsFile + "-wal", badBlocks: 2)) await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task The_host_starts_even_if_the_first_page_of_a_file_rejects_writes(string file)
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        Credentials account = await SaveAsync("old");
        using (RejectWrites(RecordsFile + file))
        {
            // Leaves a journal with an incomplete change, as if the host had been killed during its first attempt to write.
            using (SqliteConnection killed = Sql.Open(RecordsFile + file))
                Assert.Throws<SqliteException>(() => killed.Execute($"PRAGMA journal_mode = WAL"));
            await SaveAsync("new", account);
        }

        Assert.Equal("new", LoadAfterStart(account));
    }

    [Fact]
    public async Task No_queued_save_is_lost_if_a_write_fails_while_the_host_moves_the_records_on_the_disk()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        List<Credentials> accounts = [];
        for (int i = 0; i < 5; i++) accounts.Add(await SaveAsync("old"));
        using (var database = new Database(Folder.Data))
        {
            using SafeFileHandle file = File.OpenHandle(RecordsFile, share: FileShare.ReadWrite | FileShare.Delete);
            int refused = 0;
            using (new FailingDisk((call, opened, _) => call.StartsWith("pwrite")
                && GetFileName(opened) is { } name && (name == RecordsFile || name == RecordsFile + "-wal")
                && (GetFileName((int)file.DangerousGetHandle()) == RecordsFile || refused++ == 0)))
                await Task.WhenAll(accounts.Select(account => SaveAsync(database, account, "new")));
        }

        Assert.All(LoadAllAfterStart(Folder.Data, [.. accounts]), record => Assert.Equal("new", record));
    }

    [Fact]
    public async Task Records_are_not_reported_as_damaged_if_their_copy_cannot_be_updated()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using (new FailingDisk((call, opened, _) => call.StartsWith("pwrite") && GetFileName(opened) == RecordsFile + ".copy-wal"))
            await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
        Assert.Null(database.LastRecovery);
    }

    [Fact]
    public async Task The_host_can_still_save_after_a_repair_could_not_rename_the_damaged_file()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        Credentials account = await SaveAsync("all", nickname: "Nance0");
        using var database = new Database(Folder.Data);
        using (new FailingDisk(call => call.StartsWith("pwrite")))
            await Assert.ThrowsAsync<SqliteException>(() => SaveAsync(database, account, "refused"));
        foreach (string file in (string[])["", ".copy"]) Assert.True(TryDamage(RecordsFile + file, Damage.TimeBecomesNull, player: 0));

        IEnumerable<DateTime> soon = Enumerable.Range(0, 150).Select(second => DateTime.Now.AddSeconds(second));
        string[] held = [.. soon.Select(time => $"{RecordsFile}.damaged-{time:yyyy-MM-dd-HHmmss}")];
        Array.ForEach(held, name => Directory.CreateDirectory(name)); // folders with these names prevent the host from renaming the file

        // The host spends at most a tenth of its time on repairs, so it may skip the first attempts.
        Assert.True(SpinWait.SpinUntil(() => Record.Exception(() => database.Repair()) is not null, TimeSpan.FromMinutes(2)));
        Array.ForEach(held, Directory.Delete);

        await SaveAsync(database, account, "new");
        Assert.Equal("new", Read(database, account));
    }

    [Fact]
    public async Task Records_are_salvaged_even_if_the_disk_can_read_them_only_after_several_attempts()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        await SaveAsync("all");
        using SqliteConnection fresh = Sql.Open("file:", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
        Schema.Upgrade(fresh);
        int calls = 0;
        using (new FailingDisk(call => call.StartsWith("pread") && calls++ < 20))
            Assert.Equal(RecoveryResult.Outdated, fresh.SalvageInto(RecordsFile, RecordsFile + ".copy"));
    }

    [Fact]
    public async Task Records_on_a_disconnected_disk_are_not_treated_as_damaged_even_if_some_pages_are_cached()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        string all = new('A', 10 * RecordSize);
        Credentials account = await SaveAsync(all);
        (int ReadablePages, int Seconds)[] outages =
        [
            (1, 3), (1, 8), // only the first page can be read, so no player can log in
            (20, 8), // the first 20 pages can be read, but not the player's record
        ];

        // Runs all cases at the same time, because each start waits for several seconds until the disk can be read again.
        var outage = new AsyncLocal<(int ReadablePages, int Seconds)>();
        var watch = Stopwatch.StartNew();
        using (new FailingDisk((call, _, position) => call.StartsWith("pread")
            && position >= outage.Value.ReadablePages * Page && watch.Elapsed < TimeSpan.FromSeconds(outage.Value.Seconds)))
            await Task.WhenAll(outages.Select(each => Task.Run(() =>
            {
                outage.Value = each;
                string folder = CopyAsIfKilled($"{each}");
                Assert.Equal(all, LoadAfterStart(account, folder));
                Assert.Empty(Directory.GetFiles(folder, "*-20*"));
            })));
    }

    [Fact]
    public async Task Players_can_be_loaded_from_a_disk_that_rejects_all_writes()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using (new FailingDisk(call => call.StartsWith("pwrite")))
        {
            await Assert.ThrowsAsync<SqliteException>(() => SaveAsync(database, account, "new"));
            Assert.Equal("old", Read(database, account));
        }

        await SaveAsync(database, account, "new");
        Assert.Equal("new", Read(database, account));
    }

    [Fact]
    public async Task An_intact_copy_of_the_records_is_not_replaced_with_damaged_records_if_writing_to_the_copy_fails()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        string copy = RecordsFile + ".copy", all = new('A', RecordSize);
        Credentials away = await SaveAsync(all), account = await SaveAsync("old");
        int torn = File.ReadAllBytes(RecordsFile).AsSpan().IndexOf(Encoding.UTF8.GetBytes(all[..(Page - 4)])) / Page, refused = 0;
        using (var database = new Database(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 0));
            using (new FailingDisk((call, opened, position) => (File.Exists(copy), call.StartsWith("pwrite")) switch
            {
                (true, true) => GetFileName(opened) == copy + "-wal",
                (true, false) => GetFileName(opened) == RecordsFile && position / Page == torn,
                (false, true) => refused++ == 0, // the copy has just replaced the main file, and the first write to it fails
                _ => false,
            }))
                await SaveAsync(database, account, "new");
        }

        Assert.Equal([all, "new"], LoadAllAfterStart(Folder.Data, away, account));
    }

    [Fact]
    public async Task Damaged_data_is_not_copied_when_a_write_to_the_copy_fails()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        string all = new('A', RecordSize);
        Credentials away = await SaveAsync(all), account = await SaveAsync("old");
        using (var database = new Database(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 0));
            using (RejectWrites(RecordsFile + ".copy-wal")) await SaveAsync(database, account, "new");
        }

        Assert.Equal([all, "new"], LoadAllAfterStart(Folder.Data, away, account));
    }

    [Fact]
    public async Task The_host_does_not_start_to_create_a_copy_that_does_not_fit_on_the_disk()
    {
        if (!OperatingSystem.IsLinux()) return; // only on Linux, the host checks the free space before it creates a copy
        Credentials account = await SaveAsync("old");
        ConcurrentQueue<string?> begun = [];
        using (var database = new Database(Folder.Data))
        {
            using (FileStream records = File.Open(RecordsFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
                records.SetLength(1L << 43); // a sparse file uses no disk space
            File.Delete(RecordsFile + ".copy");
            using var watcher = new FileSystemWatcher(Folder.Data, "*.new") { EnableRaisingEvents = true };
            watcher.Created += (_, file) => begun.Enqueue(file.Name);
            await SaveAsync(database, account, "new");

            File.Create(Path.Combine(Folder.Data, "last.new")).Dispose();
            Assert.True(SpinWait.SpinUntil(() => begun.Contains("last.new"), TimeSpan.FromMinutes(2)));
        }

        Assert.Equal(["last.new"], begun);
        File.Delete(RecordsFile);
        Assert.Equal("new", LoadAfterStart(account));
    }

    [Fact]
    public void A_disk_without_a_known_size_is_not_treated_as_full()
    {
        if (!OperatingSystem.IsLinux()) return; // the host checks the free space only on Linux
        Assert.False(DiskSpace.HasLessThan(1, "/proc"));
    }

    [Fact]
    public void A_stopping_host_deletes_its_journal_before_it_creates_a_copy_to_save_disk_space()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        // A folder with this name prevents the host from creating the copy.
        string held = Directory.CreateDirectory(RecordsFile + ".copy.new").FullName;
        var database = new Database(Folder.Data);
        Directory.Delete(held);

        bool needsSpaceForBoth = false;
        using (new FailingDisk(_ =>
        {
            needsSpaceForBoth |= File.Exists(RecordsFile + ".copy.new") && File.Exists(RecordsFile + "-wal");
            return false;
        }))
            database.Dispose();

        Assert.False(needsSpaceForBoth);
        Assert.True(File.Exists(RecordsFile + ".copy"));
    }

    [Fact]
    public async Task The_journal_of_a_copy_is_deleted_only_after_a_new_copy_has_replaced_the_old_one()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        Credentials account = await SaveAsync("old");
        string folder;
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "new");
            folder = CopyAsIfKilled();
        }

        // Deletes the new file as soon as it has content. This interrupts the creation of the copy at a moment at which a crash could also
        // interrupt it.
        var fresh = new FileInfo(GetRecordsFile(folder) + ".copy.new");
        using (SqliteConnection records = Sql.Open(GetRecordsFile(folder), keepsJournal: true))
        using (new FailingDisk(_ =>
        {
            fresh.Refresh();
            if (fresh is { Exists: true, Length: > 0 }) fresh.Delete();
            return false;
        }))
            Assert.ThrowsAny<Exception>(() => records.CopyInto(GetRecordsFile(folder) + ".copy"));

        File.Delete(GetRecordsFile(folder) + "-wal");
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Fact]
    public void After_a_first_start_that_failed_on_a_full_disk_the_next_start_reports_no_damage()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        using (new FailingDisk(call => call.StartsWith("pwrite"))) Assert.ThrowsAny<Exception>(() => new Database(Folder.Data));

        using var next = new Database(Folder.Data);
        Assert.Null(next.LastRecovery);
    }

    [Fact]
    public async Task Records_that_become_available_again_while_a_new_database_is_created_are_used_instead_of_it()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        Credentials account = await SaveAsync("all");
        string away = Directory.CreateDirectory(Path.Combine(Folder.Root, "away")).FullName;
        string[] files = Directory.GetFiles(Folder.Data, Database.FileName + "*");
        foreach (string file in files) File.Move(file, Path.Combine(away, Path.GetFileName(file)));

        using (new FailingDisk(_ =>
        {
            foreach (string file in Directory.GetFiles(away)) File.Move(file, Path.Combine(Folder.Data, Path.GetFileName(file)));
            return false;
        }))
            Assert.Equal("all", LoadAfterStart(account));
    }

    [Fact]
    public async Task Deleting_a_player_does_not_delete_the_only_intact_database_file()
    {
        if (!OperatingSystem.IsLinux()) return; // the test reads the names of open files from /proc
        string all = new('A', RecordSize);
        Credentials account = await SaveAsync(all), deletedPlayer = await SaveAsync("old");
        using (Stores stores = OpenStores(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.OverwrittenRecord, player: 0));

            // Starts another change while the deletion is committed. The copy rejects this change, so the host closes both files before the
            // deletion is confirmed.
            Task? other = null;
            bool hasBegun = false;
            using (new FailingDisk((call, opened, _) =>
            {
                if (!call.StartsWith("pwrite")) return false;
                other ??= stores.Database.WriteAsync(db =>
                {
                    hasBegun = true;
                    return db.Execute($"DELETE FROM analytics_event");
                });
                return hasBegun && GetFileName(opened)!.StartsWith(RecordsFile + ".copy");
            }))
            {
                await Assert.ThrowsAsync<SqliteException>(() => stores.DeleteAccountAsync(deletedPlayer.Id));
                await Assert.ThrowsAsync<SqliteException>(() => other!);
            }
        }

        Assert.Equal([all, "WrongCredentials"], LoadAllAfterStart(Folder.Data, account, deletedPlayer));
    }

    [Fact]
    public async Task Damage_is_reported_even_if_a_write_fails_after_the_repair()
    {
        if (OperatingSystem.IsWindows()) return; // FailingDisk does not work on Windows
        await SaveAsync("all");
        File.WriteAllBytes(RecordsFile, new byte[Page]);
        int refused = 0;
        using (new FailingDisk(call => call.StartsWith("pwrite") && !File.Exists(RecordsFile + ".copy") && refused++ == 0))
        using (var database = new Database(Folder.Data))
        {
            Assert.NotNull(database.LastRecovery);
        }

        Assert.NotEqual(0, refused);
    }

    // Makes writes to a file fail until the file is replaced by a new one, as if the disk had bad blocks. The new file uses other blocks.
    // If the host only empties the old file, writes still fail, because the file often gets the same blocks again.
    private static FailingDisk RejectWrites(string damagedFile, long from = 0, bool isRead = true, int badBlocks = 1, bool lies = false)
    {
        SafeFileHandle file = Open();
        return new((call, opened, position) =>
        {
            bool isReplaced = GetFileName((int)file.DangerousGetHandle()) != damagedFile && File.Exists(damagedFile);
            if (badBlocks > 0 && isReplaced && --badBlocks > 0) file = Open();
            bool isRefused = call.StartsWith("pwrite") ? position >= from : !isRead && position / Page == from / Page;
            return isRefused && badBlocks > 0 && GetFileName(opened) == damagedFile;
        }, lies);

        SafeFileHandle Open() => File.OpenHandle(damagedFile, share: FileShare.ReadWrite | FileShare.Delete);
    }

    private static string? GetFileName(int opened) => File.ResolveLinkTarget($"/proc/self/fd/{opened}", returnFinalTarget: false)?.FullName;
}
