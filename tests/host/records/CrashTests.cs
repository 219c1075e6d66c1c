using System.Runtime.InteropServices;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>What a start makes of the files that a killed host has left, also when a disk has then harmed one of them.</summary>
public sealed class CrashTests : RecordsTest
{
    public static IEnumerable<object[]> Harms =>
        from file in (string[])["", "-wal", ".copy", ".copy-wal"]
        from harm in (string[])["deleted", "emptied", "torn at its beginning", "torn in the middle"]
        select (object[])[file, harm];

    [Theory]
    [MemberData(nameof(Harms))]
    public async Task One_harmed_file_costs_nobody_what_was_answered(string file, string harm)
    {
        (Credentials account, string place) = await PlayAndKillAsync();
        string harmed = FileIn(place) + file;
        if (harm == "deleted") File.Delete(harmed);
        else if (harm == "emptied") File.WriteAllBytes(harmed, []);
        else Tear(harmed, harm == "torn at its beginning" ? 0 : File.ReadAllBytes(harmed).Length / 2);

        Assert.Equal("new", Find(account, place));

        // By now the other file has it, too.
        File.Delete(FileIn(place));
        Assert.Equal("new", Find(account, place));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task A_file_into_which_only_a_part_of_its_lost_journal_has_gone_does_not_pass_for_the_newest(string file)
    {
        (Credentials account, string place) = await PlayAndKillAsync();
        string half = FileIn(place) + file;
        byte[] before = File.ReadAllBytes(half);
        using (SqliteConnection merged = Sql.Open(half)) merged.Execute($"PRAGMA wal_checkpoint(TRUNCATE)");
        using (FileStream records = File.OpenWrite(half))
        {
            // All but the first page, which tells the number of the last change.
            records.Position = Page;
            records.Write(before.AsSpan(Page));
        }

        Assert.Equal("new", Find(account, place));
        File.Delete(FileIn(place));
        Assert.Equal("new", Find(account, place));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_close_that_is_cut_off_costs_nobody_anything(bool isCopyTorn)
    {
        (Credentials account, string place) = await PlayAndKillAsync();

        // The journal has gone into the records, but their head does not say so yet.
        using (SqliteConnection records = Sql.Open(FileIn(place))) records.Execute($"PRAGMA user_version");
        if (isCopyTorn) File.Delete(FileIn(place) + ".copy-wal");

        using var next = new Database(place);
        Assert.Equal("new", Read(next, account));
        Assert.Null(next.Rescue);
        Assert.Empty(Directory.GetFiles(place, "*-20*"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_copy_that_was_just_made_stands_in_for_a_journal(bool isTorn)
    {
        (Credentials account, string place) = await PlayAndKillAsync();
        using (SqliteConnection records = Sql.Open(FileIn(place), keepsJournal: true)) records.CopyInto(FileIn(place) + ".copy");
        string journal = FileIn(place) + "-wal";
        if (isTorn) Tear(journal, File.ReadAllBytes(journal).Length / 2);
        else File.Delete(journal);

        Assert.Equal("new", Find(account, place));
    }

    [Fact]
    public async Task A_start_that_is_killed_before_its_first_change_has_damaged_nothing()
    {
        Credentials account = await SaveAsync("all");
        using (SqliteConnection records = Sql.Open(RecordsFile, keepsJournal: true)) records.Execute($"PRAGMA journal_mode = WAL");

        using var next = new Database(Folder.Data);
        Assert.Null(next.Rescue);
        Assert.Equal("all", Read(next, account));
    }

    [Fact]
    public async Task Journals_that_cannot_be_opened_for_a_while_are_not_damaged()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere another program would have to hold them
        (Credentials account, string place) = await PlayAndKillAsync();
        string[] journals = Directory.GetFiles(place, "*-wal");
        foreach (string journal in journals)
        {
            File.Move(journal, journal + ".held");
            File.CreateSymbolicLink(journal, journal);
        }

        Assert.Equal(StorageTrouble.NoAccess, StorageDiagnosis.Of(Assert.Throws<HostStartException>(() => new Database(place))));
        foreach (string journal in journals) File.Move(journal + ".held", journal, overwrite: true);
        Assert.Equal("new", Find(account, place));
    }

    [Fact]
    public async Task Journals_without_their_files_are_not_written_over_the_new_ones()
    {
        (Credentials account, string place) = await PlayAndKillAsync();
        foreach (string file in (string[])["", ".copy"]) File.Delete(FileIn(place) + file);

        Assert.Equal("WrongCredentials", Find(account, place));
        Assert.Equal("WrongCredentials", Find(account, place));
        Assert.Single(Directory.GetFiles(place, "*.damaged-*-wal"));
    }

    [Fact]
    public async Task A_start_that_has_failed_leaves_the_next_one_all_that_it_needs()
    {
        (Credentials account, string place) = await PlayAndKillAsync();
        File.Delete(FileIn(place) + "-wal");
        foreach (string file in (string[])["", ".copy"]) FoundFile.Examine(FileIn(place) + file);

        Assert.Equal("new", Find(account, place));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Nobody_is_answered_before_there_is_a_copy(bool isDeletedUnderTheHost)
    {
        if (isDeletedUnderTheHost && OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials account = await SaveAsync(new string('A', 100 * RecordSize));
        if (!isDeletedUnderTheHost) File.Delete(RecordsFile + ".copy");
        string place;
        using (var database = new Database(Folder.Data))
        {
            if (isDeletedUnderTheHost) File.Delete(RecordsFile + ".copy");
            await SaveAsync(database, account, "new");
            place = CopyAsAfterKill();
        }

        File.Delete(FileIn(place));
        Assert.Equal("new", Find(account, place));
    }

    [TheoryExceptOnWindows("Windows deletes no open file")]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)] // then there is none
    public async Task A_copy_that_another_program_holds_never_brings_back_older_records(bool isDeleted, bool hasRoom)
    {
        Credentials account = await SaveAsync("old");
        if (!hasRoom) Directory.CreateDirectory(Path.Combine(RecordsFile + ".copy.new", "not empty"));
        string place;
        using (var database = new Database(Folder.Data))
        using (SqliteConnection copy = Sql.Open(RecordsFile + ".copy"))
        using (copy.BeginTransaction())
        {
            if (isDeleted) await new AccountStore(database, TimeProvider.System, uniqueNicknames: false).DeleteAsync(account.Id);
            else await SaveAsync(database, account, "new");
            place = CopyAsAfterKill();
        }

        File.Delete(FileIn(place));
        Assert.Equal(isDeleted || !hasRoom ? "WrongCredentials" : "new", Find(account, place));
    }

    [Fact]
    public async Task A_new_copy_is_made_while_another_program_looks_into_the_old_one()
    {
        if (OperatingSystem.IsWindows()) return; // which replaces no open file
        Credentials account = await SaveAsync("old");
        string place;
        using (var database = new Database(Folder.Data))
        {
            using var other = new HostFolder();
            Directory.CreateDirectory(other.Data);
            File.CreateSymbolicLink(FileIn(other.Data), RecordsFile + ".copy");
            using var program = new HostProcess(other);
            await program.ReadyAsync();

            using SqliteConnection copy = Sql.Open(RecordsFile + ".copy");
            using SqliteTransaction held = copy.BeginTransaction();
            await SaveAsync(database, account, "new");
            place = CopyAsAfterKill();
        }

        File.Delete(FileIn(place));
        Assert.Equal("new", Find(account, place));
    }

    [Fact]
    public async Task A_copy_that_is_removed_leaves_nothing_behind_that_would_keep_a_full_disk_full()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials account = await SaveAsync("old");
        Directory.CreateDirectory(RecordsFile + ".copy.new"); // which no file can replace
        using var database = new Database(Folder.Data);
        using SqliteConnection other = Sql.Open(RecordsFile + ".copy");
        using SqliteTransaction held = other.BeginTransaction();

        await SaveAsync(database, account, "new");

        Assert.Empty(Directory.GetFiles(Folder.Data, "*.copy*"));
    }

    [Fact]
    public async Task Half_a_copy_that_a_crash_has_left_takes_no_room_after_the_next_start()
    {
        await SaveAsync("all");
        File.WriteAllBytes(RecordsFile + ".copy.new", new byte[Page]);

        using var next = new Database(Folder.Data);

        Assert.False(File.Exists(RecordsFile + ".copy.new"));
    }

    [Fact]
    public async Task Nobody_is_told_that_he_is_deleted_while_an_older_copy_cannot_be_removed()
    {
        if (OperatingSystem.IsWindows()) return; // which deletes no open file
        Credentials account = await SaveAsync("old"), leaver = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        var accounts = new AccountStore(database, TimeProvider.System, uniqueNicknames: false);
        using SqliteConnection other = Sql.Open(RecordsFile + ".copy");
        using SqliteTransaction held = other.BeginTransaction();
        File.Delete(RecordsFile + ".copy");
        Directory.CreateDirectory(Path.Combine(RecordsFile + ".copy", "not empty"));

        await SaveAsync(database, account, "new");
        await Assert.ThrowsAnyAsync<Exception>(() => accounts.DeleteAsync(leaver.Id));
        Directory.Delete(RecordsFile + ".copy", recursive: true);
        await accounts.DeleteAsync(leaver.Id);
    }

    [Fact]
    public async Task What_was_answered_is_on_the_disk_in_both_files()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);

        await SaveAsync(database, account, "new");

        foreach (string journal in (string[])["-wal", ".copy-wal"]) Assert.Equal(0UL, CountPagesInMemoryOnly(RecordsFile + journal));
    }

    private static void Tear(string file, int place)
    {
        using FileStream torn = File.OpenWrite(file);
        torn.Position = place / Sector * Sector;
        torn.Write(new byte[Sector]);
    }

    /// <summary>Those that a power cut would take. Older systems do not tell, and have none here.</summary>
    private static ulong CountPagesInMemoryOnly(string file)
    {
        const int CacheState = 451, Dirty = 1;
        using FileStream opened = new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        ulong[] range = [0, 0], counts = new ulong[5];
        _ = Ask(CacheState, (int)opened.SafeFileHandle.DangerousGetHandle(), range, counts, flags: 0);
        return counts[Dirty];
    }

    [DllImport("libc", EntryPoint = "syscall")]
    private static extern long Ask(long question, int file, ulong[] range, [In, Out] ulong[] counts, uint flags);

    private async Task<(Credentials Account, string Place)> PlayAndKillAsync()
    {
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        await SaveAsync(database, account, "new");
        return (account, CopyAsAfterKill());
    }
}
