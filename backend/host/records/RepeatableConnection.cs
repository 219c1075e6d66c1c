using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Remembers each statement that it runs, so that another file with the same rows can repeat them.</summary>
/// <remarks>So none may draw a random number or ask for the time: both come in as values.</remarks>
internal sealed class RepeatableConnection(string place) : SqliteConnection(place)
{
    public List<FormattableString> Statements { get; } = [];
}
