using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Records each statement that it runs, so that the copy of the database can repeat the same statements.</summary>
/// <remarks>Statements must be deterministic: random numbers and the current time are passed in as values.</remarks>
internal sealed class RecordingConnection(string connectionString) : SqliteConnection(connectionString)
{
    public List<FormattableString> Statements { get; } = [];
}
