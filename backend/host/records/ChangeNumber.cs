using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>
/// The sequence number of a file's last change, stored in its <c>application_id</c>. It tells which of two files is newer, and shows a host
/// that another one has taken over its records.
/// </summary>
internal static class ChangeNumber
{
    /// <summary>
    /// Whether this is a sequence number, which is always negative. Older hosts, which copied the records once a day, stored other values.
    /// </summary>
    public static bool IsGiven(int number) => number < 0;

    public static int Read(SqliteConnection connection) => (int)connection.Number($"PRAGMA application_id")!;

    /// <remarks>
    /// Formatted into the statement, since a pragma takes no parameters, and invariantly, since some cultures have another minus sign.
    /// </remarks>
    public static void Write(SqliteConnection connection, int number) =>
        connection.Execute(FormattableStringFactory.Create(FormattableString.Invariant($"PRAGMA application_id = {number}")));

    /// <remarks>A new database starts at a random number, far away from those of any other.</remarks>
    public static int After(int number, int skipped = 0) =>
        IsGiven(number) ? number + 1 + skipped : Random.Shared.Next(int.MinValue, int.MinValue / 2);
}
