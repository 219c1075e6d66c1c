using System.Data;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>
/// Writes each change to the main database file and to its copy. If the main file is damaged or lost, the copy replaces it.
/// </summary>
/// <remarks>
/// Not thread-safe. <see cref="Database"/> uses it from one thread at a time, except for <see cref="CheckOpen"/> and the properties.
/// </remarks>
internal sealed class RecordFiles(string file, TimeProvider time)
{
    public const int MaxSkippedAtStart = 1 << 12;

    // How long to wait after a failed attempt to create the copy. On a full disk, every change would otherwise start another attempt.
    private static readonly TimeSpan PauseAfterFailure = TimeSpan.FromMinutes(1);

    private const int MaxJournalPages = 1000;
    private const int MaxAttempts = 4;

    private readonly string copyFile = file + ".copy";

    private RecordingConnection? records;
    private SqliteConnection? copy;
    private long? copyFailedAt;
    private long journalLimit = MaxJournalPages;

    private int lastChange;

    // The number of the last attempted change. The disk may have stored this change although it reported an error.
    private int attemptedChange;

    public bool AreOpen => records?.State == ConnectionState.Open;

    /// <summary>The result of the last recovery of a damaged, missing or replaced main file, or null if there was none.</summary>
    public RecoveryReport? LastRecovery { get; private set; }

    private bool MayCreateCopy => copyFailedAt is not { } failed || time.GetElapsedTime(failed) > PauseAfterFailure;

    /// <param name="toOtherBlocks">
    /// Whether to move the files to other blocks of the disk first. This is necessary if the current blocks reject writes.
    /// </param>
    public void Open(bool toOtherBlocks = false)
    {
        if (toOtherBlocks) Array.ForEach([file, file + "-wal", copyFile, copyFile + "-wal"], StartupFiles.TryMoveToOtherBlocks);

        try
        {
            // The result is stored even if a later step fails, because the damage is now repaired and the next attempt will not report it.
            LastRecovery = StartupFiles.ChooseMainFile(file, copyFile, ref lastChange, out bool isCopyEqual) ?? LastRecovery;
            Quarantine.DeleteOldest(file, "damaged");
            foreach (string each in (string[])[file, copyFile]) Quarantine.TryDelete(each + ".new"); // left over, for example after a crash

            Prepare(records = new RecordingConnection(Sql.GetConnectionString(file)));
            lastChange = ChangeNumber.Read(records);
            if (isCopyEqual) copy = new SqliteConnection(Sql.GetConnectionString(copyFile));

            // Skips a random number of changes, so that this database and a restored backup of it do not continue with the same numbers.
            Write(_ => { }, skipped: Random.Shared.Next(MaxSkippedAtStart));
            UpdateCopy();
        }
        catch (Exception error)
        {
            Close(isDamaged: true);
            if (toOtherBlocks || !error.IsWriteError()) throw;
            Open(toOtherBlocks: true);
        }
    }

    /// <summary>Closes the files, repairs damaged ones and opens them again, without a restart of the host.</summary>
    public void Reopen(bool toOtherBlocks)
    {
        try
        {
            CheckOwner();

            // After a write error, the journal may contain the rejected change nevertheless, and a retry would apply it twice. So an empty
            // change overwrites it in the journal.
            if (toOtherBlocks) Commit(_ => { });
        }
        catch (SqliteException)
        {
            // For example, the file is missing, its header is unreadable, or the disk still rejects writes. The repair continues without
            // the empty change.
        }

        // Tests whether any part of the disk accepts writes. If none does, this throws, and the files stay open for readers.
        if (toOtherBlocks && AreOpen)
            using (SqliteConnection trial = Sql.Open(file + ".new", SqliteOpenMode.ReadWriteCreate)) trial.Execute($"CREATE TABLE t (t)");

        Close(isDamaged: true);
        Open(toOtherBlocks);
    }

    /// <summary>
    /// Makes a change in both files. If this returns, the change is on the disk. If this throws, the change is rolled back. After an
    /// I/O error, however, the disk may have stored the change anyway.
    /// </summary>
    public void Commit(Action<SqliteConnection> change)
    {
        CheckOpen();

        MergeLongJournal(records!, ref journalLimit); // if a crash interrupts this checkpoint, the copy is still complete
        Write(change);
        UpdateCopy();
    }

    /// <summary>
    /// Creates a new copy if the old one could not be updated. The next change would also create it, but may come much later.
    /// </summary>
    public void EnsureCopy()
    {
        if (!AreOpen || copy is not null || !MayCreateCopy) return;

        copyFailedAt = time.GetTimestamp(); // set in advance, so that the next attempt also waits if this one throws
        CheckOwner(); // throws if another host has changed the database, because that host may also use its copy
        RecreateCopy(isUrgent: true);
    }

    public void DeleteOutdatedCopy()
    {
        CheckOpen(); // after a failure, the main file may be damaged, so the copy is still needed
        if (copy is null) FileRetry.Change(() => File.Delete(copyFile));
    }

    /// <summary>Rewrites both database files without their free pages, which may still contain deleted data.</summary>
    public void Compact()
    {
        CheckOpen();
        records!.Execute($"VACUUM");
        RecreateCopy(isUrgent: true); // like the vacuumed main file, the new copy has no free pages
    }

    /// <param name="isDamaged">
    /// Whether a file may be damaged. The files and their journals then stay unchanged, so that <see cref="Open"/> can choose the better
    /// file.
    /// </param>
    public void Close(bool isDamaged = false)
    {
        try
        {
            if (AreOpen && !isDamaged) MergeJournals();
        }
        catch (Exception error) when (error is SqliteException or OverwrittenException)
        {
            // The journals could not be merged into the files. The next start repairs the files, as after a crash.
        }
        finally
        {
            records?.CloseWithoutCheckpoint();
            copy?.CloseWithoutCheckpoint();
            (records, copy) = (null, null);
        }
    }

