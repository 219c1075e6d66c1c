using System.Collections.Concurrent;
using System.Data;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The SQLite file of a data folder: any number of readers, one writer, and a commit that survives a power cut.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "records.db";

    private const int MostTogether = 64;

    // A disk that keeps failing would hold everybody up, and be filled with what is put aside.
    private static readonly TimeSpan BetweenRepairs = TimeSpan.FromMinutes(1);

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
    private long? repaired;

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
            Rescue = copy.RepairRecords(owner);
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

    private bool IsInPlace
    {
        get
        {
            replacing.EnterReadLock();
            try
            {
                return openFile is null or { IsInPlace: true };
            }
            finally
            {
                replacing.ExitReadLock();
            }
        }
    }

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
    /// <param name="write">Does nothing but reading and writing records, because it may be undone and run again.</param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        // Whoever reads may wait here with his thread, and the line in which his calls run may have no other.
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

    /// <summary>Does about damage at once what the next start would do. Whoever reads or writes meanwhile waits for it.</summary>
    public void Repair()
    {
        writerTurn.Wait();
        copy.GiveUp();
        replacing.EnterWriteLock();
        try
        {
            if (repaired is { } last && Stopwatch.GetElapsedTime(last) < BetweenRepairs) return;
            EnsureOpen();
            try
            {
                CheckOwner();
            }
            catch (SqliteException error) when (Soundness.IsDamage(error))
            {
                // Not even the file's head can be read any more, and the folder is still locked for this host.
            }

            if (openFile is not { IsInPlace: true }) return; // what was deleted or replaced is written anew instead

            CloseFile();
            try
            {
                Rescue = copy.RepairRecords(owner, hasFailed: true) ?? Rescue;
            }
            finally
            {
                repaired = Stopwatch.GetTimestamp();
                ReopenWriter();
            }
        }
        finally
        {
            replacing.ExitWriteLock();
            writerTurn.Release();
        }
    }

    /// <summary>Brings the file back if it has been deleted or replaced, also when nothing else is to be written.</summary>
    public Task KeepFileAsync() => IsInPlace ? Task.CompletedTask : WriteAsync(_ => 0);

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

    private string ConnectTo(SqliteOpenMode mode, bool pooling = false) => new SqliteConnectionStringBuilder
    {
        DataSource = file,
        Mode = mode,
        Pooling = pooling,
        ForeignKeys = true,
        DefaultTimeout = 1, // only another program can keep the file busy, and a login must not wait for it
    }.ToString();

    private FileStream LockFolder()
    {
        PrivateFolder.Create(folder);
        return FolderLock.TryTake(folder, "host.lock")
            ?? throw new HostStartException($"Another host is using {folder}") { Trouble = StorageTrouble.InUse };
    }

    private void OpenWriter(int? newOwner = null)
    {
        writer.Open();
        writer.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
        Schema.Upgrade(writer, newOwner);
        openFile = new OpenFile(file, ConnectTo(SqliteOpenMode.ReadWrite));
    }

    /// <summary>Opens the file that was written anew. Where that fails, the next write tries again.</summary>
    private void ReopenWriter()
    {
        // It is there. Should it be deleted once more, an empty one in its place would look as if nobody had ever played.
        writer = new SqliteConnection(ConnectTo(SqliteOpenMode.ReadWrite));
        try
        {
            OpenWriter();
        }
        catch
        {
            writer.Dispose();
            throw;
        }
    }

    private void EnsureOpen()
    {
        ObjectDisposedException.ThrowIf(isClosed, this);
        if (writer.State != ConnectionState.Open) ReopenWriter();
    }

    // By now the folder may be another host's.
    private void CheckOwner()
    {
        if (writer.Number($"PRAGMA application_id") != owner) throw new OverwrittenException(file);
    }

    private void CloseFile()
    {
        using (var pooled = new SqliteConnection(readers)) SqliteConnection.ClearPool(pooled);
        openFile?.Dispose();
        openFile = null;
        writer.Dispose();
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

    /// <summary>A deleted or replaced file lives on while it is open, and so does all that it holds: time to write it anew.</summary>
    /// <returns>Why that has failed. The next write tries again.</returns>
    private Exception? ReturnToDisk()
    {
        if (IsInPlace) return null;

        copy.GiveUp();
        replacing.EnterWriteLock();
        try
        {
            // The lock may have gone with the file, and another host may have taken the folder since.
            folderLock.Dispose();
            folderLock = LockFolder();

            string ready = file + ".new";
            writer.CopyInto(ready);
            if (openFile!.HasMoved) ClearPlace();
            File.Move(ready, file, overwrite: true);
            TimesDeleted++;

            // To close the old file takes away the journal that lies here, so the new one is opened only afterwards.
            CloseFile();
            ReopenWriter();
            return null;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException or HostStartException)
        {
            return error;
        }
        finally
        {
            replacing.ExitWriteLock();
        }
    }

    /// <summary>Puts aside what somebody has left in the file's place.</summary>
    private void ClearPlace()
    {
        // The database applies a journal to whatever lies beside it. This one may be ours, or have come with the other file.
        writer.Execute($"PRAGMA wal_checkpoint(TRUNCATE)");
        string? aside = File.Exists(file)
            ? $"{file}.replaced-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}"
            : null;
        foreach (string part in (string[])["", "-wal", "-shm"])
        {
            if (aside is null) File.Delete(file + part);
            else if (File.Exists(file + part)) File.Move(file + part, aside + part);
        }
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
