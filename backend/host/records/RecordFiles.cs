using System.Data;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>
/// Writes each change to the main database file and to its copy. If the main file is damaged or lost, the copy replaces it.
/// </summary>
/// <remarks>Not thread-safe. <see cref="Database"/> uses it from one thread at a time.</remarks>
internal sealed class RecordFiles(string file, TimeProvider time)
{
    public const int MostSkippedAtStart = 1 << 12;

    // How long to wait after a failed attempt to create the copy. On a full disk, every change would otherwise start another attempt.
    private static readonly TimeSpan PauseAfterFailure = TimeSpan.FromMinutes(1);

    private const int PagesInJournal = 1000;
    private const int MostAttempts = 4;

    private readonly string copyFile = file + ".copy";

    private RepeatableConnection? records;
    private SqliteConnection? copy;
    private long? copyFailed;
    private long longestJournal = PagesInJournal;

    private int lastChange;

    // The number of the last attempted change. The disk may have stored this change although it reported an error.
    private int triedChange;

    public bool AreOpen => records?.State == ConnectionState.Open;

    /// <summary>The result of the last recovery of damaged, missing or replaced files, or null if there was none.</summary>
    public Rescue? Rescue { get; private set; }

    private bool IsCopyDue => copyFailed is not { } failed || time.GetElapsedTime(failed) > PauseAfterFailure;

    /// <param name="elsewhere">Moves the files to other blocks of the disk first, because the current blocks reject writes.</param>
    public void Open(bool elsewhere = false)
    {
        if (elsewhere) Array.ForEach([file, file + "-wal", copyFile, copyFile + "-wal"], StartFiles.TryMove);

        try
        {
            // Stored even if a later step fails, because the damage is now repaired and the next attempt will not report it.
            Rescue = StartFiles.PutInPlace(file, copyFile, ref lastChange, out bool isCopyEqual) ?? Rescue;
            Aside.DeleteOldest(file, "damaged");
            foreach (string each in (string[])[file, copyFile]) Aside.TryDelete(each + ".new"); // left over from a crash

            Prepare(records = new RepeatableConnection(Sql.PlaceOf(file)));
            lastChange = ChangeNumber.Read(records);
            if (isCopyEqual) copy = new SqliteConnection(Sql.PlaceOf(copyFile));

            // Skips a random number of changes, so that this database and a restored backup of it do not continue with the same numbers.
            Write(_ => { }, skipped: Random.Shared.Next(MostSkippedAtStart));
            Follow();
        }
        catch (Exception error)
        {
            Close(isDamaged: true);
            if (elsewhere || !error.IsRefusedWrite()) throw;
            Open(elsewhere: true);
        }
    }

    /// <summary>Repairs damaged files immediately, as the next start would.</summary>
    public void Reopen(bool elsewhere)
    {
        try
        {
            CheckOwner();

            // The disk may have stored a failed change nevertheless, and a retry would apply it twice. An empty change overwrites the
            // failed one.
            if (elsewhere) Commit(_ => { });
        }
        catch (SqliteException)
        {
            // The file is missing, or even its header is unreadable.
        }

        // Throws if no part of the disk accepts writes. The files then stay open for readers.
        if (elsewhere && AreOpen)
            using (SqliteConnection trial = Sql.Open(file + ".new", SqliteOpenMode.ReadWriteCreate)) trial.Execute($"CREATE TABLE t (t)");

        Close(isDamaged: true);
        Open(elsewhere);
    }

    /// <summary>
    /// Makes a change in both files. If this returns, the change is on the disk. If this throws, the change is rolled back. Only after an
    /// I/O error, the disk may have stored the change nevertheless.
    /// </summary>
    public void Commit(Action<SqliteConnection> change)
    {
        CheckOpen();

        MergeLongJournal(records!, ref longestJournal); // if a crash interrupts this checkpoint, the copy is still complete
        Write(change);
        Follow();
    }

    /// <summary>
    /// Creates a new copy if the old one could not be updated. The next change would also do so, but may come much later.
    /// </summary>
    public void KeepCopy()
    {
        if (!AreOpen || copy is not null || !IsCopyDue) return;

        copyFailed = time.GetTimestamp(); // reset once the copy exists
        CheckOwner(); // another host may already use the copy
        RenewCopy(isUrgent: true);
    }

    public void RemoveOlderCopy()
    {
        if (copy is null) FileRetry.Change(() => File.Delete(copyFile));
    }

    /// <summary>Vacuums both files, so that their free pages no longer contain deleted data.</summary>
    public void Pack()
    {
        CheckOpen();
        records!.Execute($"VACUUM");
        RenewCopy(isUrgent: true); // running VACUUM on the copy could change its row IDs
    }

    /// <param name="isDamaged">
    /// Leaves the files and their journals unchanged, so that <see cref="Open"/> can choose the better file.
    /// </param>
    public void Close(bool isDamaged = false)
    {
        try
        {
            if (AreOpen && !isDamaged) MergeJournals();
        }
        catch (Exception error) when (error is SqliteException or OverwrittenException)
        {
            // The next start repairs the files, as after a crash.
        }
        finally
        {
            records?.CloseAsCrashed();
            copy?.CloseAsCrashed();
            (records, copy) = (null, null);
        }
    }

