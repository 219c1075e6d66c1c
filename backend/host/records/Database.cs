using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The records of a data folder: any number of readers, one writer, and a commit that survives a power cut.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "records.db";

    private const int MostTogether = 64;

    // How long a failed attempt to open the files is repeated: an I/O error may be transient.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan PatienceWithAwayDisk = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    private readonly RecordFiles files;
    private readonly string readers;
    private readonly FileStream folderLock;

    private readonly SemaphoreSlim writerTurn = new(1);
    private readonly ConcurrentQueue<Write> waiting = new();

    // Readers hold it while they have the file open. Whoever replaces the file takes it exclusively.
    private readonly ReaderWriterLockSlim replacing = new();

    private long nextRepair;
    private bool isClosed;

    public Database(string folder, TimeProvider? time = null)
    {
        string file = Path.Combine(folder, FileName);
        files = new RecordFiles(file, time ?? TimeProvider.System);
        readers = Sql.PlaceOf(file, pooling: true);

        // Two hosts on one folder would each believe that they alone hold a player's record.
        PrivateFolder.Create(folder);
        folderLock = FolderLock.TryTake(folder, "host.lock")
            ?? throw new HostStartException($"Another host is using {folder}") { Trouble = StorageTrouble.InUse };
        try
        {
            OpenPatiently();
        }
        catch (Exception error)
        {
            folderLock.Dispose();
            if (error is not SqliteException) throw;
            if (DiskRoom.FindTrouble(folder) is { } trouble) throw trouble;
            throw new HostStartException($"The records in {folder} cannot be opened: {error.Message}", error);
        }
    }

    /// <inheritdoc cref="RecordFiles.Rescue"/>
    public Rescue? Rescue => files.Rescue;

    public T Read<T>(Func<SqliteConnection, T> read)
    {
        try
        {
            return ReadOnce(read);
        }
        catch (SqliteException error) when (error.CanBeMended())
        {
            Repair();
            return ReadOnce(read);
        }
    }

    /// <summary>
    /// Runs one transaction. It is on the disk when the task completes, and rolled back when the task fails, but after an I/O error it may
    /// have been stored all the same.
    /// </summary>
    /// <param name="write">Is retried after a rollback, so it must be safe to run more than once.</param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        // Callers may block on this task, so no continuation may need their synchronization context: that would be a deadlock.
        T result = default!;
        Exception? failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        if (failure is SqliteException error && (error.IsRefusedWrite() || error.CanBeMended()))
        {
            Repair(elsewhere: error.IsRefusedWrite());
            failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        }

        if (failure is not null) ExceptionDispatchInfo.Throw(failure);
        return result;
    }

    /// <summary>Mends damage at once, as the next start would. Whoever reads or writes meanwhile waits for it.</summary>
    /// <param name="elsewhere">Rewrites the files to other blocks of the disk first, because their present ones refuse writes.</param>
    public void Repair(bool elsewhere = false) => RunAlone(() =>
    {
        // Limits the rate: if the disk keeps failing, repairs take at most a tenth of the time.
        long began = Stopwatch.GetTimestamp();
        if (files.AreOpen && began < nextRepair) return;
        try
        {
            files.Reopen(elsewhere);
        }
        finally
        {
            nextRepair = began + 10 * (Stopwatch.GetTimestamp() - began);
        }
    });

    /// <inheritdoc cref="RecordFiles.KeepCopy"/>
    public async Task KeepCopyAsync()
    {
        await writerTurn.WaitAsync();
        try
        {
            files.KeepCopy();
        }
        finally
        {
            writerTurn.Release();
        }
    }

    /// <summary>Deletes an outdated copy, which could bring a deleted player back. Call it before a deletion is acknowledged.</summary>
    /// <exception cref="IOException">The outdated copy cannot be deleted.</exception>
    public void ForgetDeleted() => RunAlone(files.RemoveOlderCopy);

    /// <summary>Vacuums both files, so that their free pages no longer contain deleted data.</summary>
    /// <remarks>Needs free space of the size of the records, and as much again in the system's temporary folder.</remarks>
    public void Pack() => RunAlone(files.Pack);

    public void Dispose()
    {
        if (isClosed) return;
        RunAlone(() =>
        {
            files.Close();
            isClosed = true;
        });
        folderLock.Dispose();
    }

    private void OpenPatiently()
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(Pause))
        {
            try
            {
                files.Open();
                return;
            }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException
                && watch.Elapsed < (error is DiskAwayException ? PatienceWithAwayDisk : Patience))
            {
                // Retry after the pause.
            }
        }
    }

    private T ReadOnce<T>(Func<SqliteConnection, T> read)
    {
        replacing.EnterReadLock();
        try
        {
            files.CheckOpen();
            using var reader = new SqliteConnection(readers);
            reader.Open();

            // A pooled connection may be the last to close. It would then delete the journal, which the next startup takes for damage.
            reader.KeepJournal();
            return read(reader);
        }
        finally
        {
            replacing.ExitReadLock();
        }
    }

    private void RunAlone(Action work)
    {
        writerTurn.Wait();
        replacing.EnterWriteLock();
        try
        {
            ObjectDisposedException.ThrowIf(isClosed, this);
            using (var pooled = new SqliteConnection(readers)) SqliteConnection.ClearPool(pooled);
            work();
        }
        finally
        {
            replacing.ExitWriteLock();
            writerTurn.Release();
        }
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

    // Group commit: many writes take the disk as long as one, so whoever has the turn also commits those that are queued behind him.
    private void WriteWaiting()
    {
        List<Write> together = [];
        while (together.Count < MostTogether && waiting.TryDequeue(out Write? next)) together.Add(next);

        // A failure rolls back the whole group. Then each write is committed by itself.
        var watch = Stopwatch.StartNew();
        if (!TryCommit(together, watch))
            foreach (Write write in together)
                while (!TryCommit([write], watch)) Thread.Sleep(1);
    }

    private bool TryCommit(List<Write> together, Stopwatch watch)
    {
        Exception? failure = null;
        bool hasBegun = false;
        try
        {
            files.Commit(db =>
            {
                hasBegun = true;
                foreach (Write write in together) write.Run(db);
            });
        }
        catch (Exception error)
        {
            // If not even a transaction could begin, a retry would only run into the same timeout. A refused write is retried for a moment,
            // since the error may be transient and a repair blocks everybody.
            bool mayPass = error.IsRefusedWrite() && watch.Elapsed < Pause;
            if (hasBegun && files.AreOpen && (mayPass || together.Count > 1)) return false;
            failure = error;
        }

        foreach (Write write in together) (write.Failure, write.IsSettled) = (failure, true);
        return true;
    }

    private sealed record Write(Action<SqliteConnection> Run)
    {
        public bool IsSettled { get; set; }

        public Exception? Failure { get; set; }
    }
}
