using System.Runtime.CompilerServices;
using Cinderlot.Host.Accounts;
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
            if (best == copy) DeleteAgain(gathered, players);
            if (best is null) players.UnionWith(AddMissing(gathered, "copy"));
            if (best != records)
                foreach (string source in (string[])["copy", "old"]) UpdateAccounts(gathered, source);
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

        // The login that would keep an account which has lost its record may be lost with it.
        gathered.Execute($"UPDATE main.account SET last_login = created WHERE last_login IS NULL");

        players.UnionWith(FindRows(gathered, "main.account"));
        players.UnionWith(FindRows(gathered, "main.player"));

        // A sound record helps nobody whose last token is gone.
        bool hasAll = players.Count > 0
            && gathered.Number($"SELECT 1 FROM main.account WHERE player_id NOT IN (SELECT player_id FROM main.account_token)") is null;
        foreach (long player in players) hasAll &= Restore(gathered, player);

        AddProfiles(gathered, "old", "REPLACE");
        gathered.Execute(Text($"DELETE FROM main.public_profile WHERE NOT {Soundness.OfProfile}"));
        AddProfiles(gathered, "copy", "IGNORE");
        return hasAll;
    }

    /// <summary>Adds whoever has come since the copy was made, row by row: a torn one must not cost the others theirs.</summary>
    /// <returns>All players of whom there is a trace.</returns>
    private static SortedSet<long> AddMissing(SqliteConnection db, string source)
    {
        const string IsPlayer = "typeof(nickname) = 'text' AND typeof(created) = 'integer'";
        SortedSet<long> players = [.. FindRows(db, $"{source}.account"), .. FindRows(db, $"{source}.player")];
        Add("account", "SELECT *", "account", players);

        // Whose own account is torn must get in all the same.
        Add(
            "account (player_id, created, source_id, source_campaign, device_model, device_os, client_version, platform)",
            "SELECT player_id, created, '', '', '', '', '', 0",
            "player",
            players,
            IsPlayer);
        const string Token = "token_hash, player_id, created, last_used";
        Add(
            $"account_token ({Token}, sign_in)",
            $"SELECT {Token}, {SignInIn(db, source)}",
            "account_token",
            FindRows(db, $"{source}.account_token"));
        AddIndexedTokens(db, source);
        Add("service_binding", "SELECT *", "service_binding", FindRows(db, $"{source}.service_binding"));

        // Without the long record, which may be torn where these are not.
        const string Head = "player_id, nickname, email, created, last_update";
        Add($"player ({Head})", $"SELECT {Head}", "player", players, IsPlayer);

        string digest = DigestIn(db, source);
        const string Previous = "player_id, saved, data_version, data";
        Add(
            $"player_previous ({Previous}, digest, refused)",
            $"SELECT {Previous}, digest_of(saved, data_version, data), {RefusedIn(db, source)}",
            "player_previous",
            FindRows(db, $"{source}.player_previous"),
            $"coalesce({digest} = digest_of(saved, data_version, data), 1) AND NOT EXISTS (SELECT 1 FROM main.player_previous AS known "
                + "WHERE known.player_id = lost.player_id AND known.saved = lost.saved)");

        // A token may be all that is left of somebody.
        return [.. players, .. FindRows(db, $"{source}.account_token", "player_id")];

        void Add(string target, string select, string table, SortedSet<long> rows, string condition = "1")
        {
            string from = $"{source}.{table} AS lost";
            foreach (long row in rows)
                Try(db, Text($"INSERT OR IGNORE INTO main.{target} {select} FROM {from} WHERE lost.rowid = {{0}} AND {condition}", row));
        }
    }

    /// <summary>The indexes repeat all that opens an account, so a torn row of the table locks nobody out.</summary>
    private static void AddIndexedTokens(SqliteConnection db, string source)
    {
        Dictionary<long, object> owners = Read("player_id", "account_token_by_player");
        foreach ((long row, object token) in Read("token_hash", "sqlite_autoindex_account_token_1"))
        {
            if (owners.TryGetValue(row, out object? owner))
                Try(db, $"""
                    INSERT OR IGNORE INTO main.account_token (token_hash, player_id, created, sign_in)
                    VALUES ({token}, {owner}, {DateTime.UtcNow}, {AccountStore.AnySignIn})
                    """);
        }

        Dictionary<long, object> Read(string column, string index)
        {
            Dictionary<long, object> found = [];
            FormattableString query = Text($"SELECT rowid, {column} FROM {source}.account_token INDEXED BY {index}");
            ReadOn(db, query, row => found[row.GetInt64(0)] = row[1]);
            return found;
        }
    }

    /// <summary>Deletes again who was deleted after the copy was made.</summary>
    /// <param name="db">What was gathered from the copy.</param>
    /// <param name="players">All of whom the damaged records have a trace.</param>
    private static void DeleteAgain(SqliteConnection db, SortedSet<long> players)
    {
        HashSet<string> check = [];
        ReadOn(db, $"PRAGMA old.integrity_check(account)", row => check.Add(row.GetString(0)));
        if (!check.SetEquals(["ok"])) return;

        // Numbers are given in order. Whoever has a higher one is not deleted: these records are older than he.
        foreach (long player in FindRows(db, "main.account").Except(players))
            Try(db, $"""
                DELETE FROM main.account
                WHERE player_id = {player} AND player_id <= (SELECT seq FROM old.sqlite_sequence WHERE name = 'account')
                """);
    }

    /// <summary>Whoever has been blocked since must not get in again, and the last to play is found by his login.</summary>
    private static void UpdateAccounts(SqliteConnection db, string source)
    {
        foreach (long player in FindRows(db, $"{source}.account"))
            Try(db, Text($$"""
                UPDATE main.account
                    SET (last_login, blocked) = (SELECT last_login, blocked FROM {{source}}.account WHERE player_id = {0})
                    WHERE player_id = {0}
                """, player));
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
            ReadOn(db, Text($"SELECT {key} FROM {table} {way}"), row => row[0] is long number and > 0 && found.Add(number));

        return found;
    }

    /// <summary>Reads up to the first page that cannot be read.</summary>
    private static void ReadOn<T>(SqliteConnection db, FormattableString query, Func<SqliteDataReader, T> read)
    {
        try
        {
            db.Query(query, read);
        }
        catch (SqliteException error) when (!IsOfTheMoment(error))
        {
            // Those before the page have been found.
        }
    }

    /// <summary>What to select as a record's digest: the first version of the records has none.</summary>
    private static string DigestIn(SqliteConnection db, string source) =>
        Try(db, Text($"SELECT digest FROM {source}.player LIMIT 0")) ? "digest" : "NULL";

    /// <summary>What to select as the mark of a refused record, which older versions do not have either.</summary>
    private static string RefusedIn(SqliteConnection db, string source) =>
        Try(db, Text($"SELECT refused FROM {source}.player_previous LIMIT 0")) ? "refused" : "0";

    /// <summary>What to select as the sign-in that a token came from. Older versions do not say.</summary>
    private static string SignInIn(SqliteConnection db, string source) =>
        Try(db, Text($"SELECT sign_in FROM {source}.account_token LIMIT 0")) ? "sign_in" : $"{AccountStore.AnySignIn}";

    private static bool Restore(SqliteConnection db, long player)
    {
        Saved? newest = ReadPresent("old").FirstOrDefault();
        if (newest is null)
        {
            // The copy may hold as his newest what the rules have refused since.
            List<Saved> left = [.. ReadPresent("copy"), .. ReadPrevious("old"), .. ReadPrevious("copy")];
            HashSet<long> refused = [.. left.Where(saved => saved.IsRefused).Select(saved => saved.At)];
            newest = left.OrderBy(saved => refused.Contains(saved.At)).ThenByDescending(saved => saved.At).FirstOrDefault();
        }

        int restored = db.Execute($"""
            UPDATE main.player
                SET last_update = {newest?.At ?? DateTime.UtcNow.Ticks}, data_version = {newest?.Version ?? "0.0"}, data = {newest?.Data},
                    digest = {(newest is null ? null : RecordDigest.Of(newest.At, newest.Version, newest.Data))}
                WHERE player_id = {player}
            """);
        return newest is not null && restored > 0;

        List<Saved> ReadPresent(string source) => Read($"last_update, data_version, data, {DigestIn(db, source)}, 0 FROM {source}.player");

        List<Saved> ReadPrevious(string source) =>
            Read($"saved, data_version, data, {DigestIn(db, source)}, {RefusedIn(db, source)} FROM {source}.player_previous");

        List<Saved> Read(string columns) => ReadSound(db, Text($"SELECT {columns} WHERE player_id = {{0}}", player));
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
            ? new(at, version, row[2] as byte[], IsRefused: row[4] is not 0L)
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

    private sealed record Saved(long At, string Version, byte[]? Data, bool IsRefused);
}
