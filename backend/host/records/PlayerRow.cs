using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>A player's record, as a save writes it and a login reads it.</summary>
internal sealed record PlayerRow(
    long Id, string Nickname, string? Email, DateTime Created, DateTime LastUpdate, Version DataVersion, byte[]? Data)
{
    /// <summary>
    /// Whether the player has continued from an older record, because the game could not start with the one in the player table.
    /// </summary>
    public bool ReplacesRefused { get; init; }

    /// <summary>
    /// Reads the data version of a record. Version 1.21 is read as 1.20, because its only additional field is no longer used.
    /// </summary>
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
