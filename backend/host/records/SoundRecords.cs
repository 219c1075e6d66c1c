using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Gathers what is sound in damaged records and in their copy.</summary>
internal static class SoundRecords
{
    /// <summary>Writes the newest sound record of every player into a new file.</summary>
    /// <param name="best">The one of both files whose pages are sound; null if neither has.</param>
    /// <returns>Whether everybody has one.</returns>
    public static bool Gather(string? best, string records, string copy, string target)
    {
        File.Delete(target);
        if (best is not null)
            using (SqliteConnection source = Soundness.Open(best)) source.CopyInto(target);
        using (SqliteConnection gathered = Soundness.Open(target))
        {
            // Whoever dies here begins again. An unreadable page would end a transaction around all this.
            gathered.Execute($"PRAGMA synchronous = OFF; PRAGMA main.journal_mode = MEMORY; PRAGMA foreign_keys = ON");
            Schema.Upgrade(gathered);
            if (File.Exists(records)) Try(gathered, $"ATTACH {records} AS old");
            if (File.Exists(copy)) Try(gathered, $"ATTACH {copy} AS copy");

            SortedSet<long> players = [];
            if (best != records) players.UnionWith(AddMissing(gathered, "old"));
            if (best is null) players.UnionWith(AddMissing(gathered, "copy"));
            bool hasAll = Gather(gathered, players);
            gathered.Close();
            Sql.Flush(target);
            return hasAll;
        }
    }

    private static bool Gather(SqliteConnection gathered, SortedSet<long> players)
    {
        // Whose row is lost may at least begin anew: without one he would never get in again.
        long now = DateTime.UtcNow.Ticks;
        gathered.Execute($"""
            INSERT INTO main.player (player_id, nickname, created, last_update)
                SELECT player_id, 'Player' || player_id, {now}, {now} FROM main.account
                WHERE player_id NOT IN (SELECT player_id FROM main.player)
            """);

        players.UnionWith(FindRows(gathered, "main.account"));
        players.UnionWith(FindRows(gathered, "main.player"));

        // A sound record helps nobody whose last token is gone.
        bool hasAll = players.Count > 0
            && gathered.Number($"SELECT 1 FROM main.account WHERE player_id NOT IN (SELECT player_id FROM main.account_token)") is null;
        string[] sources = [DigestIn(gathered, "old"), DigestIn(gathered, "copy")];
        foreach (long player in players) hasAll &= Restore(gathered, player, sources[0], sources[1]);

        AddProfiles(gathered, "old", "REPLACE");
        gathered.Execute(Text($"DELETE FROM main.public_profile WHERE NOT {Soundness.OfProfile}"));
        AddProfiles(gathered, "copy", "IGNORE");
        return hasAll;
    }

    /// <summary>Adds whoever has come since the copy was made, row by row: a torn one must not cost the others theirs.</summary>
    /// <returns>All players of whom there is a trace.</returns>
    private static SortedSet<long> AddMissing(SqliteConnection db, string source)
    {
        SortedSet<long> players = [.. FindRows(db, $"{source}.account"), .. FindRows(db, $"{source}.player")];
        Add("account", "SELECT *", players);
        Add("account_token", "SELECT *", FindRows(db, $"{source}.account_token"));
        Add("service_binding", "SELECT *", FindRows(db, $"{source}.service_binding"));

        // Without the long record, which may be torn where these are not.
        const string Head = "player_id, nickname, email, created, last_update";
        Add($"player ({Head})", $"SELECT {Head}", players, "typeof(nickname) = 'text' AND typeof(created) = 'integer'");

        string digest = DigestIn(db, source);
        string refused = Try(db, Text($"SELECT refused FROM {source}.player_previous LIMIT 0")) ? "refused" : "0";
        const string Previous = "player_id, saved, data_version, data";
        Add(
            $"player_previous ({Previous}, digest, refused)",
            $"SELECT {Previous}, digest_of(saved, data_version, data), {refused}",
            FindRows(db, $"{source}.player_previous"),
            $"coalesce({digest} = digest_of(saved, data_version, data), 1) AND NOT EXISTS (SELECT 1 FROM main.player_previous AS known "
                + "WHERE known.player_id = lost.player_id AND known.saved = lost.saved)");

        // A token may be all that is left of somebody.
        return [.. players, .. FindRows(db, $"{source}.account_token", "player_id")];

        void Add(string table, string select, SortedSet<long> rows, string condition = "1")
        {
            string from = $"{source}.{table.Split(' ')[0]} AS lost";
            foreach (long row in rows)
                Try(db, Text($"INSERT OR IGNORE INTO main.{table} {select} FROM {from} WHERE lost.rowid = {{0}} AND {condition}", row));
        }
    }

