using System.Data;
using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Cinderlot.Host.Records;

/// <summary>Runs statements in which every interpolated value is a parameter and never part of the text.</summary>
internal static class Sql
{
    private const int UnreadableDisk = raw.SQLITE_IOERR | (33 << 8); // the library has no name for it

    /// <returns>The number of rows changed.</returns>
    public static int Execute(this SqliteConnection connection, FormattableString statement)
    {
        using SqliteCommand command = Prepare(connection, statement);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first value of the first row; null when there is no row.</summary>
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

    /// <param name="file">Its name. Without one, the records are gone when they are closed.</param>
    /// <param name="mode">Whether it may be new.</param>
    /// <param name="keepsJournal">Leaves the journal of a crash beside it when it is closed.</param>
    public static SqliteConnection Open(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite, bool keepsJournal = false)
    {
        var connection = new SqliteConnection(PlaceOf(file, mode));
        connection.Open();
        if (keepsJournal) connection.KeepJournal();
        return connection;
    }

    public static string PlaceOf(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWrite, bool pooling = false) =>
        new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = mode,
            Pooling = pooling,
            ForeignKeys = true,
            DefaultTimeout = 1, // only another program can keep the file busy, and a login must not wait for it
        }.ToString();

    /// <summary>Has the connection leave its journal beside the file when it is closed, as a crash would.</summary>
    public static void KeepJournal(this SqliteConnection connection)
    {
        const int NoCheckpointOnClose = 1006; // the library has no name for it
        raw.sqlite3_db_config(connection.Handle, NoCheckpointOnClose, 1, out _);
    }

    public static void CloseAsCrashed(this SqliteConnection connection)
    {
        if (connection.State == ConnectionState.Open) connection.KeepJournal();
        connection.Close();
    }

    /// <summary>Writes all that the connection reads into another file.</summary>
    /// <param name="connection">To what is copied. It is closed if that is what gets replaced.</param>
    /// <param name="file">It takes the place of the one that was there.</param>
    /// <param name="aside">Where that one is kept, if it is.</param>
    public static void CopyInto(this SqliteConnection connection, string file, string? aside = null)
    {
        string fresh = file + ".new";
        FileRetry.Change(() => File.Delete(fresh));
        try
        {
            using (SqliteConnection target = Open(fresh, SqliteOpenMode.ReadWriteCreate))
            {
                connection.BackupDatabase(target);
                target.Execute($"PRAGMA journal_mode = DELETE"); // so a start knows that no journal beside it is its own
            }

            if (connection.ConnectionString == PlaceOf(file)) connection.CloseAsCrashed();
            FileRetry.Replace(file, fresh, aside);
            if (aside is null) Aside.DeleteJournals(file);
            else Aside.MoveJournals(file, aside);
        }
        finally
        {
            File.Delete(fresh); // half of one would keep a full disk full
        }
    }

    /// <summary>Whether the file is missing or damaged, so that the other one may help.</summary>
    public static bool CanBeMended(this SqliteException error) => error.SqliteErrorCode == raw.SQLITE_CANTOPEN || error.IsDamage();

    /// <summary>Whether the file cannot be read, lacks a column, or has twice what nobody writes twice.</summary>
    /// <remarks>One that cannot be opened may be whole: another program holds it, or this one has too many open.</remarks>
    public static bool IsDamage(this SqliteException error) =>
        error.SqliteErrorCode is raw.SQLITE_ERROR or raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB
        || error.SqliteExtendedErrorCode is raw.SQLITE_IOERR_READ or raw.SQLITE_IOERR_SHORT_READ or UnreadableDisk
            or raw.SQLITE_CONSTRAINT_UNIQUE or raw.SQLITE_CONSTRAINT_PRIMARYKEY or raw.SQLITE_CONSTRAINT_ROWID;

    /// <summary>Whether the disk has refused to write something, and not for want of room.</summary>
    public static bool IsRefusedWrite(this Exception error) =>
        error is SqliteException { SqliteExtendedErrorCode: raw.SQLITE_IOERR_WRITE or raw.SQLITE_IOERR_FSYNC };

    public static string Text(this SqliteDataReader row, string column) => (string)row[column];

    public static long Number(this SqliteDataReader row, string column) => (long)row[column];

    public static DateTime Time(this SqliteDataReader row, string column) => new(row.Number(column), DateTimeKind.Utc);

    /// <summary>The start of a text that a client wrote, without half a surrogate pair at its end.</summary>
    public static string Cut(this string text, int length) =>
        text.Length <= length ? text : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    private static SqliteCommand Prepare(SqliteConnection connection, FormattableString statement)
    {
        (connection as RepeatableConnection)?.Statements.Add(statement);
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
