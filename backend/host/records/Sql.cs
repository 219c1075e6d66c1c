using System.Data;
using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Runs SQL statements. Every interpolated value becomes a parameter, so that values cannot inject SQL.</summary>
internal static class Sql
{
    private const int UnreadableDisk = raw.SQLITE_IOERR | (33 << 8); // SQLITE_IOERR_CORRUPTFS, which SQLitePCL does not define

    /// <returns>The number of rows changed.</returns>
    public static int Execute(this SqliteConnection connection, FormattableString statement)
    {
        using SqliteCommand command = Prepare(connection, statement);
        return command.ExecuteNonQuery();
    }

    /// <summary>The number in the first column of the first row, or null if there is no row or no number.</summary>
    public static long? Number(this SqliteConnection connection, FormattableString statement)
    {
        using SqliteCommand command = Prepare(connection, statement);
        return command.ExecuteScalar() as long?;
    }

    public static List<T> Query<T>(this SqliteConnection connection, FormattableString statement, Func<SqliteDataReader, T> read)
    {
        using SqliteCommand command = Prepare(connection, statement);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <param name="file">The path of the file, or <c>file:</c> for a temporary database.</param>
    /// <param name="keepsJournal">
    /// Whether the journal is kept when the connection is closed. Otherwise, SQLite merges it into the file and deletes it.
    /// </param>
    public static SqliteConnection Open(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite, bool keepsJournal = false)
    {
        var connection = new SqliteConnection(GetConnectionString(file, mode));
        connection.Open();
        if (keepsJournal) connection.KeepJournal();
        return connection;
    }

    public static string GetConnectionString(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite, bool pooling = false) =>
        new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = mode,
            Pooling = pooling,
            ForeignKeys = true,
            DefaultTimeout = 1, // seconds; only another program can lock the file, and a login must not wait long for it
        }.ToString();

    /// <summary>Keeps the journal when the connection is closed, as after a crash.</summary>
    public static void KeepJournal(this SqliteConnection connection)
    {
        const int NoCheckpointOnClose = 1006; // the value of SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE
        raw.sqlite3_db_config(connection.Handle, NoCheckpointOnClose, 1, out _);
    }

    public static void CloseWithoutCheckpoint(this SqliteConnection connection)
    {
        if (connection.State == ConnectionState.Open) connection.KeepJournal();
        connection.Close();
    }

    /// <summary>Copies the whole database into a file.</summary>
    /// <param name="connection">The database to copy. If it is the file to be replaced, the connection is closed.</param>
    /// <param name="file">The target file. An existing file is replaced.</param>
    /// <param name="quarantineFile">The new name of the replaced file, or null to delete it.</param>
    public static void CopyInto(this SqliteConnection connection, string file, string? quarantineFile = null)
    {
        string newFile = file + ".new";
        FileRetry.Change(() => File.Delete(newFile));
        try
        {
            using (SqliteConnection target = Open(newFile, SqliteOpenMode.ReadWriteCreate))
            {
                connection.BackupDatabase(target);
                target.Execute($"PRAGMA journal_mode = DELETE"); // marks the file as closed, so that the next start deletes an old journal
            }

            if (connection.ConnectionString == GetConnectionString(file)) connection.CloseWithoutCheckpoint();
            FileRetry.Replace(file, newFile, quarantineFile);
            if (quarantineFile is null) Quarantine.DeleteJournals(file);
            else Quarantine.MoveJournals(file, quarantineFile);
        }
        finally
        {
            File.Delete(newFile); // an incomplete copy would use up space on a full disk
        }
    }

    /// <summary>Whether the file is damaged or cannot be opened, so that a repair may help.</summary>
    public static bool CanBeRepaired(this SqliteException error) => error.SqliteErrorCode == raw.SQLITE_CANTOPEN || error.IsDamage();

    /// <summary>Whether the file is damaged: it is unreadable, a table or column is missing, or a new key already exists.</summary>
    /// <remarks>
    /// A file that cannot be opened may be intact: another program may have locked it, or this process may have too many open files.
    /// </remarks>
    public static bool IsDamage(this SqliteException error) =>
        error.SqliteErrorCode is raw.SQLITE_ERROR or raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB
        || error.SqliteExtendedErrorCode is raw.SQLITE_IOERR_READ or raw.SQLITE_IOERR_SHORT_READ or UnreadableDisk
            or raw.SQLITE_CONSTRAINT_UNIQUE or raw.SQLITE_CONSTRAINT_PRIMARYKEY or raw.SQLITE_CONSTRAINT_ROWID;

    /// <summary>Whether the disk has rejected a write. A full disk usually causes a different error.</summary>
    public static bool IsWriteError(this Exception error) =>
        error is SqliteException { SqliteExtendedErrorCode: raw.SQLITE_IOERR_WRITE or raw.SQLITE_IOERR_FSYNC };

    public static string Text(this SqliteDataReader row, string column) => (string)row[column];

    public static long Number(this SqliteDataReader row, string column) => (long)row[column];

    public static DateTime Time(this SqliteDataReader row, string column) => new(row.Number(column), DateTimeKind.Utc);

    /// <summary>Shortens a text to at most this length, without splitting a surrogate pair.</summary>
    public static string Truncate(this string text, int length) =>
        text.Length <= length ? text : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    private static SqliteCommand Prepare(SqliteConnection connection, FormattableString statement)
    {
        (connection as RecordingConnection)?.Statements.Add(statement);
        SqliteCommand command = connection.CreateCommand();
        object[] names = new object[statement.ArgumentCount];
        for (int i = 0; i < names.Length; i++)
        {
            object value = statement.GetArgument(i) switch
            {
                null => DBNull.Value,
                DateTime time => time.Ticks,
                Version version => version.ToString(),
                var other => other,
            };
            names[i] = command.Parameters.AddWithValue($"@p{i}", value).ParameterName;
        }

        command.CommandText = string.Format(CultureInfo.InvariantCulture, statement.Format, names);
        return command;
    }
}
