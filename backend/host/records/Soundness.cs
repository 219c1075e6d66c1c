using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Tells whether the disk still holds what was written into a file of records.</summary>
internal static class Soundness
{
    /// <summary>For a row of public_profile; those of players are judged as they are read.</summary>
    public const string OfProfile = $"digest = {DigestOfProfile}";

    public const string DigestOfProfile = "digest_of(updated, index_count, i0, i1, i2, i3, i4, i5, i6, i7, data)";

    private const int UnreadableDisk = SQLitePCL.raw.SQLITE_IOERR | (33 << 8); // the library has no name for it

    /// <summary>Whether both the pages and each player's newest record are as they were written.</summary>
    /// <param name="file">Of records.</param>
    /// <param name="hasFailed">Whether something could not be read or written, so that it is worth the time to compare all indexes.</param>
    public static bool IsSound(string file, bool hasFailed = false)
    {
        FormattableString torn = FormattableStringFactory.Create($"""
            SELECT 1 FROM player WHERE digest <> digest_of(last_update, data_version, data)
                OR typeof(last_update) <> 'integer' OR typeof(data_version) <> 'text'
            UNION ALL SELECT 1 FROM public_profile WHERE NOT {OfProfile}
            """);
        return Ask(file, db => HasSoundPages(db, hasFailed) && db.Number(torn) is null);
    }

    /// <summary>
    /// Whether the database can be read throughout. For the few bytes that open an account it also compares tables and indexes.
    /// </summary>
    public static bool HasSoundPages(string file) => Ask(file, db => HasSoundPages(db));

    /// <inheritdoc cref="HasSoundPages(string)"/>
    public static bool HasSoundPages(SqliteConnection db, bool hasFailed = false) =>
        IsOk(db, FormattableStringFactory.Create($"PRAGMA {(hasFailed ? "integrity_check" : "quick_check")}(1)"))
        && IsOk(db, $"PRAGMA integrity_check(account)")
        && IsOk(db, $"PRAGMA integrity_check(account_token)")
        && IsOk(db, $"PRAGMA integrity_check(service_binding)")
        && IsOk(db, $"PRAGMA integrity_check(player)");

    /// <summary>Whether nobody has an account there. Both tables say so, as damage may hide what is in one of them.</summary>
    public static bool IsEmpty(string file) =>
        Ask(file, db => db.Number($"SELECT 1 FROM account UNION ALL SELECT 1 FROM player") is null);

    /// <summary>Whether the tables can be found, and in one of them anything that is as it was written.</summary>
    public static bool HasRecords(string file) => new[]
    {
        "player WHERE digest = digest_of(last_update, data_version, data)",
        "player_previous WHERE digest = digest_of(saved, data_version, data)",
        $"public_profile WHERE {OfProfile}",
    }.Any(sound => Ask(file, db => db.Number(FormattableStringFactory.Create($"SELECT 1 FROM {sound} LIMIT 1")) is not null));

    public static SqliteConnection Open(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var place = new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = mode,
            Pooling = false,
            DefaultTimeout = 5, // if another program holds the file, the player looks at a loading screen that stands still
        };
        var connection = new SqliteConnection(place.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Whether the file has answered that it cannot be read, or finds twice what nobody writes twice.</summary>
    public static bool IsDamage(SqliteException error) =>
        error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB
        || error.SqliteExtendedErrorCode is SQLitePCL.raw.SQLITE_IOERR_READ or SQLitePCL.raw.SQLITE_IOERR_SHORT_READ or UnreadableDisk
            or SQLitePCL.raw.SQLITE_CONSTRAINT_UNIQUE or SQLitePCL.raw.SQLITE_CONSTRAINT_PRIMARYKEY
            or SQLitePCL.raw.SQLITE_CONSTRAINT_ROWID;

    /// <summary>Whether a file is damaged, or has none of the tables, as an empty one.</summary>
    public static bool MeansNoRecords(SqliteException error) =>
        IsDamage(error) || error.SqliteErrorCode == SQLitePCL.raw.SQLITE_ERROR;

    private static bool Ask(string file, Func<SqliteConnection, bool> question)
    {
        // To the database an empty file is a sound one without tables.
        if (new FileInfo(file).Length == 0) return false;

        try
        {
            using SqliteConnection connection = Open(file);
            Schema.Upgrade(connection);
            return question(connection);
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            return false;
        }
    }

    private static bool IsOk(SqliteConnection db, FormattableString check) => db.Query(check, row => row.GetString(0)) is ["ok"];
}
