using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>What became of records that a start found damaged.</summary>
/// <param name="DamagedFile">Where they were put aside.</param>
/// <param name="CopyMade">When the copy was made that has taken their place; null if there was none and all begins anew.</param>
public sealed record Rescue(string DamagedFile, DateTime? CopyMade);

/// <summary>A copy of the records beside them, at most a day older than a start, for the day on which the disk has ruined them.</summary>
internal sealed class RescueCopy(string records)
{
    private static readonly TimeSpan BetweenCopies = TimeSpan.FromDays(1);

    private readonly string copy = records + ".copy";

    /// <summary>Puts damaged records aside and the copy in their place. Nobody may have them open.</summary>
    /// <returns>Null if they are sound.</returns>
    public Rescue? RepairRecords()
    {
        if (!File.Exists(records) || IsSound(records)) return null;

        bool hasCopy = File.Exists(copy) && IsSound(copy);
        string ready = records + ".new";
        if (hasCopy) File.Copy(copy, ready, overwrite: true);

        // The journal goes first, or the database would apply it to the copy.
        string aside = $"{records}.damaged-{DateTime.Now:yyyy-MM-dd-HHmmss}";
        foreach (string part in (string[])["-wal", "-shm"])
            if (File.Exists(records + part)) File.Move(records + part, aside + part);

        // In one step: whoever dies on the way finds the damaged records again, and no new town begins over a sound copy.
        if (hasCopy) File.Replace(ready, records, aside);
        else File.Move(records, aside);
        return new(aside, hasCopy ? File.GetLastWriteTime(copy) : null);
    }

    /// <summary>On a disk without room for it the old copy stays, and the host starts all the same.</summary>
    public void Renew(SqliteConnection soundRecords)
    {
        bool isFresh = DateTime.UtcNow - File.GetLastWriteTimeUtc(copy) < BetweenCopies;
        if (isFresh || soundRecords.Number($"SELECT 1 FROM account") is null) return;

        string fresh = copy + ".new";
        File.Delete(fresh);
        try
        {
            soundRecords.Execute($"VACUUM INTO {fresh}");
            File.Move(fresh, copy, overwrite: true);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_IOERR)
        {
            File.Delete(fresh);
        }
    }

    private static bool IsSound(string file)
    {
        // To the database an empty file is a sound one without tables.
        if (new FileInfo(file).Length == 0) return false;

        try
        {
            var place = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
            using var connection = new SqliteConnection(place.ToString());
            connection.Open();
            return connection.Query($"PRAGMA quick_check(1)", row => row.GetString(0)) is ["ok"];
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            return false;
        }
    }
}
