using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>
/// Each file tells the number of its last change. By it the newer one is found, and a host notices that another has taken the records over.
/// </summary>
internal static class ChangeNumber
{
    /// <summary>Whether a change left this number. Older hosts, which copied once a day, left others.</summary>
    public static bool IsGiven(int number) => number < 0;

    public static int Read(SqliteConnection connection) => (int)connection.Number($"PRAGMA application_id")!;

    /// <remarks>A pragma takes no parameter, and some languages have a minus sign that the database does not know.</remarks>
    public static void Write(SqliteConnection connection, int number) =>
        connection.Execute(FormattableStringFactory.Create(FormattableString.Invariant($"PRAGMA application_id = {number}")));

    /// <remarks>A new town begins far away from all others.</remarks>
    public static int After(int number, int skipped = 0) =>
        IsGiven(number) ? number + 1 + skipped : Random.Shared.Next(int.MinValue, int.MinValue / 2);
}
