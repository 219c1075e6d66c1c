using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>
/// The number of the last change to a database file, stored in SQLite's <c>application_id</c>. It shows which of two files is newer, and
/// whether another host has changed the file.
/// </summary>
internal static class ChangeNumber
{
    /// <summary>
    /// Whether the value is a change number, which is always negative. Older hosts, which copied the database once a day, stored other
    /// values.
    /// </summary>
    public static bool IsValid(int number) => number < 0;

    public static int Read(SqliteConnection connection) => (int)connection.Number($"PRAGMA application_id")!;

    /// <summary>
    /// Stores a change number in the file. The number is part of the SQL text, because a pragma accepts no parameters. It is formatted with
    /// the invariant culture, because some cultures use a different minus sign.
    /// </summary>
    public static void Write(SqliteConnection connection, int number) =>
        connection.Execute(FormattableStringFactory.Create(FormattableString.Invariant($"PRAGMA application_id = {number}")));

    /// <summary>
    /// Returns the number of the next change. The host skips some numbers at each start, so that a database and its restored backup do not
    /// continue with the same numbers. A new database starts with a random number, which distinguishes it from other databases.
    /// </summary>
    public static int Next(int number, int skipped = 0) =>
        IsValid(number) ? number + 1 + skipped : Random.Shared.Next(int.MinValue, int.MinValue / 2);
}
