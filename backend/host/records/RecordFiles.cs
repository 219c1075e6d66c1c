using System.Data;
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>The records and their copy, which repeats each change and takes their place when a disk has ruined or lost them.</summary>
/// <remarks>Used by one thread at a time.</remarks>
internal sealed class RecordFiles(string file)
{
    public const int MostSkippedAtStart = 1 << 12;

    // Where there is no room for it, a large copy is not tried again with every change.
    private static readonly TimeSpan PauseAfterFailure = TimeSpan.FromMinutes(1);

    private const int PagesInJournal = 1000;

    private readonly string copyFile = file + ".copy";

    private RepeatableConnection? records;
    private SqliteConnection? copy;
    private long? copyFailed;

    private int lastChange;

    // A disk may refuse a change and keep it all the same.
    private int triedChange;

    public bool AreOpen => records is not null;

    /// <summary>What was done about damage, the last time that there was any.</summary>
    public Rescue? Rescue { get; private set; }

    public void Open()
    {
        // Should the rest fail, the next attempt finds no damage any more.
        Rescue = StartFiles.PutInPlace(file, copyFile, mayBegin: lastChange == 0, out bool isCopyEqual) ?? Rescue;
        try
        {
            Aside.DeleteOldest(file, "damaged");
            Prepare(records = new RepeatableConnection(Sql.PlaceOf(file)));
            if (isCopyEqual) copy = new SqliteConnection(Sql.PlaceOf(copyFile));
            lastChange = ChangeNumber.Read(records);

            // Of two hosts, one on a folder and one on a backup of it, each goes on with numbers of its own.
            Write(_ => { }, skipped: Random.Shared.Next(MostSkippedAtStart));
            Follow();
        }
        catch
        {
            Close(isDamaged: true);
            throw;
        }
    }

    /// <summary>Does about damage at once what the next start would do.</summary>
    public void Reopen()
    {
        try
        {
            CheckOwner();
        }
        catch (SqliteException)
        {
            // It is missing, or not even its head can be read any more.
        }

        Close(isDamaged: true);
        Open();
    }

    /// <summary>Makes a change in both files. It is on the disk when this returns, and undone when this throws.</summary>
    public void Commit(Action<SqliteConnection> change)
    {
        CheckOpen();

        MergeLongJournal(records!); // before the copy lacks anything that a crash could leave half merged
        Write(change);
        Follow();
    }

    public void RemoveOlderCopy()
    {
        if (copy is null) FileRetry.Change(() => File.Delete(copyFile));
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
            foreach (SqliteConnection? connection in (SqliteConnection?[])[records, copy])
            {
                if (connection?.State == ConnectionState.Open) connection.KeepJournal();
                connection?.Dispose();
            }

            (records, copy) = (null, null);
        }
    }

    /// <summary>Throws while they are out of reach. Then <see cref="Reopen"/> may find them again.</summary>
    public void CheckOpen()
    {
        if (!AreOpen) throw new SqliteException($"{file} is not open", raw.SQLITE_CANTOPEN);
    }

    /// <summary>Leaves a first change in the journal: one without any was lost.</summary>
    private static void Prepare(SqliteConnection connection)
    {
        connection.Open();
        connection.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA fullfsync = ON; PRAGMA wal_autocheckpoint = 0");
        Schema.Upgrade(connection);
    }

    private static void MergeLongJournal(SqliteConnection connection)
    {
        if (connection.Query($"PRAGMA wal_checkpoint(NOOP)", row => row.GetInt64(1))[0] > PagesInJournal)
            connection.Execute($"PRAGMA wal_checkpoint");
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
        if (copy is null || !File.Exists(copyFile) || !TryRepeat()) RenewCopy();
    }

    private bool TryRepeat()
    {
        try
        {
            if (copy!.State == ConnectionState.Closed) Prepare(copy);
            MergeLongJournal(copy);
            using SqliteTransaction transaction = copy.BeginTransaction();
            foreach (FormattableString statement in records!.Statements) copy.Execute(statement);
            transaction.Commit();
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>Makes a new copy, and leaves none that lacks anything.</summary>
    private void RenewCopy(bool isUrgent = false)
    {
        copy?.Dispose();
        copy = null;
        try
        {
            if (isUrgent || copyFailed is null || Stopwatch.GetElapsedTime(copyFailed.Value) > PauseAfterFailure)
            {
                // Nobody waits for one that the disk has no room for.
                long size = new FileInfo(file).Length;
                File.OpenHandle(copyFile + ".new", FileMode.Create, FileAccess.Write, preallocationSize: size).Dispose();
                records!.CopyInto(copyFile);
                Prepare(copy = new SqliteConnection(Sql.PlaceOf(copyFile)));
                copyFailed = null;
                return;
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            copyFailed = Stopwatch.GetTimestamp();
            copy?.Dispose();
            copy = null;
        }

        Aside.TryDelete(copyFile); // until it is gone, nobody is told that he is deleted
    }
}
