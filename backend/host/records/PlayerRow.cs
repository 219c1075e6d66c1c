using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>What a save writes and a login reads.</summary>
internal sealed record PlayerRow(
    long Id, string Nickname, string? Email, DateTime Created, DateTime LastUpdate, Version DataVersion, byte[]? Data)
{
    /// <summary>Whether this save continues from an earlier record, because the rules could not load the stored one.</summary>
    public bool ReplacesRefused { get; init; }

    /// <remarks>For some days, records of 1.20 were written as 1.21, with one more field that nobody reads any more.</remarks>
    public static Version ReadVersion(SqliteDataReader row)
    {
        string version = row.Text("data_version");
        return Version.Parse(version == "1.21" ? "1.20" : version);
    }

    /// <summary>Reads the columns that other players may see.</summary>
    public static PlayerRow ReadPublic(SqliteDataReader row) => new(
        row.Number("player_id"),
        row.Text("nickname"),
        Email: null,
        row.Time("created"),
        row.Time("last_update"),
        ReadVersion(row),
        Data: null);

    public static PlayerRow Read(SqliteDataReader row) =>
        ReadPublic(row) with { Email = row["email"] as string, Data = row["data"] as byte[] };
}
