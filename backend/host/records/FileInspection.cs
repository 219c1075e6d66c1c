using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The state of a database file. The host inspects the main file and its copy before it chooses one of them.</summary>
/// <param name="IsIntact">
/// Whether the file passes SQLite's integrity check, and neither its header nor an account, a player's newest save or a profile is damaged.
/// </param>
/// <param name="LastChange">The <see cref="ChangeNumber"/> of the file.</param>
/// <param name="HasPlayers">Whether the file contains any account.</param>
/// <param name="TableSchema">The schema of the file, as <see cref="Schema.Describe"/> returns it.</param>
internal sealed record FileInspection(
    bool Exists,
    bool IsIntact = false,
    JournalState Journal = JournalState.Lost,
    int LastChange = 0,
    bool HasPlayers = false,
    (int Version, string Statements) TableSchema = default)
{
    public const string CorruptAccount = "typeof(created) <> 'integer' OR typeof(blocked) <> 'integer'";

    // The SQL condition for a damaged profile, whose data does not match its digest.
    public const string CorruptProfile = "coalesce(digest <> digest_of(updated, index_count, i0, i1, i2, i3, i4, i5, i6, i7, data), 0)";

    // Without a digest, a save counts as intact, because an operator who restores a save removes its digest.
    public static readonly string CorruptPlayer = $"""
        coalesce(digest <> digest_of(last_update, data_version, data), 0) OR typeof(last_update) <> 'integer'
            OR typeof(data_version) <> 'text' OR typeof(nickname) <> 'text'
            OR typeof(created) <> 'integer' OR created NOT BETWEEN 0 AND {DateTime.MaxValue.Ticks}
        """;

    // How long the inspection of a seemingly damaged file is repeated, because a read error may be temporary.
    private static readonly TimeSpan RetryTime = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// Whether the file was written by a host that makes each change in the main file and in its copy. Older hosts copied the database once
    /// a day.
    /// </summary>
    public bool HasChangeNumber => ChangeNumber.IsValid(LastChange);

    public static FileInspection InspectWithRetries(string file)
    {
        FileInspection found = Inspect(file);
        for (var watch = Stopwatch.StartNew(); found is { Exists: true, IsIntact: false } && watch.Elapsed < RetryTime;)
        {
            Thread.Sleep(RetryPause);
            found = Inspect(file);
        }

        return found;
    }

    public static FileInspection Inspect(string file)
    {
        const int Closed = 1, Open = 2;
        int? writeVersion;
        try
        {
            // The write version shows whether the file was closed cleanly. A cleanly closed file has no journal. If there is one
            // nevertheless, it belongs to an earlier file that was replaced, for example by a backup. It is deleted, because SQLite would
            // apply it to the new file.
            writeVersion = ReadWriteVersion(file);
            if (writeVersion is null) return new(Exists: true);
            if (writeVersion == Closed) Array.ForEach(["-wal", "-shm"], left => File.Delete(file + left));
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return new(Exists: false);
        }

        using SqliteConnection db = Sql.Open(file, keepsJournal: true);
        RecordDigest.AddFunctionTo(db);
        FileInspection found = Inspect(db);

        // An unknown write version means that the header is damaged. SQLite would open such a file only for reading.
        return writeVersion > Open ? found with { IsIntact = false } : found;
    }

    /// <summary>
    /// Returns the write version from the header of the file, or null if the header cannot be read. The version is 1 if the file was closed
    /// cleanly, 2 while it is open or after a crash, and -1 if the file is too short.
    /// </summary>
    private static int? ReadWriteVersion(string file)
    {
        const int Position = 18;
        using var head = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        try
        {
            head.Position = Position;
            return head.ReadByte();
        }
        catch (IOException error) when (!FolderLock.IsLocked(error))
        {
            return null;
        }
    }

    private static FileInspection Inspect(SqliteConnection db)
    {
        int lastChange = 0;
        try
        {
            lastChange = ChangeNumber.Read(db);
            return new(
                Exists: true,
                IsIntact: db.Query($"PRAGMA integrity_check", row => row.GetString(0)) is ["ok"] && !HasCorruptRows(db),
                db.Query($"PRAGMA wal_checkpoint(NOOP)", row => row.GetInt64(1))[0] switch
                {
                    > 0 => JournalState.Unmerged,
                    0 when ChangeNumber.IsValid(lastChange) => JournalState.Lost,
                    _ => JournalState.Merged, // a cleanly closed file has no journal, or an empty one from an older host
                },
                lastChange,
                HasPlayers: db.Number($"SELECT 1 FROM account") is not null,
                Schema.Describe(db));
        }
        catch (SqliteException error) when (error.IsDamage())
        {
            return new(Exists: true, LastChange: lastChange);
        }
    }

    // Whether an account, a player's newest save or a profile is damaged, or an account has no row in the player table. Files of the first
    // schema version are not checked, because they have no digests.
    private static bool HasCorruptRows(SqliteConnection db) => db.Number($"PRAGMA user_version") > 1 && db.Number(
        FormattableStringFactory.Create($"""
            SELECT 1 FROM account WHERE {CorruptAccount} OR player_id NOT IN (SELECT player_id FROM player)
            UNION ALL SELECT 1 FROM player WHERE {CorruptPlayer}
            UNION ALL SELECT 1 FROM public_profile WHERE {CorruptProfile}
            """)) is not null;
}
