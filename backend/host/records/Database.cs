using System.Collections.Concurrent;
using System.Data;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The SQLite file of a data folder: any number of readers, one writer, and a commit that survives a power cut.</summary>
internal sealed partial class Database : IDisposable
{
    public const string FileName = "records.db";

    private const int MostTogether = 64;

    private readonly string folder;
    private readonly string file;
    private readonly RescueCopy copy;
    private readonly string readers;

    // Stands in the file too. Somebody may delete the lock of a host that hangs, and start the next.
    private readonly int owner = Random.Shared.Next(1, int.MaxValue);

    private readonly SemaphoreSlim writerTurn = new(1);
    private readonly ConcurrentQueue<Write> waiting = new();

    // Whoever reads must not hold a file open that is being replaced: he would take the new one's journal away when he closes it.
    private readonly ReaderWriterLockSlim replacing = new();

    private Task copying = Task.CompletedTask;
    private FileStream folderLock;
    private SqliteConnection writer;
    private OpenFile? openFile;
    private bool hasWritten;
    private bool isClosed;

    public Database(string folder)
    {
        this.folder = folder;
        file = Path.Combine(folder, FileName);
        copy = new RescueCopy(file);
        writer = new SqliteConnection(ConnectTo(SqliteOpenMode.ReadWriteCreate));
        readers = ConnectTo(SqliteOpenMode.ReadWrite, pooling: true);

        // Two hosts on one folder would each believe that they alone hold a player's record.
        folderLock = LockFolder();
        try
        {
            Rescue = DamagedRecords.Repair(file, owner);
            OpenWriter(owner);
        }
        catch (SqliteException error)
        {
            Dispose();
            if (DiskRoom.FindTrouble(folder) is { } trouble) throw trouble;
            throw new HostStartException($"The records in {folder} cannot be opened: {error.Message}", error);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>What was done about damage, the last time that there was any.</summary>
    public Rescue? Rescue { get; private set; }

    /// <summary>How often somebody has deleted or replaced the file while it was open, and all had to be written anew.</summary>
    public int TimesDeleted { get; private set; }

    public T Read<T>(Func<SqliteConnection, T> read)
    {
        try
        {
            return ReadOnce(read);
        }
        catch (SqliteException error) when (Soundness.IsDamage(error))
        {
            Repair();
            return ReadOnce(read);
        }
    }

    /// <summary>Runs one transaction; it is on the disk when the task completes, and undone when the task fails.</summary>
    /// <param name="write">May be undone and run again, which all that it does must bear.</param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        // A call that reads may block its thread until this is done. So nothing here may need that thread to go on.
        T result = default!;
        Exception? failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        if (failure is SqliteException error && Soundness.IsDamage(error))
        {
            Repair();
            failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        }

        if (failure is not null) ExceptionDispatchInfo.Throw(failure);
        return result;
    }

    /// <summary>Renews the rescue copy when it is time. That reads over a connection of its own, so nobody waits for it.</summary>
    public void KeepCopy(DateTime now)
    {
        if (copying.IsCompleted && copy.TryTakeTurn(now)) copying = Task.Run(RenewCopyAsync);
    }

    /// <summary>To be called in the transaction that deletes the last account, or the next start would bring it back.</summary>
    public void DeleteCopy() => copy.Delete();

    public void Dispose()
    {
        copy.GiveUp();
        copying.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        writerTurn.Wait();
        if (writer.State == ConnectionState.Open)
        {
            ReturnToDisk();
            if (hasWritten) copy.RenewIfSmall(writer);
        }

        CloseFile();
        isClosed = true;
        folderLock.Dispose();
        writerTurn.Release();
    }

    private T ReadOnce<T>(Func<SqliteConnection, T> read)
    {
        KeepFileAsync().GetAwaiter().GetResult();
        replacing.EnterReadLock();
        try
        {
            using var reader = new SqliteConnection(readers);
            reader.Open();
            return read(reader);
        }
        finally
        {
            replacing.ExitReadLock();
        }
    }

    private async Task RenewCopyAsync()
    {
        if (!Read(copy.TryPrepare)) return;

        await WriteAsync(db =>
        {
            copy.Renew(db);
            return 0;
        });
    }

    private async Task<Exception?> TryWriteAsync(Action<SqliteConnection> write)
    {
        var own = new Write(write);
        waiting.Enqueue(own);

        await writerTurn.WaitAsync().ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            while (!own.IsSettled) WriteWaiting();
        }
        finally
        {
            writerTurn.Release();
        }

        return own.Failure;
    }

    // The disk takes as long for many as for one, so whoever has the turn writes for those who wait behind him too.
    private void WriteWaiting()
    {
        List<Write> together = [];
        while (together.Count < MostTogether && waiting.TryDequeue(out Write? next)) together.Add(next);

        // When one of them fails, all are undone, and each has to stand for itself.
        if (!TryCommit(together))
            foreach (Write write in together) TryCommit([write]);
    }

    private bool TryCommit(List<Write> together)
    {
        Exception? failure = null;
        bool hasBegun = false;
        try
        {
            EnsureOpen();
            using SqliteTransaction transaction = writer.BeginTransaction();
            CheckOwner();

            hasBegun = true;
            foreach (Write write in together) write.Run(writer);
            transaction.Commit();
        }
        catch (Exception error)
        {
            // Where none can begin, each would only wait as long for the same answer.
            if (hasBegun && together.Count > 1) return false;
            failure = error;
        }

        if (failure is null) failure = ReturnToDisk();
        hasWritten |= failure is null;
        foreach (Write write in together) write.Settle(failure);
        return true;
    }

    private sealed class Write(Action<SqliteConnection> run)
    {
        public bool IsSettled { get; private set; }

        public Exception? Failure { get; private set; }

        public void Run(SqliteConnection db) => run(db);

        public void Settle(Exception? failure)
        {
            IsSettled = true;
            Failure = failure;
        }
    }
}
