using System.Runtime.InteropServices;
using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

/// <summary>Tests which data a start recovers after the host was killed, also if the disk has then damaged one of the files.</summary>
public sealed class CrashTests : RecordsTest
{
    public static IEnumerable<object[]> Damages =>
        from file in (string[])["", "-wal", ".copy", ".copy-wal"]
        from damage in (string[])["deleted", "emptied", "overwritten at the beginning", "overwritten in the middle"]
        select (object[])[file, damage];

    [Theory]
    [MemberData(nameof(Damages))]
    public async Task No_confirmed_save_is_lost_if_only_one_file_of_the_records_is_damaged(string file, string damage)
    {
        (Credentials account, string folder) = await PlayAndKillAsync();
        string damagedFile = GetRecordsFile(folder) + file;
        if (damage == "deleted") File.Delete(damagedFile);
        else if (damage == "emptied") File.WriteAllBytes(damagedFile, []);
        else OverwriteSector(damagedFile, damage == "overwritten at the beginning" ? 0 : File.ReadAllBytes(damagedFile).Length / 2);

        Assert.Equal("new", LoadAfterStart(account, folder));

        // The start must also have repaired the copy, so that the player can log in without the main file.
        File.Delete(GetRecordsFile(folder));
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".copy")]
    public async Task The_host_does_not_load_a_records_file_that_contains_only_a_part_of_the_changes_from_its_lost_journal(string file)
    {
        (Credentials account, string folder) = await PlayAndKillAsync();
        string partlyMerged = GetRecordsFile(folder) + file;
        byte[] before = File.ReadAllBytes(partlyMerged);
        using (SqliteConnection merged = Sql.Open(partlyMerged)) merged.Execute($"PRAGMA wal_checkpoint(TRUNCATE)");
        using (FileStream records = File.OpenWrite(partlyMerged))
        {
            // Restores all pages except the first. The first page contains the number of the last change, so the file seems to be complete.
            records.Position = Page;
            records.Write(before.AsSpan(Page));
        }

        Assert.Equal("new", LoadAfterStart(account, folder));
        File.Delete(GetRecordsFile(folder));
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_interrupted_shutdown_loses_no_data(bool isCopyJournalLost)
    {
        (Credentials account, string folder) = await PlayAndKillAsync();

        // Merges the journal into the main file, but does not mark the database as closed in the file's header, as after an interrupted
        // shutdown.
        using (SqliteConnection records = Sql.Open(GetRecordsFile(folder))) records.Execute($"PRAGMA user_version");
        if (isCopyJournalLost) File.Delete(GetRecordsFile(folder) + ".copy-wal");

        using var next = new Database(folder);
        Assert.Equal("new", Read(next, account));
        Assert.Null(next.LastRecovery);
        Assert.Empty(Directory.GetFiles(folder, "*-20*"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_records_are_restored_from_an_up_to_date_copy_if_their_journal_is_lost(bool isDamaged)
    {
        (Credentials account, string folder) = await PlayAndKillAsync();
        using (SqliteConnection records = Sql.Open(GetRecordsFile(folder), keepsJournal: true))
            records.CopyInto(GetRecordsFile(folder) + ".copy");
        string journal = GetRecordsFile(folder) + "-wal";
        if (isDamaged) OverwriteSector(journal, File.ReadAllBytes(journal).Length / 2);
        else File.Delete(journal);

        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Fact]
    public async Task A_host_that_is_killed_before_its_first_change_leaves_the_records_undamaged()
    {
        Credentials account = await SaveAsync("all");
        using (SqliteConnection records = Sql.Open(RecordsFile, keepsJournal: true)) records.Execute($"PRAGMA journal_mode = WAL");

        using var next = new Database(Folder.Data);
        Assert.Null(next.LastRecovery);
        Assert.Equal("all", Read(next, account));
    }

    [Fact]
    public async Task Journals_that_cannot_be_opened_for_a_moment_are_not_treated_as_damaged()
    {
        if (!OperatingSystem.IsLinux()) return; // on Windows, creating symbolic links requires special rights
        (Credentials account, string folder) = await PlayAndKillAsync();
        string[] journals = Directory.GetFiles(folder, "*-wal");
        foreach (string journal in journals)
        {
            File.Move(journal, journal + ".held");
            File.CreateSymbolicLink(journal, journal);
        }

        Assert.Equal(StorageProblem.NoAccess, StorageDiagnosis.Of(Assert.Throws<HostStartException>(() => new Database(folder))));
        foreach (string journal in journals) File.Move(journal + ".held", journal, overwrite: true);
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Fact]
    public async Task A_new_database_does_not_use_the_journals_of_deleted_records()
    {
        (Credentials account, string folder) = await PlayAndKillAsync();
        foreach (string file in (string[])["", ".copy"]) File.Delete(GetRecordsFile(folder) + file);

        Assert.Equal("WrongCredentials", LoadAfterStart(account, folder));
        Assert.Equal("WrongCredentials", LoadAfterStart(account, folder));
        Assert.Single(Directory.GetFiles(folder, "*.damaged-*-wal"));
    }

    [Fact]
    public async Task A_start_that_fails_after_the_inspection_of_the_records_loses_no_data()
    {
        (Credentials account, string folder) = await PlayAndKillAsync();
        File.Delete(GetRecordsFile(folder) + "-wal");
        foreach (string file in (string[])["", ".copy"]) FileInspection.InspectWithRetries(GetRecordsFile(folder) + file);

        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task No_save_is_confirmed_before_a_copy_of_the_records_exists(bool isDeletedWhileRunning)
    {
        if (isDeletedWhileRunning && OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync(new string('A', 100 * RecordSize));
        if (!isDeletedWhileRunning) File.Delete(RecordsFile + ".copy");
        string folder;
        using (var database = new Database(Folder.Data))
        {
            if (isDeletedWhileRunning) File.Delete(RecordsFile + ".copy");
            await SaveAsync(database, account, "new");
            folder = CopyAsIfKilled();
        }

        File.Delete(GetRecordsFile(folder));
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [TheoryExceptOnWindows("Windows does not delete open files")]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)] // without space, the host cannot replace the copy, but must not restore its old records
    public async Task A_locked_copy_never_brings_back_older_records(bool isDeleted, bool hasSpace)
    {
        Credentials account = await SaveAsync("old");
        if (!hasSpace) Directory.CreateDirectory(Path.Combine(RecordsFile + ".copy.new", "not empty"));
        string folder;
        using (var database = new Database(Folder.Data))
        using (SqliteConnection copy = Sql.Open(RecordsFile + ".copy"))
        using (copy.BeginTransaction())
        {
            if (isDeleted) await new AccountStore(database, TimeProvider.System, uniqueNicknames: false).DeleteAsync(account.Id);
            else await SaveAsync(database, account, "new");
            folder = CopyAsIfKilled();
        }

        File.Delete(GetRecordsFile(folder));
        Assert.Equal(isDeleted || !hasSpace ? "WrongCredentials" : "new", LoadAfterStart(account, folder));
    }

    [Fact]
    public async Task The_copy_of_the_records_can_be_replaced_while_another_program_reads_it()
    {
        if (OperatingSystem.IsWindows()) return; // the host replaces an open file here, which Windows does not allow
        Credentials account = await SaveAsync("old");
        string folder;
        using (var database = new Database(Folder.Data))
        {
            using var other = new HostFolder();
            Directory.CreateDirectory(other.Data);
            File.CreateSymbolicLink(GetRecordsFile(other.Data), RecordsFile + ".copy");
            using var program = new HostProcess(other);
            await program.ReadyAsync();

            using SqliteConnection copy = Sql.Open(RecordsFile + ".copy");
            using SqliteTransaction held = copy.BeginTransaction();
            await SaveAsync(database, account, "new");
            folder = CopyAsIfKilled();
        }

        File.Delete(GetRecordsFile(folder));
        Assert.Equal("new", LoadAfterStart(account, folder));
    }

    [Fact]
    public async Task No_part_of_an_outdated_copy_stays_on_the_disk_when_the_copy_is_deleted()
    {
        if (OperatingSystem.IsWindows()) return; // the host deletes an open file here, which Windows does not allow
        Credentials account = await SaveAsync("old");
        Directory.CreateDirectory(RecordsFile + ".copy.new"); // a folder with this name prevents the host from creating the copy
        using var database = new Database(Folder.Data);
        using SqliteConnection other = Sql.Open(RecordsFile + ".copy");
        using SqliteTransaction held = other.BeginTransaction();

        await SaveAsync(database, account, "new");

        Assert.Empty(Directory.GetFiles(Folder.Data, "*.copy*"));
    }

    [Fact]
    public async Task The_host_deletes_an_incomplete_copy_of_the_records_at_the_next_start_after_a_crash()
    {
        await SaveAsync("all");
        File.WriteAllBytes(RecordsFile + ".copy.new", new byte[Page]);

        using var next = new Database(Folder.Data);

        Assert.False(File.Exists(RecordsFile + ".copy.new"));
    }

    [Fact]
    public async Task Deleting_a_player_fails_while_an_outdated_copy_of_the_records_cannot_be_removed()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Credentials account = await SaveAsync("old"), deletedPlayer = await SaveAsync("old");
        using Stores stores = OpenStores(Folder.Data);
        using SqliteConnection other = Sql.Open(RecordsFile + ".copy");
        using SqliteTransaction held = other.BeginTransaction();
        File.Delete(RecordsFile + ".copy");
        Directory.CreateDirectory(Path.Combine(RecordsFile + ".copy", "not empty"));

        await SaveAsync(stores.Database, account, "new");
        stores.Players.KeepTimedOut(stores.Players.Load(deletedPlayer.Id), profile: null);
        await Assert.ThrowsAnyAsync<Exception>(() => stores.DeleteAccountAsync(deletedPlayer.Id));
        Assert.Empty(stores.Players.Failures); // the host does not try to save the deleted player
        Directory.Delete(RecordsFile + ".copy", recursive: true);
        await stores.DeleteAccountAsync(deletedPlayer.Id);
    }

    [Fact]
    public async Task A_confirmed_save_is_on_the_disk_in_the_journal_of_the_records_and_in_that_of_their_copy()
    {
        if (!OperatingSystem.IsLinux()) return;
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);

        await SaveAsync(database, account, "new");

        foreach (string journal in (string[])["-wal", ".copy-wal"]) Assert.Equal(0UL, CountPagesInMemoryOnly(RecordsFile + journal));
    }

    private static void OverwriteSector(string file, int position)
    {
        using FileStream stream = File.OpenWrite(file);
        stream.Position = position / Sector * Sector;
        stream.Write(new byte[Sector]);
    }

    /// <summary>
    /// Returns how many pages of the file are only in memory, so that a power cut would lose them. Always 0 on older Linux versions, which
    /// do not support this call.
    /// </summary>
    private static ulong CountPagesInMemoryOnly(string file)
    {
        const int CacheState = 451, Dirty = 1;
        using FileStream opened = new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        ulong[] range = [0, 0], counts = new ulong[5];
        _ = CallSystem(CacheState, (int)opened.SafeFileHandle.DangerousGetHandle(), range, counts, flags: 0);
        return counts[Dirty];
    }

    [DllImport("libc", EntryPoint = "syscall")]
    private static extern long CallSystem(long question, int file, ulong[] range, [In, Out] ulong[] counts, uint flags);

    private async Task<(Credentials Account, string Folder)> PlayAndKillAsync()
    {
        Credentials account = await SaveAsync("old");
        using var database = new Database(Folder.Data);
        await SaveAsync(database, account, "new");
        return (account, CopyAsIfKilled());
    }
}
