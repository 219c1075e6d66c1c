using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>What a start learns of one of the two files before it takes either.</summary>
/// <param name="Exists">Whether there is one at all.</param>
/// <param name="IsSound">Whether everything in it is as it was written.</param>
/// <param name="Journal">Where its newest changes are.</param>
/// <param name="LastChange">Its number.</param>
/// <param name="HasPlayers">Whether anybody has an account there.</param>
/// <param name="Tables">As <see cref="Schema"/> describes them.</param>
internal sealed record FoundFile(
    bool Exists,
    bool IsSound = false,
    JournalState Journal = JournalState.Lost,
    int LastChange = 0,
    bool HasPlayers = false,
    string Tables = "")
{
    public const string TornAccount = "typeof(created) <> 'integer' OR typeof(blocked) <> 'integer'";

    // A record without a digest is taken as it is.
    public const string TornPlayer = """
        coalesce(digest <> digest_of(last_update, data_version, data), 0) OR typeof(last_update) <> 'integer'
            OR typeof(data_version) <> 'text' OR typeof(nickname) <> 'text' OR typeof(created) <> 'integer'
        """;

    public const string TornProfile = "coalesce(digest <> digest_of(updated, index_count, i0, i1, i2, i3, i4, i5, i6, i7, data), 0)";

    // A disk that answers nothing for a moment has damaged nothing.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(50);

    public static FoundFile Examine(string file)
    {
        try
        {
            // Whoever puts a closed file back may leave the journal of another there, which the database would write over it.
            if (IsClosed(file)) File.Delete(file + "-wal");
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException)
        {
            return new(Exists: false);
        }

        using SqliteConnection db = Sql.Open(file, keepsJournal: true);
        RecordDigest.AddTo(db);
        FoundFile found = Look(db);
        for (var watch = Stopwatch.StartNew(); !found.IsSound && watch.Elapsed < Patience; found = Look(db)) Thread.Sleep(Pause);
        return found;
    }

    private static bool IsClosed(string file)
    {
        const int PlaceOfMode = 18, WithoutJournal = 1;
        using var head = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        head.Position = PlaceOfMode;
        return head.ReadByte() == WithoutJournal;
    }

    private static FoundFile Look(SqliteConnection db)
    {
        int lastChange = 0;
        try
        {
            lastChange = (int)db.Number($"PRAGMA application_id")!;
            return new(
                Exists: true,
                IsSound: db.Query($"PRAGMA integrity_check", row => row.GetString(0)) is ["ok"] && !HasTornRows(db),
                db.Query($"PRAGMA wal_checkpoint(NOOP)", row => row.GetInt64(1)) switch
                {
                    [> 0] => JournalState.Unmerged,
                    [0] when lastChange < 0 => JournalState.Lost,
                    _ => JournalState.Merged, // older hosts, which left numbers above 0, closed their files in this way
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

    // The first version had no digests.
    private static bool HasTornRows(SqliteConnection db) => db.Number($"PRAGMA user_version") > 1 && db.Number(
        FormattableStringFactory.Create($"""
            SELECT 1 FROM account WHERE {TornAccount}
            UNION ALL SELECT 1 FROM player WHERE {TornPlayer}
            UNION ALL SELECT 1 FROM public_profile WHERE {TornProfile}
            """)) is not null;
}