    /// <summary>Throws if the files were closed after a failure. <see cref="Reopen"/> may repair them.</summary>
    public void CheckOpen()
    {
        if (!AreOpen) throw new SqliteException($"{file} is not open", raw.SQLITE_CANTOPEN);
    }

    /// <summary>Opens a file and writes a first change, because an empty journal counts as lost.</summary>
    private static void Prepare(SqliteConnection connection)
    {
        connection.Open();
        connection.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA fullfsync = ON; PRAGMA wal_autocheckpoint = 0");
        Schema.Upgrade(connection);
    }

    private static void MergeLongJournal(SqliteConnection connection, ref long longest)
    {
        long pages = connection.Query($"PRAGMA wal_checkpoint(NOOP)", row => row.GetInt64(1))[0];
        if (pages <= longest) return;

        longest = 2 * pages; // back off: a failing checkpoint is not retried with every change
        connection.Execute($"PRAGMA wal_checkpoint");
        longest = PagesInJournal;
    }

    // The operator may have deleted the lock file of a host that hangs, or replaced the data folder, and then started another host.
    private void CheckOwner()
    {
        using SqliteConnection found = Sql.Open(file, keepsJournal: true);
        int change = ChangeNumber.Read(found);
        if (change == 0 && lastChange != 0) throw new SqliteException($"{file} is empty", raw.SQLITE_CORRUPT);
        if (change != lastChange && change != triedChange) throw new OverwrittenException(file);
    }

    private void MergeJournals()
    {
        CheckOwner();

        records!.Execute($"PRAGMA journal_mode = DELETE");
        if (copy is null) RenewCopy(isUrgent: true); // the host may stay off for long, so do not leave the records without a copy
        copy?.Execute($"PRAGMA journal_mode = DELETE");
    }

    private void Write(Action<SqliteConnection> change, int skipped = 0)
    {
        using SqliteTransaction transaction = records!.BeginTransaction();
        CheckOwner();
        records.Statements.Clear();
        change(records);

        triedChange = ChangeNumber.After(lastChange, skipped);
        ChangeNumber.Write(records, triedChange);
        transaction.Commit();
        lastChange = triedChange;
    }

    private void Follow()
    {
        try
        {
            if (copy is null || !File.Exists(copyFile) || !TryRepeat()) RenewCopy();
        }
        catch (SqliteException)
        {
            // The outdated copy must not be replaced, because the main file may be damaged. So both files are closed, and Reopen chooses
            // the better one. It may or may not contain this change, so the change must not be retried automatically.
            Close(isDamaged: true);
            throw new SqliteException($"{copyFile} could not be updated", raw.SQLITE_IOERR);
        }
    }

    private bool TryRepeat(int attempt = 1)
    {
        try
        {
            // Moves the copy to other blocks of the disk. The data comes from the copy itself, because the main file may be damaged.
            if (attempt == MostAttempts) copy!.CopyInto(copyFile);
            if (attempt > 1 || copy!.State == ConnectionState.Closed) Prepare(copy!);
            long longest = PagesInJournal; // no need to back off: after a failed checkpoint, the copy is rewritten
            MergeLongJournal(copy!, ref longest);
            using SqliteTransaction transaction = copy!.BeginTransaction();
            foreach (FormattableString statement in records!.Statements) copy.Execute(statement);
            transaction.Commit();
            return true;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            return attempt < MostAttempts && error.IsRefusedWrite() && TryRepeat(attempt + 1);
        }
    }

    /// <summary>
    /// Creates a new copy. If that fails, the outdated copy is deleted. But if the main file may be damaged, the copy is still needed and
    /// this throws.
    /// </summary>
    private void RenewCopy(bool isUrgent = false)
    {
        bool hasFollowed = copy is not null && File.Exists(copyFile);
        copy?.Dispose();
        copy = null;
        try
        {
            if (isUrgent || IsCopyDue)
            {
                // Checks the free space first, so that players do not wait for a copy that does not fit. Preallocation detects this, too,
                // but on Linux a failed preallocation fills the disk for a moment.
                long size = new FileInfo(file).Length;
                if (OperatingSystem.IsLinux() && DiskRoom.IsShortOf(size, file)) throw new IOException($"Not enough space for {copyFile}");
                File.OpenHandle(copyFile + ".new", FileMode.Create, FileAccess.Write, preallocationSize: size).Dispose();
                records!.CopyInto(copyFile);
                Prepare(copy = new SqliteConnection(Sql.PlaceOf(copyFile)));
                copyFailed = null;
                return;
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (hasFollowed && error is SqliteException { SqliteErrorCode: not raw.SQLITE_FULL }) throw;
            copyFailed = time.GetTimestamp();
            copy?.Dispose();
            copy = null;
        }

        // If this fails, the host confirms no account deletions, because the outdated copy could restore the accounts.
        Aside.TryDelete(copyFile);
    }
}
