using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The SQLite file of a data folder: any number of readers, one writer, and a commit that survives a power cut.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "records.db";

    private const int MostTogether = 64;

    private readonly FileStream folderLock;
    private readonly SqliteConnection writer;
    private readonly SemaphoreSlim writerTurn = new(1);
    private readonly ConcurrentQueue<Write> waiting = new();

    public Database(string folder)
    {
        Directory.CreateDirectory(folder);

        // Two hosts on one folder would each believe that they alone hold a player's record.
        folderLock = FolderLock.TryTake(folder, "host.lock") ?? throw new HostStartException($"Another host is using {folder}");
        string file = Path.Combine(folder, FileName);
        writer = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = file,
            ForeignKeys = true,
            DefaultTimeout = 1, // only another program can keep the file busy, and a login must not wait for it
        }.ToString());

        try
        {
            var copy = new RescueCopy(file);
            Rescue = copy.RepairRecords();
            writer.Open();
            writer.Execute($"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
            Schema.Upgrade(writer);
            copy.Renew(writer);
        }
        catch (SqliteException error)
        {
            Dispose();
            throw new HostStartException($"The records in {folder} cannot be opened: {error.Message}", error);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public Rescue? Rescue { get; }

    public T Read<T>(Func<SqliteConnection, T> read)
    {
        using var reader = new SqliteConnection(writer.ConnectionString);
        reader.Open();
        return read(reader);
    }

    /// <summary>Runs one transaction; it is on the disk when the task completes, and undone when the task fails.</summary>
    /// <param name="write">Does nothing but reading and writing records, because it may be undone and run again.</param>
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        T result = default!;
        var own = new Write(db => result = write(db));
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

        if (own.Failure is { } failure) ExceptionDispatchInfo.Throw(failure);
        return result;
    }

    public void Dispose()
    {
        writerTurn.Wait();
        writer.Dispose();
        SqliteConnection.ClearPool(writer);
        folderLock.Dispose();
        writerTurn.Release();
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
        try
        {
            using SqliteTransaction transaction = writer.BeginTransaction();
            foreach (Write write in together) write.Run(writer);
            transaction.Commit();
        }
        catch (Exception error)
        {
            if (together.Count > 1) return false;
            failure = error;
        }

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
