using System.Diagnostics;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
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

    [Fact]
    public async Task A_copy_is_not_begun_without_room_for_all_of_it()
    {
        if (OperatingSystem.IsWindows()) return; // where no call can be watched
        Credentials account = await SaveAsync("old");
        bool isBegun = false;
        using (var database = new Database(Folder.Data))
        {
            using (FileStream records = File.Open(RecordsFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
                records.SetLength(1L << 43); // without taking any room
            File.Delete(RecordsFile + ".copy");
            using (new FailingDisk(_ =>
            {
                isBegun |= File.Exists(RecordsFile + ".copy.new");
                return false;
            }))
                await SaveAsync(database, account, "new");
        }

        Assert.False(isBegun);
        File.Delete(RecordsFile);
        Assert.Equal("new", Find(account));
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
}
