using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Contains the statements that <see cref="Sql"/> has run on it, so that the copy of the database can repeat them.</summary>
/// <remarks>Statements must be deterministic: random numbers and the current time are passed in as values.</remarks>
internal sealed class RecordingConnection(string connectionString) : SqliteConnection(connectionString)
{
    public List<FormattableString> Statements { get; } = [];
}
