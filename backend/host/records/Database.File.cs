using System.Data;
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

// How the file is opened, mended when the disk has damaged it, and written anew when somebody has taken it away.
internal sealed partial class Database
{
    // A disk that keeps failing would hold everybody up, and be filled with what is put aside.
    private static readonly TimeSpan BetweenRepairs = TimeSpan.FromMinutes(1);

    private long? repaired;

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
                Rescue = DamagedRecords.Repair(file, owner, hasFailed: true) ?? Rescue;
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

    private string ConnectTo(SqliteOpenMode mode, bool pooling = false) => new SqliteConnectionStringBuilder
    {
        DataSource = file,
        Mode = mode,
        Pooling = pooling,
        ForeignKeys = true,
        DefaultTimeout = 1, // only another program can keep the file busy, and a login must not wait for it
    }.ToString();

    private FileStream LockFolder() => TryLockFolder() ?? throw AnotherHost();

    private FileStream? TryLockFolder()
    {
        PrivateFolder.Create(folder);
        return FolderLock.TryTake(folder, "host.lock");
    }

    private HostStartException AnotherHost() => new($"Another host is using {folder}") { Trouble = StorageTrouble.InUse };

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

    /// <summary>A deleted or replaced file lives on while it is open, and so does all that it holds: time to write it anew.</summary>
    /// <returns>Why that has failed. The next write tries again.</returns>
    private Exception? ReturnToDisk()
    {
        if (IsInPlace) return null;

        copy.GiveUp();
        replacing.EnterWriteLock();
        try
        {
            // The lock may have gone with the file, and another host may have taken the folder since. But the folder may also have been out
            // of reach for a moment, and come back with all that it held.
            if (TryLockFolder() is { } renewed)
            {
                folderLock.Dispose();
                folderLock = renewed;
            }
            else if (!FolderLock.IsInPlace(folderLock)) throw AnotherHost();
            if (openFile!.IsInPlace) return null;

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
        string? aside = File.Exists(file) ? Aside.NameFor(file, "replaced") : null;
        foreach (string part in (string[])["", "-wal", "-shm"])
        {
            if (aside is null) File.Delete(file + part);
            else if (File.Exists(file + part)) File.Move(file + part, aside + part);
        }
    }
}
