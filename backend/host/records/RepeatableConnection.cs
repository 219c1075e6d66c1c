using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Remembers each statement that it runs, so that another file with the same rows can repeat them.</summary>
/// <remarks>Statements must be deterministic: random numbers and the current time are passed in as values.</remarks>
internal sealed class RepeatableConnection(string place) : SqliteConnection(place)
{
    public List<FormattableString> Statements { get; } = [];
}
