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

    // What a disk refuses once it may give a moment later.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan PatienceWithAwayDisk = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    private readonly RecordFiles files;
    private readonly string readers;
    private readonly FileStream folderLock;

    private readonly SemaphoreSlim writerTurn = new(1);
    private readonly ConcurrentQueue<Write> waiting = new();

    // Nobody may have a file open that is being replaced.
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

    /// <summary>Runs one transaction; it is on the disk when the task completes, and undone when the task fails.</summary>
    /// <param name="write">It may be undone and run again, and has to bear that.</param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        // A caller may block his thread until this is done. So nothing here may need that thread to go on.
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
    /// <param name="elsewhere">Moves the files to other places of the disk, as theirs take no more writes.</param>
    public void Repair(bool elsewhere = false) => RunAlone(() =>
    {
        // A disk that keeps failing may take a tenth of everybody's time.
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

    /// <summary>To be called before a deletion is answered.</summary>
    /// <exception cref="IOException">An older copy cannot be removed, which could bring back what was deleted.</exception>
    public void ForgetDeleted() => RunAlone(files.RemoveOlderCopy);

    /// <summary>Leaves nothing of what was deleted in the free space of either file.</summary>
    /// <remarks>Takes as much room again as the records, and as much once more where the system keeps temporary files.</remarks>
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
                // Then again.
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
            reader.KeepJournal(); // the pool may close it after the files, which would look as if the journal were lost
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

    // The disk takes as long for many as for one, so whoever has the turn writes for those who wait behind him too.
    private void WriteWaiting()
    {
        List<Write> together = [];
        while (together.Count < MostTogether && waiting.TryDequeue(out Write? next)) together.Add(next);

        // When one of them fails, all are undone, and each has to stand for itself.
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
            // Where no transaction can begin, each would only wait as long again. What the disk refuses it may take a moment later, and
            // for a repair everybody waits.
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
