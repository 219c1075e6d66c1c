using System.Data;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>The records and their copy, which repeats each change and takes their place when a disk has ruined or lost them.</summary>
/// <remarks>Used by one thread at a time.</remarks>
internal sealed class RecordFiles(string records)
{
    // Where there is no room for it, a large copy is not tried again with every change.
    private static readonly TimeSpan BetweenCopies = TimeSpan.FromMinutes(1);

    private const int MostAtStart = 1 << 12;

    private readonly string copy = records + ".copy";

    private RepeatableConnection? writer;
    private SqliteConnection? follower;
    private long? copied;

    // Of the last change. Should somebody delete the lock of a host that hangs, and start the next, that one goes on counting.
    private int number;

    public bool AreOpen => writer is not null;

    /// <returns>What was done about damage; null if there was none.</returns>
    public Rescue? Open()
    {
        Rescue? rescue = BetterFile.PutInPlace(records, copy, mayBegin: number == 0, out bool isCopyEqual);
        try
        {
            Prepare(writer = new RepeatableConnection(Sql.PlaceOf(records)));
            if (isCopyEqual) follower = new SqliteConnection(Sql.PlaceOf(copy));
            number = ReadNumber(writer);

            // From now on a journal without any change is one that was lost. Two hosts, of which one was started on a backup of the other's
            // folder, do not count alike.
            Commit(_ => { }, step: Random.Shared.Next(1, MostAtStart));
            return rescue;
        }
        catch
        {
            Close(isDamaged: true);
            throw;
        }
    }

    /// <summary>Does about damage at once what the next start would do.</summary>
    public Rescue? Reopen()
    {
        try
        {
            if (writer is not null) CheckOwner();
        }
        catch (SqliteException)
        {
            // Not even the file's head can be read any more.
        }

        Close(isDamaged: true);
        return Open();
    }

    /// <summary>Makes a change in both files. It is on the disk when this returns, and undone when this throws.</summary>
    public void Commit(Action<SqliteConnection> change, int step = 1)
    {
        CheckOpen();
        Write(change, step);
        if (follower is null || !TryRepeat()) RenewCopy();
    }

    public void RemoveOlderCopy()
    {
        if (follower is null) HeldFile.Change(() => File.Delete(copy));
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
            foreach (SqliteConnection? file in (SqliteConnection?[])[writer, follower])
            {
                if (file?.State == ConnectionState.Open) file.KeepJournal();
                file?.Dispose();
            }

            (writer, follower) = (null, null);
        }
    }

    /// <summary>Throws while they are out of reach. Then <see cref="Reopen"/> may find them again.</summary>
    public void CheckOpen()
    {
        if (!AreOpen) throw new SqliteException($"{records} is not open", raw.SQLITE_CANTOPEN);
    }

    private void MergeJournals()
    {
        CheckPlace();

        // The copy gets its last number after its journal has gone into it, or a half of it could pass for the whole.
        Write(_ => { }, step: 1);
        if (follower is null) RenewCopy(isUrgent: true); // closed records may lie there for long
        writer!.Execute($"PRAGMA journal_mode = DELETE");
        if (follower is null) return;
        follower.Execute($"PRAGMA journal_mode = DELETE");
        WriteNumber(follower, number);
    }

    private static void Prepare(SqliteConnection connection)
    {
        connection.Open();
        connection.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
        Schema.Upgrade(connection);
    }

    private void Write(Action<SqliteConnection> change, int step)
    {
        using SqliteTransaction transaction = writer!.BeginTransaction();
        CheckOwner();

        writer.Statements.Clear();
        change(writer);

        // A new town begins far away from all others, and from the numbers above 0 that older hosts have left.
        int next = number < 0 ? number + step : Random.Shared.Next(int.MinValue, int.MinValue / 2);
        WriteNumber(writer, next);
        transaction.Commit();
        number = next;
    }

    private bool TryRepeat()
    {
        try
        {
            if (follower!.State == ConnectionState.Closed) Prepare(follower);
            using SqliteTransaction transaction = follower.BeginTransaction();
            foreach (FormattableString statement in writer!.Statements) follower.Execute(statement);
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
        CheckPlace();
        follower?.Dispose();
        follower = null;
        try
        {
            if (isUrgent || copied is null || Stopwatch.GetElapsedTime(copied.Value) > BetweenCopies)
            {
                copied = Stopwatch.GetTimestamp();
                writer!.CopyInto(copy);
                Prepare(follower = new SqliteConnection(Sql.PlaceOf(copy)));
                WriteNumber(follower, number);
                return;
            }
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            follower?.Dispose();
            follower = null;
        }

        try { File.Delete(copy); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    private static void WriteNumber(SqliteConnection file, int number) =>
        file.Execute(FormattableStringFactory.Create($"PRAGMA application_id = {number}"));

    // Should somebody have deleted the lock of a host that hangs, another may be writing here by now.
    private void CheckOwner()
    {
        if (ReadNumber(writer!) != number) throw new OverwrittenException(records);
    }

    // Nor is a folder ours that was put in the place of this one.
    private void CheckPlace()
    {
        using SqliteConnection found = Sql.Open(records, keepsJournal: true);
        if (ReadNumber(found) != number) throw new OverwrittenException(records);
    }

    private static int ReadNumber(SqliteConnection file) => (int)file.Number($"PRAGMA application_id")!;
}
