using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Runs alone, because it changes how the whole process reaches its records.</summary>
[CollectionDefinition(nameof(FailingDiskTests), DisableParallelization = true)]
[Collection(nameof(FailingDiskTests))]
public sealed class FailingDiskTests : RecordsTest
{
    [Theory]
    [InlineData("pread", 1000, 0)] // all reads for a second
    [InlineData("pread", 0, 100)] // one in a hundred
    [InlineData("pwrite", 1000, 0)]
    [InlineData("pwrite", 0, 50)]
    public async Task A_disk_that_refuses_something_now_and_then_has_damaged_nothing(string refused, int milliseconds, int oneIn)
    {
        if (OperatingSystem.IsWindows()) return; // where the database itself is patient
        Credentials account = await SaveAsync("all");
        int calls = 0;
        var watch = Stopwatch.StartNew();
        using (new FailingDisk(call => call.StartsWith(refused)
            && (watch.ElapsedMilliseconds < milliseconds || (oneIn > 0 && Interlocked.Increment(ref calls) % oneIn == 0))))
        using (var database = new Database(Folder.Data))
        {
            Assert.Null(database.Rescue);
        }

        Assert.Equal("all", Find(account));
        Assert.Empty(Directory.GetFiles(Folder.Data, "*-20*"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Without_both_journals_everybody_has_the_newest_that_is_in_the_files_and_hears_it(bool areDeleted)
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        Credentials account = await SaveAsync("old");
        string killed;
        using (var database = new Database(Folder.Data))
        {
            File.Delete(RecordsFile + ".copy"); // the next one has this in the file itself
            await SaveAsync(database, account, "copied");
            await SaveAsync(database, account, new string('A', 40 * RecordSize));
            killed = CopyAsAfterKill();
        }

        if (areDeleted) Array.ForEach(Directory.GetFiles(killed, "*-wal"), File.Delete);
        using (new FailingDisk((call, opened, place) => call.StartsWith("pread") && place / Page == 3 && NameOf(opened)!.EndsWith("-wal")))
        using (var database = new Database(killed))
        {
            Assert.Equal("copied", Read(database, account));
            Assert.Equal(Recovery.Earlier, database.Rescue!.Recovery);
        }
    }

    [Fact]
    public async Task What_the_disk_has_refused_and_written_all_the_same_is_there_once()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        using var database = new Database(Folder.Data);
        long[] ends = [await AddAsync(), await AddAsync()];

        // Only the last page of the change is refused: so all of it is there.
        using (Refuse(RecordsFile + "-wal", ends[1] + (ends[1] - ends[0]) - Page, lies: true)) await AddAsync();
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
    public async Task Pages_that_take_no_more_writes_and_one_that_is_not_read_cost_nobody_anything(string file)
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        string all = new('A', RecordSize), played = "", killed;
        Credentials account = await SaveAsync("old"), away = await SaveAsync(all);
        int torn = File.ReadAllBytes(RecordsFile).AsSpan().IndexOf(Encoding.UTF8.GetBytes(all[..(Page - 4)])) / Page * Page;
        using (var database = new Database(Folder.Data))
        using (Refuse(RecordsFile + file, torn, isRead: false))
        {
            for (int evening = 1; evening <= 30; evening++)
                await SaveAsync(database, account, played = new string((char)('A' + evening), 40 * RecordSize));
            foreach (string journal in (string[])["-wal", ".copy-wal"])
                Assert.InRange(new FileInfo(RecordsFile + journal).Length, 0, 2500 * Page);
            killed = CopyAsAfterKill();
        }

        Assert.Equal([played, all], FindAll(Folder.Data, account, away));
        using (Refuse(FileIn(killed) + file, torn, isRead: false)) Assert.Equal([played, all], FindAll(killed, account, away));
    }

    [Fact]
    public async Task A_write_that_the_disk_takes_a_moment_later_moves_no_file()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using SafeFileHandle file = File.OpenHandle(RecordsFile, share: FileShare.ReadWrite | FileShare.Delete);
        int calls = 0;
        using (new FailingDisk(call => call.StartsWith("pwrite") && calls++ == 0)) await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
        Assert.Equal(RecordsFile, NameOf((int)file.DangerousGetHandle()));
    }

