using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The SQLite file of a data folder: any number of readers, one writer, and a commit that survives a power cut.</summary>
internal sealed class Database : IDisposable
{
    public const string FileName = "records.db";

    private readonly FileStream folderLock;
    private readonly SqliteConnection writer;
    private readonly SemaphoreSlim writerTurn = new(1);

    public Database(string folder)
    {
        Directory.CreateDirectory(folder);
        folderLock = Lock(folder);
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
    public async Task<T> WriteAsync<T>(Func<SqliteConnection, T> write)
    {
        await writerTurn.WaitAsync().ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            using SqliteTransaction transaction = writer.BeginTransaction();
            T result = write(writer);
            transaction.Commit();
            return result;
        }
        finally
        {
            writerTurn.Release();
        }
    }

    public void Dispose()
    {
        writerTurn.Wait();
        writer.Dispose();
        SqliteConnection.ClearPool(writer);
        folderLock.Dispose();
        writerTurn.Release();
    }

    // Two hosts on one folder would each believe that they alone hold a player's record.
    private static FileStream Lock(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "host.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error)
        {
            throw new HostStartException($"Another host is using {folder}", error);
        }
    }
}