    /// <summary>Throws if the files were closed after a failure. <see cref="Reopen"/> may repair them.</summary>
    public void CheckOpen()
    {
        if (!AreOpen) throw new SqliteException($"{file} is not open", raw.SQLITE_CANTOPEN);
    }

    /// <summary>Opens a database file and writes a first change to its journal, because an empty journal counts as lost.</summary>
    private static void Prepare(SqliteConnection connection)
    {
        connection.Open();
        connection.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA fullfsync = ON; PRAGMA wal_autocheckpoint = 0");

        // On a full disk, the journal cannot be merged and becomes longer. Without this limit, its file would keep that size, and its size
        // could double each time the disk is full.
        connection.Execute($"PRAGMA journal_size_limit = 8000000");
        Schema.Upgrade(connection);
    }

    private static void MergeLongJournal(SqliteConnection connection, ref long longest)
    {
        long pages = connection.Query($"PRAGMA wal_checkpoint(NOOP)", row => row.GetInt64(1))[0];
        if (pages <= longest) return;

        longest = 2 * pages; // if this checkpoint fails, the next one waits until the journal is twice as long
        connection.Execute($"PRAGMA wal_checkpoint");
        longest = MaxJournalPages;
    }

    // Throws if another host or the operator has changed the files. The operator may have restored a backup, or may have started a second
    // host after deleting the lock file of one that hangs or after replacing the data folder.
    private void CheckOwner()
    {
        using SqliteConnection found = Sql.Open(file, keepsJournal: true);
        int change = ChangeNumber.Read(found);
        if (change == 0 && lastChange != 0) throw new SqliteException($"{file} is empty", raw.SQLITE_CORRUPT);
        if (change != lastChange && change != attemptedChange) throw new OverwrittenException(file);
    }

    private void MergeJournals()
    {
        CheckOwner();

        records!.Execute($"PRAGMA journal_mode = DELETE");
        if (copy is null) RecreateCopy(isUrgent: true); // creates a missing copy now, because the next start may be much later
        copy?.Execute($"PRAGMA journal_mode = DELETE");
    }

    private void Write(Action<SqliteConnection> change, int skipped = 0)
    {
        using SqliteTransaction transaction = records!.BeginTransaction();
        CheckOwner();
        records.Statements.Clear();
        change(records);

        attemptedChange = ChangeNumber.Next(lastChange, skipped);
        ChangeNumber.Write(records, attemptedChange);
        transaction.Commit();
        lastChange = attemptedChange;
    }

    private void UpdateCopy()
    {
        try
        {
            if (copy is null || !File.Exists(copyFile) || !TryRepeatOnCopy()) RecreateCopy();
        }
        catch (SqliteException)
        {
            // The outdated copy must not be replaced, because the main file may be damaged. So both files are closed, and Reopen chooses
            // the better one. It may or may not contain this change, so this error code does not make Database retry the change.
            Close(isDamaged: true);
            throw new SqliteException($"{copyFile} could not be updated", raw.SQLITE_IOERR);
        }
    }

    private bool TryRepeatOnCopy(int attempt = 1)
    {
        try
        {
            // Moves the copy to other blocks of the disk. The data comes from the copy itself, because the main file may be damaged.
            if (attempt == MaxAttempts) copy!.CopyInto(copyFile);
            if (attempt > 1 || copy!.State == ConnectionState.Closed) Prepare(copy!);
            long longest = MaxJournalPages; // the same for each change, because the host rewrites the copy after a failed checkpoint
            MergeLongJournal(copy!, ref longest);
            using SqliteTransaction transaction = copy!.BeginTransaction();
            foreach (FormattableString statement in records!.Statements) copy.Execute(statement);
            transaction.Commit();
            return true;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            return attempt < MaxAttempts && error.IsWriteError() && TryRepeatOnCopy(attempt + 1);
        }
    }

    /// <summary>
    /// Creates a new copy of the main file. If that fails, deletes the outdated copy. If the main file may be damaged, however, the copy is
    /// still needed, and the method throws an exception instead of deleting it.
    /// </summary>
    /// <param name="isUrgent">
    /// Whether to create the copy even if this has just failed. Otherwise, the outdated copy is then deleted without another attempt.
    /// </param>
    private void RecreateCopy(bool isUrgent = false)
    {
        bool wasUpToDate = copy is not null && File.Exists(copyFile);
        copy?.Dispose();
        copy = null;
        try
        {
            if (isUrgent || MayCreateCopy)
            {
                // Checks the free space first, so that players do not wait for a copy that does not fit. Preallocation detects this, too,
                // but on Linux a failed preallocation fills the disk for a moment.
                long size = new FileInfo(file).Length;
                if (OperatingSystem.IsLinux() && DiskSpace.HasLessThan(size, file)) throw new IOException($"No space for {copyFile}");
                File.OpenHandle(copyFile + ".new", FileMode.Create, FileAccess.Write, preallocationSize: size).Dispose();
                records!.CopyInto(copyFile);
                Prepare(copy = new SqliteConnection(Sql.GetConnectionString(copyFile)));
                copyFailedAt = null;
                return;
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (wasUpToDate && error is SqliteException { SqliteErrorCode: not raw.SQLITE_FULL }) throw;
            copyFailedAt = time.GetTimestamp();
            copy?.Dispose();
            copy = null;
        }

        // If the outdated copy cannot be deleted, the host confirms no account deletions, because a repair could restore the accounts from
        // this copy.
        Quarantine.TryDelete(copyFile);
    }
}
