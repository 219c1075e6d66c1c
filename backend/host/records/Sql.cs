using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Runs statements in which every interpolated value is a parameter and never part of the text.</summary>
internal static class Sql
{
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

    /// <summary>Writes all that the connection reads into a new file, which is on the disk when this returns.</summary>
    public static void CopyInto(this SqliteConnection connection, string file)
    {
        File.Delete(file);
        connection.Execute($"VACUUM INTO {file}");
        Flush(file);
    }

    /// <summary>Returns once the disk itself has what was written into a file.</summary>
    public static void Flush(string file)
    {
        using FileStream written = File.OpenWrite(file);
        written.Flush(flushToDisk: true);
    }

    public static string Text(this SqliteDataReader row, string column) => (string)row[column];

    public static long Number(this SqliteDataReader row, string column) => (long)row[column];

    public static DateTime Time(this SqliteDataReader row, string column) => new(row.Number(column), DateTimeKind.Utc);

    /// <summary>The start of a text that a client wrote, without half a surrogate pair at its end.</summary>
    public static string Cut(this string text, int length) =>
        text.Length <= length ? text : text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    private static SqliteCommand Prepare(SqliteConnection connection, FormattableString statement)
    {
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
