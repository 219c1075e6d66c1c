using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Gathers what is sound in damaged records and in their copy.</summary>
internal static class SoundRecords
{
    /// <summary>Writes the newest sound record of every player into a new file.</summary>
    /// <param name="best">The one of both files whose pages are sound.</param>
    /// <returns>Whether everybody has one.</returns>
    public static bool Gather(string best, string records, string copy, string target)
    {
        using (SqliteConnection source = Soundness.Open(best)) source.CopyInto(target);
        using (SqliteConnection gathered = Soundness.Open(target))
        {
            // Whoever dies here begins again. An unreadable page would end a transaction around all this.
            gathered.Execute($"PRAGMA synchronous = OFF");
            RecordDigest.AddTo(gathered);
            if (File.Exists(records)) Try(gathered, $"ATTACH {records} AS old");
            if (File.Exists(copy)) Try(gathered, $"ATTACH {copy} AS copy");
            bool hasAll = Gather(gathered);
            gathered.Close();
            Sql.Flush(target);
            return hasAll;
        }
    }

    private static bool Gather(SqliteConnection gathered)
    {
        // Whoever has come since the copy was made.
        Try(gathered, $"INSERT OR IGNORE INTO main.account SELECT * FROM old.account");
        Try(gathered, $"INSERT OR IGNORE INTO main.account_token SELECT * FROM old.account_token");
        Try(gathered, $"INSERT OR IGNORE INTO main.service_binding SELECT * FROM old.service_binding");
        Try(gathered, $"INSERT OR IGNORE INTO main.player SELECT * FROM old.player");

        bool hasAll = true;
        foreach (long player in gathered.Query($"SELECT player_id FROM main.player", row => row.GetInt64(0)))
            hasAll &= Restore(gathered, player);

        Try(gathered, Profiles("INSERT OR REPLACE INTO main.public_profile SELECT * FROM old.public_profile WHERE"));
        Try(gathered, Profiles("DELETE FROM main.public_profile WHERE NOT"));
        Try(gathered, Profiles("INSERT OR IGNORE INTO main.public_profile SELECT * FROM copy.public_profile WHERE"));
        return hasAll;
    }

    private static FormattableString Profiles(string statement) => FormattableStringFactory.Create($"{statement} {Soundness.OfProfile}");

    private static bool Restore(SqliteConnection db, long player)
    {
        Saved? newest = Read(db, $"SELECT last_update, data_version, data, digest FROM old.player WHERE player_id = {player}").FirstOrDefault()
            ?? Read(db, $"SELECT last_update, data_version, data, digest FROM copy.player WHERE player_id = {player}")
                .Concat(Read(db, $"SELECT saved, data_version, data, digest FROM old.player_previous WHERE player_id = {player}"))
                .Concat(Read(db, $"SELECT saved, data_version, data, digest FROM copy.player_previous WHERE player_id = {player}"))
                .MaxBy(saved => saved.At);

        db.Execute($"""
            UPDATE main.player
                SET last_update = coalesce({newest?.At}, last_update), data_version = {newest?.Version ?? "0.0"},
                    data = {newest?.Data}, digest = {newest?.Digest}
                WHERE player_id = {player}
            """);
        return newest is not null;
    }

    /// <summary>The sound ones among these records; none if the disk has ruined the way to them.</summary>
    private static List<Saved> Read(SqliteConnection db, FormattableString query)
    {
        try
        {
            List<Saved> found = db.Query(query, row => new Saved(row.GetInt64(0), row.GetString(1), row[2] as byte[], row[3] as byte[]));
            return found.FindAll(saved => saved.Digest is null || RecordDigest.Fits(saved.Digest, saved.At, saved.Version, saved.Data));
        }
        catch (SqliteException)
        {
            return [];
        }
    }

    private static void Try(SqliteConnection db, FormattableString statement)
    {
        try
        {
            db.Execute(statement);
        }
        catch (SqliteException)
        {
            // What cannot be read stays in the file that is put aside.
        }
    }

    private sealed record Saved(long At, string Version, byte[]? Data, byte[]? Digest);
}