    [Fact]
    public async Task Nobody_stays_unsaved_because_the_next_place_takes_no_writes_either()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using (Refuse(RecordsFile + "-wal", badPlaces: 2)) await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task A_closed_file_whose_first_page_takes_no_more_writes_keeps_no_host_from_starting(string file)
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        Credentials account = await SaveAsync("old");
        using (Refuse(RecordsFile + file))
        {
            // A host that is killed at the first attempt leaves a change that must be undone.
            using (SqliteConnection killed = Sql.Open(RecordsFile + file))
                Assert.Throws<SqliteException>(() => killed.Execute($"PRAGMA journal_mode = WAL"));
            await SaveAsync("new", account);
        }

        Assert.Equal("new", Find(account));
    }

    [Fact]
    public async Task A_refusal_while_a_file_goes_on_elsewhere_costs_none_of_those_who_wait_his_save()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        List<Credentials> accounts = [];
        for (int i = 0; i < 5; i++) accounts.Add(await SaveAsync("old"));
        using (var database = new Database(Folder.Data))
        {
            using SafeFileHandle file = File.OpenHandle(RecordsFile, share: FileShare.ReadWrite | FileShare.Delete);
            int refused = 0;
            using (new FailingDisk((call, opened, _) => call.StartsWith("pwrite")
                && NameOf(opened) is { } name && (name == RecordsFile || name == RecordsFile + "-wal")
                && (NameOf((int)file.DangerousGetHandle()) == RecordsFile || refused++ == 0)))
                await Task.WhenAll(accounts.Select(account => SaveAsync(database, account, "new")));
        }

        Assert.All(FindAll(Folder.Data, [.. accounts]), record => Assert.Equal("new", record));
    }

    [Fact]
    public async Task Sound_records_do_not_pass_for_damaged_because_their_copy_cannot_follow()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        using (new FailingDisk((call, opened, _) => call.StartsWith("pwrite") && NameOf(opened) == RecordsFile + ".copy-wal"))
            await SaveAsync(database, account, "new");

        Assert.Equal("new", Read(database, account));
        Assert.Null(database.Rescue);
    }

    [Fact]
    public async Task A_repair_that_cannot_put_the_damaged_records_aside_leaves_them_this_hosts_own()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
        Credentials account = await SaveAsync("all", nickname: "Nance0");
        using var database = new Database(Folder.Data);
        using (new FailingDisk(call => call.StartsWith("pwrite")))
            await Assert.ThrowsAsync<SqliteException>(() => SaveAsync(database, account, "refused"));
        foreach (string file in (string[])["", ".copy"]) Assert.True(TryDamage(RecordsFile + file, Damage.TimeBecomesNull, player: 0));

        IEnumerable<DateTime> soon = Enumerable.Range(0, 20).Select(second => DateTime.Now.AddSeconds(second));
        string[] held = [.. soon.Select(time => $"{RecordsFile}.damaged-{time:yyyy-MM-dd-HHmmss}")];
        Array.ForEach(held, name => Directory.CreateDirectory(name)); // which no file can replace

        // It may take only a tenth of the time.
        Assert.True(SpinWait.SpinUntil(() => Record.Exception(() => database.Repair()) is not null, 5000));
        Array.ForEach(held, Directory.Delete);

        await SaveAsync(database, account, "new");
        Assert.Equal("new", Read(database, account));
    }

    [Fact]
    public async Task Files_that_a_flaky_disk_reads_only_at_a_later_attempt_are_not_given_up()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
        await SaveAsync("all");
        using SqliteConnection fresh = Sql.Open("file:", SqliteOpenMode.ReadWriteCreate, keepsJournal: true);
        Schema.Upgrade(fresh);
        int calls = 0;
        using (new FailingDisk(call => call.StartsWith("pread") && calls++ < 20))
            Assert.Equal(Recovery.Earlier, fresh.GatherInto(RecordsFile, RecordsFile + ".copy"));
    }

    [Fact]
    public async Task A_disk_that_reads_only_what_is_still_in_memory_has_damaged_nothing_when_it_is_back()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
        string all = new('A', 10 * RecordSize);
        Credentials account = await SaveAsync(all);
        (int ReadablePages, int Seconds)[] outages =
        [
            (1, 3), (1, 8), // nobody is read
            (20, 8), // but for his record
        ];

        // Each waits for the disk, so all of them wait together.
        var outage = new AsyncLocal<(int ReadablePages, int Seconds)>();
        var watch = Stopwatch.StartNew();
        using (new FailingDisk((call, _, place) => call.StartsWith("pread")
            && place >= outage.Value.ReadablePages * Page && watch.Elapsed < TimeSpan.FromSeconds(outage.Value.Seconds)))
            await Task.WhenAll(outages.Select(each => Task.Run(() =>
            {
                outage.Value = each;
                string place = CopyAsAfterKill($"{each}");
                Assert.Equal(all, Find(account, place));
                Assert.Empty(Directory.GetFiles(place, "*-20*"));
            })));
    }

    [Fact]
    public async Task A_disk_that_takes_no_writes_anywhere_keeps_nobody_from_being_read()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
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
    public async Task A_copy_that_cannot_follow_does_not_give_way_to_records_that_cannot_be_read()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        string copy = RecordsFile + ".copy", all = new('A', RecordSize);
        Credentials away = await SaveAsync(all), account = await SaveAsync("old");
        int torn = File.ReadAllBytes(RecordsFile).AsSpan().IndexOf(Encoding.UTF8.GetBytes(all[..(Page - 4)])) / Page, refused = 0;
        using (var database = new Database(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.TornRecord, player: 0));
            using (new FailingDisk((call, opened, place) => (File.Exists(copy), call.StartsWith("pwrite")) switch
            {
                (true, true) => NameOf(opened) == copy + "-wal",
                (true, false) => NameOf(opened) == RecordsFile && place / Page == torn,
                (false, true) => refused++ == 0, // it has taken their place, and that is cut off
                _ => false,
            }))
                await SaveAsync(database, account, "new");
        }

        Assert.Equal([all, "new"], FindAll(Folder.Data, away, account));
    }

    [Fact]
    public async Task A_copy_that_is_refused_a_write_gets_nothing_that_the_disk_has_ruined_in_the_records()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere an open file does not tell its name
        string all = new('A', RecordSize);
        Credentials away = await SaveAsync(all), account = await SaveAsync("old");
        using (var database = new Database(Folder.Data))
        {
            Assert.True(TryDamage(RecordsFile, Damage.TornRecord, player: 0));
            using (Refuse(RecordsFile + ".copy-wal")) await SaveAsync(database, account, "new");
        }

        Assert.Equal([all, "new"], FindAll(Folder.Data, away, account));
    }

    [Fact]
    public async Task A_copy_without_room_for_all_of_it_is_not_begun_and_takes_no_room_from_others()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere room is reserved as a whole or not at all
        Credentials account = await SaveAsync("old");
        ConcurrentQueue<string?> begun = [];
        using (var database = new Database(Folder.Data))
        {
            using (FileStream records = File.Open(RecordsFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
                records.SetLength(1L << 43); // without taking any room
            File.Delete(RecordsFile + ".copy");
            using var watcher = new FileSystemWatcher(Folder.Data, "*.new") { EnableRaisingEvents = true };
            watcher.Created += (_, file) => begun.Enqueue(file.Name);
            await SaveAsync(database, account, "new");

            File.Create(Path.Combine(Folder.Data, "last.new")).Dispose();
            Assert.True(SpinWait.SpinUntil(() => begun.Contains("last.new"), TimeSpan.FromSeconds(30)));
        }

        Assert.Equal(["last.new"], begun);
        File.Delete(RecordsFile);
        Assert.Equal("new", Find(account));
    }

    [Fact]
    public void A_disk_that_does_not_know_its_size_is_not_taken_for_a_full_one()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere it is not asked
        Assert.False(DiskRoom.IsShortOf(1, "/proc"));
    }

    [Fact]
    public void A_host_that_closes_on_a_full_disk_makes_room_before_it_makes_a_copy()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can be watched
        string held = Directory.CreateDirectory(RecordsFile + ".copy.new").FullName; // which no file can replace
        var database = new Database(Folder.Data);
        Directory.Delete(held);

        bool needsRoomForBoth = false;
        using (new FailingDisk(_ =>
        {
            needsRoomForBoth |= File.Exists(RecordsFile + ".copy.new") && File.Exists(RecordsFile + "-wal");
            return false;
        }))
            database.Dispose();

        Assert.False(needsRoomForBoth);
        Assert.True(File.Exists(RecordsFile + ".copy"));
    }

    [Fact]
    public async Task A_copy_that_is_about_to_be_replaced_keeps_what_its_journal_has()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can be watched
        Credentials account = await SaveAsync("old");
        string place;
        using (var database = new Database(Folder.Data))
        {
            await SaveAsync(database, account, "new");
            place = CopyAsAfterKill();
        }

        // Without the new file, this ends where a crash could.
        var fresh = new FileInfo(FileIn(place) + ".copy.new");
        using (SqliteConnection records = Sql.Open(FileIn(place), keepsJournal: true))
        using (new FailingDisk(_ =>
        {
            fresh.Refresh();
            if (fresh is { Exists: true, Length: > 0 }) fresh.Delete();
            return false;
        }))
            Assert.ThrowsAny<Exception>(() => records.CopyInto(FileIn(place) + ".copy"));

        File.Delete(FileIn(place) + "-wal");
        Assert.Equal("new", Find(account, place));
    }

    [Fact]
    public void A_first_start_that_finds_no_room_leaves_nothing_that_counts_as_damage()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
        using (new FailingDisk(call => call.StartsWith("pwrite"))) Assert.ThrowsAny<Exception>(() => new Database(Folder.Data));

        using var next = new Database(Folder.Data);
        Assert.Null(next.Rescue);
    }

    [Fact]
    public async Task Records_that_come_into_reach_while_a_new_town_begins_are_taken()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can be watched
        Credentials account = await SaveAsync("all");
        string away = Directory.CreateDirectory(Path.Combine(Folder.Root, "away")).FullName;
        string[] files = Directory.GetFiles(Folder.Data, Database.FileName + "*");
        foreach (string file in files) File.Move(file, Path.Combine(away, Path.GetFileName(file)));

        using (new FailingDisk(_ =>
        {
            foreach (string file in Directory.GetFiles(away)) File.Move(file, Path.Combine(Folder.Data, Path.GetFileName(file)));
            return false;
        }))
            Assert.Equal("all", Find(account));
    }

    [Fact]
    public async Task Damage_is_told_although_the_disk_refuses_something_after_it_was_mended()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can fail
        await SaveAsync("all");
        File.WriteAllBytes(RecordsFile, new byte[Page]);
        int refused = 0;
        using (new FailingDisk(call => call.StartsWith("pwrite") && !File.Exists(RecordsFile + ".copy") && refused++ == 0))
        using (var database = new Database(Folder.Data))
        {
            Assert.NotNull(database.Rescue);
        }

        Assert.NotEqual(0, refused);
    }

    // Another file of that name lies elsewhere on the disk. One that was emptied often gets its old place again.
    private static FailingDisk Refuse(string harmed, long from = 0, bool isRead = true, int badPlaces = 1, bool lies = false)
    {
        SafeFileHandle file = Open();
        return new((call, opened, place) =>
        {
            if (badPlaces > 0 && NameOf((int)file.DangerousGetHandle()) != harmed && File.Exists(harmed) && --badPlaces > 0) file = Open();
            bool isRefused = call.StartsWith("pwrite") ? place >= from : !isRead && place / Page == from / Page;
            return isRefused && badPlaces > 0 && NameOf(opened) == harmed;
        }, lies);

        SafeFileHandle Open() => File.OpenHandle(harmed, share: FileShare.ReadWrite | FileShare.Delete);
    }

    private static string? NameOf(int opened) => File.ResolveLinkTarget($"/proc/self/fd/{opened}", returnFinalTarget: false)?.FullName;
}
