using System.Data;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>The records and their copy, which repeats each change and takes their place when a disk has ruined or lost them.</summary>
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

    // A disk may refuse a change and keep it all the same.
    private int triedChange;

    public bool AreOpen => records?.State == ConnectionState.Open;

    /// <summary>What became of damaged, missing or replaced records, the last time that there were any.</summary>
    public Rescue? Rescue { get; private set; }

    private bool IsCopyDue => copyFailed is not { } failed || time.GetElapsedTime(failed) > PauseAfterFailure;

    /// <param name="elsewhere">Moves the files first: other places of the disk may take what theirs have refused.</param>
    public void Open(bool elsewhere = false)
    {
        if (elsewhere) Array.ForEach([file, file + "-wal", copyFile, copyFile + "-wal"], StartFiles.TryMove);

        try
        {
            // Should the rest fail, the next attempt finds no damage any more.
            Rescue = StartFiles.PutInPlace(file, copyFile, ref lastChange, out bool isCopyEqual) ?? Rescue;
            Aside.DeleteOldest(file, "damaged");
            foreach (string each in (string[])[file, copyFile]) Aside.TryDelete(each + ".new"); // which a crash has left

            Prepare(records = new RepeatableConnection(Sql.PlaceOf(file)));
            lastChange = ChangeNumber.Read(records);
            if (isCopyEqual) copy = new SqliteConnection(Sql.PlaceOf(copyFile));

            // A host on a folder and one on a backup of it each go on with numbers of their own.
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
            if (elsewhere) Commit(_ => { }); // overwrites a refused change, which may be there all the same and be made twice
        }
        catch (SqliteException)
        {
            // It is missing, or not even its head can be read any more.
        }

        // Where no place takes writes, the files stay open for readers.
        if (elsewhere && AreOpen)
            using (SqliteConnection trial = Sql.Open(file + ".new", SqliteOpenMode.ReadWriteCreate)) trial.Execute($"CREATE TABLE t (t)");

        Close(isDamaged: true);
        Open(elsewhere);
    }

    /// <summary>Makes a change in both files. It is on the disk when this returns, and undone when this throws.</summary>
    public void Commit(Action<SqliteConnection> change)
    {
        CheckOpen();

        MergeLongJournal(records!, ref longestJournal); // the copy still has all, should a crash leave this half merged
        Write(change);
        Follow();
    }

    /// <summary>Renews a copy that could not follow. The next change would do that too, but nobody may be left to make one.</summary>
    public void KeepCopy()
    {
        if (!AreOpen || copy is not null || !IsCopyDue) return;

        copyFailed = time.GetTimestamp(); // until it is there
        CheckOwner(); // the copy may be another host's by now
        RenewCopy(isUrgent: true);
    }

    public void RemoveOlderCopy()
    {
        if (copy is null) FileRetry.Change(() => File.Delete(copyFile));
    }

    /// <summary>Leaves nothing of what was deleted in the free space of either file.</summary>
    public void Pack()
    {
        CheckOpen();
        records!.Execute($"VACUUM");
        RenewCopy(isUrgent: true); // packed by itself, it could get other row numbers
    }

    /// <param name="isDamaged">Leaves them as they are for <see cref="Open"/>, which finds the better one.</param>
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

    /// <summary>Throws while they are out of reach. Then <see cref="Reopen"/> may find them again.</summary>
    public void CheckOpen()
    {
        if (!AreOpen) throw new SqliteException($"{file} is not open", raw.SQLITE_CANTOPEN);
    }

    /// <summary>Leaves a first change in the journal: empty, it counts as lost.</summary>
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

        longest = 2 * pages; // what the disk refuses is not tried again with every change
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
        if (copy is null) RenewCopy(isUrgent: true); // closed records may lie there for long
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
            // The older copy may have what the disk has ruined in the records. So both close, and whoever comes next gets the better
            // file. It may have this change or not: nobody may repeat it unasked.
            Close(isDamaged: true);
            throw new SqliteException($"{copyFile} cannot follow", raw.SQLITE_IOERR);
        }
    }

    private bool TryRepeat(int attempt = 1)
    {
        try
        {
            // Another place of the disk may take the copy. One made from the records would also get what is ruined there.
            if (attempt == MostAttempts) copy!.CopyInto(copyFile);
            if (attempt > 1 || copy!.State == ConnectionState.Closed) Prepare(copy!);
            long longest = PagesInJournal; // a refused merge ends in another file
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

    /// <summary>Makes a new copy, and leaves none that lacks anything.</summary>
    private void RenewCopy(bool isUrgent = false)
    {
        bool hasFollowed = copy is not null && File.Exists(copyFile);
        copy?.Dispose();
        copy = null;
        try
        {
            if (isUrgent || IsCopyDue)
            {
                // Nobody waits for a copy that has no room. On Linux, reserving too much takes all that there is for a moment.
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

        Aside.TryDelete(copyFile); // until it is gone, nobody is told that he is deleted
    }
}