    private static void AddProfiles(SqliteConnection db, string source, string onConflict)
    {
        const string Columns = "player_id, type, index_count, i0, i1, i2, i3, i4, i5, i6, i7, updated, data";
        string digest = DigestIn(db, source);
        foreach (long row in FindRows(db, $"{source}.public_profile"))
            Try(db, Text($$"""
                INSERT OR {{onConflict}} INTO main.public_profile ({{Columns}}, digest)
                    SELECT {{Columns}}, {{Soundness.DigestOfProfile}} FROM {{source}}.public_profile
                    WHERE rowid = {0} AND coalesce({{digest}} = {{Soundness.DigestOfProfile}}, 1)
                """, row));
    }

    /// <summary>The rows that can still be found: an unreadable page may bar one way to them and leave another.</summary>
    private static SortedSet<long> FindRows(SqliteConnection db, string table, string key = "rowid")
    {
        SortedSet<long> found = [];
        foreach (string way in (string[])["NOT INDEXED ORDER BY rowid", "NOT INDEXED ORDER BY rowid DESC", ""])
        {
            try
            {
                db.Query(Text($"SELECT {key} FROM {table} {way}"), row => row[0] is long number and > 0 && found.Add(number));
            }
            catch (SqliteException error) when (!IsOfTheMoment(error))
            {
                // Those before the page have been found.
            }
        }

        return found;
    }

    /// <summary>What to select as a record's digest: the first version of the records has none.</summary>
    private static string DigestIn(SqliteConnection db, string source) =>
        Try(db, Text($"SELECT digest FROM {source}.player LIMIT 0")) ? "digest" : "NULL";

    private static bool Restore(SqliteConnection db, long player, string oldDigest, string copyDigest)
    {
        Saved? newest = Read("last_update", oldDigest, "old.player").FirstOrDefault()
            ?? Read("last_update", copyDigest, "copy.player")
                .Concat(Read("saved", oldDigest, "old.player_previous"))
                .Concat(Read("saved", copyDigest, "copy.player_previous"))
                .MaxBy(saved => saved.At);

        int restored = db.Execute($"""
            UPDATE main.player
                SET last_update = {newest?.At ?? DateTime.UtcNow.Ticks}, data_version = {newest?.Version ?? "0.0"}, data = {newest?.Data},
                    digest = {(newest is null ? null : RecordDigest.Of(newest.At, newest.Version, newest.Data))}
                WHERE player_id = {player}
            """);
        return newest is not null && restored > 0;

        List<Saved> Read(string time, string digest, string table) =>
            ReadSound(db, Text($"SELECT {time}, data_version, data, {digest} FROM {table} WHERE player_id = {{0}}", player));
    }

    /// <summary>The sound ones among these records; none if the disk has ruined the way to them.</summary>
    private static List<Saved> ReadSound(SqliteConnection db, FormattableString query)
    {
        try
        {
            return [.. db.Query(query, ReadSound).OfType<Saved>()];
        }
        catch (SqliteException error) when (!IsOfTheMoment(error))
        {
            return [];
        }
    }

    // A flipped bit may have made anything of a column, and where there is no digest only its type tells.
    private static Saved? ReadSound(SqliteDataReader row) =>
        row[0] is long at and >= 0 && at <= DateTime.MaxValue.Ticks
        && row[1] is string version && Version.TryParse(version, out _)
        && row[2] is byte[] or DBNull
        && RecordDigest.Fits(row[3], at, version, row[2])
            ? new(at, version, row[2] as byte[])
            : null;

    private static FormattableString Text(string statement, params object[] values) => FormattableStringFactory.Create(statement, values);

    private static bool Try(SqliteConnection db, FormattableString statement)
    {
        try
        {
            db.Execute(statement);
            return true;
        }
        catch (SqliteException error) when (!IsOfTheMoment(error))
        {
            // What cannot be read stays in the file that is put aside.
            return false;
        }
    }

    // What only a full disk or another program keeps from being copied is not lost: the start fails, and the next one finds it all.
    private static bool IsOfTheMoment(SqliteException error) =>
        error.SqliteErrorCode is SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_NOMEM
            or SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED
        || error.SqliteExtendedErrorCode == SQLitePCL.raw.SQLITE_IOERR_WRITE;

    private sealed record Saved(long At, string Version, byte[]? Data);
}
