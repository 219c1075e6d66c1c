using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Reads and writes the database of a data folder. Many threads can read at once. Confirmed writes survive a power cut.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "records.db";

    private const int MaxBatchSize = 64;

    // How long the host keeps trying to open the files, because an I/O error may be temporary.
    private static readonly TimeSpan RetryTime = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan RetryTimeWithoutDisk = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(100);

    private readonly RecordFiles files;
    private readonly string readerConnectionString;
    private readonly FileStream folderLock;

    private readonly SemaphoreSlim writerTurn = new(1);
    private readonly ConcurrentQueue<Write> queue = new();

    // Readers enter the read lock while they use the file. The write lock is required to replace the file.
    private readonly ReaderWriterLockSlim fileLock = new();

    private long nextRepair;
    private bool isClosed;

    public Database(string folder, TimeProvider? time = null)
    {
        string file = Path.Combine(folder, FileName);
        files = new RecordFiles(file, time ?? TimeProvider.System);
        readerConnectionString = Sql.GetConnectionString(file, pooling: true);

        // Creates the folder and locks it, because this host could no longer save if another one opened the same files.
        PrivateFolder.Create(folder);
        folderLock = FolderLock.TryAcquire(folder, "host.lock")
            ?? throw new HostStartException($"Another host or the game is using {folder}. Close it first")
            {
                Problem = StorageProblem.InUse,
            };
        try
        {
            OpenWithRetries();
        }
        catch (Exception error)
        {
            folderLock.Dispose();
            if (error is not SqliteException) throw;
            if (DiskSpace.FindError(folder) is { } problem) throw problem;
            throw new HostStartException($"The records in {folder} cannot be opened: {error.Message}", error);
        }
    }

    /// <inheritdoc cref="RecordFiles.LastRecovery"/>
    public RecoveryReport? LastRecovery => files.LastRecovery;

    public T Read<T>(Func<SqliteConnection, T> read)
    {
        try
        {
            return ReadOnce(read);
        }
        catch (SqliteException error) when (error.CanBeRepaired())
        {
            Repair();
            return ReadOnce(read);
        }
    }

    /// <summary>
    /// Runs one transaction. If the task succeeds, the change is on the disk. If the task fails, the change is rolled back. After an
    /// I/O error, however, the disk may have stored the change anyway.
    /// </summary>
    /// <param name="write">
    /// The changes to make. They must be safe to run more than once, because the transaction is retried after a rollback.
    /// </param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        // The tasks below are awaited without the caller's synchronization context. A caller that blocks on this method would otherwise
        // cause a deadlock.
        T result = default!;
        Exception? failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        if (failure is SqliteException error && (error.IsWriteError() || error.CanBeRepaired()))
        {
            Repair(toOtherBlocks: error.IsWriteError());
            failure = await TryWriteAsync(db => result = write(db)).ConfigureAwait(false);
        }

        if (failure is not null) ExceptionDispatchInfo.Throw(failure);
        return result;
    }

    /// <summary>Repairs damaged files without a restart of the host. All reads and writes wait for the repair.</summary>
    /// <param name="toOtherBlocks">
    /// Whether to move the files to other blocks of the disk first. This is necessary if the current blocks reject writes.
    /// </param>
    public void Repair(bool toOtherBlocks = false) => RunExclusively(() =>
    {
        // While the files are open, repairs take at most a tenth of the time. A disk that keeps failing would otherwise block all players.
        long began = Stopwatch.GetTimestamp();
        if (files.AreOpen && began < nextRepair) return;
        try
        {
            files.Reopen(toOtherBlocks);
        }
        finally
        {
            nextRepair = began + 10 * (Stopwatch.GetTimestamp() - began);
        }
    });

    /// <inheritdoc cref="RecordFiles.EnsureCopy"/>
    public async Task EnsureCopyAsync()
    {
        await writerTurn.WaitAsync();
        try
        {
            files.EnsureCopy();
        }
        finally
        {
            writerTurn.Release();
        }
    }

    /// <summary>
    /// Deletes the copy of the database if it is outdated, because a later repair could restore a deleted player from it. Must be called
    /// before the host confirms a deletion.
    /// </summary>
    /// <exception cref="IOException">The outdated copy cannot be deleted.</exception>
    /// <exception cref="SqliteException">The files were closed after a failure, so a repair may still need the copy.</exception>
    public void DeleteOutdatedCopy() => RunExclusively(files.DeleteOutdatedCopy);

    /// <summary>Rewrites both database files without their free pages, which may still contain deleted data.</summary>
    /// <remarks>Needs free disk space of the size of the database, and as much again in the system's temporary folder.</remarks>
    public void Compact() => RunExclusively(files.Compact);

    public void Dispose()
    {
        if (isClosed) return;
        RunExclusively(() =>
        {
            files.Close();
            isClosed = true;
        });
        folderLock.Dispose();
    }

    private void OpenWithRetries()
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(RetryPause))
        {
            try
            {
                files.Open();
                return;
            }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException
                && watch.Elapsed < (error is DiskUnavailableException ? RetryTimeWithoutDisk : RetryTime))
            {
                // The loop pauses and then tries to open the files again, because the error may be temporary.
            }
        }
    }

    private T ReadOnce<T>(Func<SqliteConnection, T> read)
    {
        fileLock.EnterReadLock();
        try
        {
            files.CheckOpen();
            using var reader = new SqliteConnection(readerConnectionString);
            reader.Open();

            // If a pooled connection is the last one that closes, SQLite would otherwise delete the journal. The next start would then
            // treat the journal as lost.
            reader.KeepJournal();
            return read(reader);
        }
        finally
        {
            fileLock.ExitReadLock();
        }
    }

    private void RunExclusively(Action work)
    {
        writerTurn.Wait();
        fileLock.EnterWriteLock();
        try
        {
            ObjectDisposedException.ThrowIf(isClosed, this);
            using (var pooled = new SqliteConnection(readerConnectionString)) SqliteConnection.ClearPool(pooled);
            work();
        }
        finally
        {
            fileLock.ExitWriteLock();
            writerTurn.Release();
        }
    }

    private async Task<Exception?> TryWriteAsync(Action<SqliteConnection> write)
    {
        var own = new Write(write);
        queue.Enqueue(own);

        await writerTurn.WaitAsync().ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            while (!own.IsDone) CommitQueued();
        }
        finally
        {
            writerTurn.Release();
        }

        return own.Failure;
    }

    // Group commit: one transaction with many writes takes about as long as one with a single write. So this commits the queued writes of
    // all callers together.
    private void CommitQueued()
    {
        List<Write> batch = [];
        while (batch.Count < MaxBatchSize && queue.TryDequeue(out Write? next)) batch.Add(next);

        // If one write fails, the whole group is rolled back. Each write is then committed separately.
        var watch = Stopwatch.StartNew();
        if (!TryCommit(batch, mayRetry: true))
            foreach (Write write in batch)
                while (!TryCommit([write], mayRetry: watch.Elapsed < RetryPause)) Thread.Sleep(1);
    }

    private bool TryCommit(List<Write> batch, bool mayRetry)
    {
        Exception? failure = null;
        bool hasBegun = false;
        try
        {
            files.Commit(db =>
            {
                hasBegun = true;
                foreach (Write write in batch) write.Run(db);
            });
        }
        catch (Exception error)
        {
            // A rejected write is retried for a moment, because the error may be temporary and a repair would block all players. It is
            // retried at least once, even if the disk has reported the error late. If the transaction could not even begin, there is no
            // retry, because it would only reach the same timeout.
            bool mayBeTemporary = error.IsWriteError() && mayRetry;
            if (hasBegun && files.AreOpen && (mayBeTemporary || batch.Count > 1)) return false;
            failure = error;
        }

        foreach (Write write in batch) (write.Failure, write.IsDone) = (failure, true);
        return true;
    }

    private sealed record Write(Action<SqliteConnection> Run)
    {
        public bool IsDone { get; set; }

        public Exception? Failure { get; set; }
    }
}
