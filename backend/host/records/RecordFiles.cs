using System.Data;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>
/// The records and their copy, a live replica that repeats each change and takes over when the records are damaged or lost.
/// </summary>
/// <remarks>Used by one thread at a time.</remarks>
internal sealed class RecordFiles(string file, TimeProvider time)
{
    public const int MostSkippedAtStart = 1 << 12;

    // Where there is no room for it, a large copy is not tried again with every change.
    private static readonly TimeSpan PauseAfterFailure = TimeSpan.FromMinutes(1);

    private const int PagesInJournal = 1000;
    private const int MostAttempts = 4;

    private readonly string copyFile = file + ".copy";

    private RepeatableConnection? records;
    private SqliteConnection? copy;
    private long? copyFailed;
    private long longestJournal = PagesInJournal;

    private int lastChange;

    // The number of the last attempted change. The disk may have stored it in spite of an error.
    private int triedChange;

    public bool AreOpen => records?.State == ConnectionState.Open;

    /// <summary>What became of damaged, missing or replaced records, the last time that there were any.</summary>
    public Rescue? Rescue { get; private set; }

    private bool IsCopyDue => copyFailed is not { } failed || time.GetElapsedTime(failed) > PauseAfterFailure;

    /// <param name="elsewhere">Rewrites the files to other blocks of the disk first, because their present ones refuse writes.</param>
    public void Open(bool elsewhere = false)
    {
        if (elsewhere) Array.ForEach([file, file + "-wal", copyFile, copyFile + "-wal"], StartFiles.TryMove);

        try
        {
            // Kept even if the rest fails: the damage is repaired now, so the next attempt will not report it.
            Rescue = StartFiles.PutInPlace(file, copyFile, ref lastChange, out bool isCopyEqual) ?? Rescue;
            Aside.DeleteOldest(file, "damaged");
            foreach (string each in (string[])[file, copyFile]) Aside.TryDelete(each + ".new"); // which a crash has left

            Prepare(records = new RepeatableConnection(Sql.PlaceOf(file)));
            lastChange = ChangeNumber.Read(records);
            if (isCopyEqual) copy = new SqliteConnection(Sql.PlaceOf(copyFile));

            // A random gap, so that these records and a restored backup of them never go on with the same numbers.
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

    /// <summary>Mends damage at once, as the next start would.</summary>
    public void Reopen(bool elsewhere)
    {
        try
        {
            CheckOwner();

            // A failed change may be on the disk all the same, and its retry would apply it twice. An empty one overwrites it.
            if (elsewhere) Commit(_ => { });
        }
        catch (SqliteException)
        {
            // The file is missing, or not even its header is readable.
        }

        // Throws if the disk takes no writes anywhere. Then the files stay open for readers.
        if (elsewhere && AreOpen)
            using (SqliteConnection trial = Sql.Open(file + ".new", SqliteOpenMode.ReadWriteCreate)) trial.Execute($"CREATE TABLE t (t)");

        Close(isDamaged: true);
        Open(elsewhere);
    }

    /// <summary>
    /// Makes a change in both files. It is on the disk when this returns, and rolled back when this throws, but after an I/O error it may
    /// have been stored all the same.
    /// </summary>
    public void Commit(Action<SqliteConnection> change)
    {
        CheckOpen();

        MergeLongJournal(records!, ref longestJournal); // if a crash interrupts this checkpoint, the copy is still complete
        Write(change);
        Follow();
    }

    /// <summary>
    /// Recreates a copy that could not be kept up to date. The next change would do so, too, but it may be long in coming.
    /// </summary>
    public void KeepCopy()
    {
        if (!AreOpen || copy is not null || !IsCopyDue) return;

        copyFailed = time.GetTimestamp(); // reset once the copy exists
        CheckOwner(); // the copy may be another host's by now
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
        RenewCopy(isUrgent: true); // a VACUUM of its own could give the copy other rowids
    }

    /// <param name="isDamaged">Leaves the files and their journals untouched, for <see cref="Open"/> to choose the better one.</param>
    public void Close(bool isDamaged = false)
    {
        try
        {
            if (AreOpen && !isDamaged) MergeJournals();
        }
        catch (Exception error) when (error is SqliteException or OverwrittenException)
        {
            // The next start finds out what is left, as after a crash.
        }
        finally
        {
            records?.CloseAsCrashed();
            copy?.CloseAsCrashed();
            (records, copy) = (null, null);
        }
    }

    /// <summary>Throws if a failure has closed the files, which <see cref="Reopen"/> may repair.</summary>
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

    // Somebody may have deleted the lock of a host that hangs, or put another folder in the place of this one, and started the next host.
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
            // The outdated copy may have data that is damaged in the records, so it must not be replaced by them. Both files are closed,
            // and Reopen chooses the better one. Nobody knows whether that has this change, so it must not be retried automatically.
            Close(isDamaged: true);
            throw new SqliteException($"{copyFile} could not be updated", raw.SQLITE_IOERR);
        }
    }

    private bool TryRepeat(int attempt = 1)
    {
        try
        {
            // Rewrites the copy to other blocks of the disk. It is copied from itself, since the records may be damaged.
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
    /// Makes a new copy. If that fails, deletes the outdated one, or throws if it is still needed because the records may be damaged.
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
                // Do not make anybody wait for a copy that will not fit. Preallocation finds that out, but on Linux a failing one fills the
                // disk for a moment.
                long size = new FileInfo(file).Length;
                if (OperatingSystem.IsLinux() && DiskRoom.IsShortOf(size, file)) throw new IOException($"There is no room for {copyFile}");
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

        Aside.TryDelete(copyFile); // if this fails, so does ForgetDeleted: the outdated copy could bring deleted players back
    }
}
