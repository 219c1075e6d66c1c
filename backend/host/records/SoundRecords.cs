using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Gathers what is sound in damaged records and in their copy.</summary>
/// <remarks>
/// The damaged file is the newer one, so the copy only gives what the damage took. Where a table can be read throughout, a missing row
/// was deleted, and stays so.
/// <code>
/// table            | the damaged file gives              | and the copy, where that is torn
/// account          | all rows                            | those of players who still have a row in `player`
/// account_token    | all rows, also out of two indexes   | those that one of these indexes still has
/// service_binding  | all rows, also out of two indexes   | rows only if an index is torn as well
/// player           | rows with a sound record            | a record, if it is the newest sound one (TornPlayers)
/// player_previous  | sound records                       | sound records
/// public_profile   | sound profiles                      | sound profiles
/// analytics_event  | all rows                            | all rows
/// </code>
/// </remarks>
internal static class SoundRecords
{
    /// <summary>Writes them into a new file.</summary>
    /// <param name="records">The damaged ones; null if there are none.</param>
    /// <param name="copy">Their copy, if there is one.</param>
    /// <param name="target">The new file.</param>
    /// <param name="owner">Marks it as this host's.</param>
    /// <returns>Whether every player has a sound record.</returns>
    public static bool Gather(string? records, string copy, string target, int owner)
    {
        File.Delete(target);
        using (SqliteConnection gathered = Soundness.Open(target))
        {
            // Should the process die here, the next start makes this file anew, so it needs no journal on the disk. Nor is there one
            // transaction around all this: an unreadable page would end it.
            gathered.Execute($"PRAGMA synchronous = OFF; PRAGMA main.journal_mode = MEMORY; PRAGMA foreign_keys = ON");
            Schema.Upgrade(gathered, owner);
            bool hasAll = Gather(gathered, new TornFile(gathered, "damaged", records), new TornFile(gathered, "copy", copy));
            gathered.Close();
            Sql.Flush(target);
            return hasAll;
        }
    }

    private static bool Gather(SqliteConnection gathered, TornFile damaged, TornFile copy)
    {
        KeepNumbersTaken(damaged, copy);
        AddAccounts(gathered, damaged, copy);

        // The login that would keep an account which has lost its record may be lost with it.
        gathered.Execute($"UPDATE main.account SET last_login = created WHERE last_login IS NULL");

        AddTokens(damaged, copy);
        AddBindings(damaged, copy);
        bool hasAll = new TornPlayers(gathered, damaged, copy).Restore();
        AddSound("player_previous", "coalesce(digest = digest_of(saved, data_version, data), 1)");
        AddSound("public_profile", $"coalesce({Soundness.OfProfile}, 1)");
        AddSound("analytics_event");

        // A sound record helps nobody whose last token is gone.
        return hasAll
            && gathered.Number($"SELECT 1 FROM main.account WHERE player_id NOT IN (SELECT player_id FROM main.account_token)") is null;

        void AddSound(string table, string soundness = "1")
        {
            if (!damaged.TryAdd(table, soundness)) copy.TryAdd(table, soundness);
        }
    }

    /// <summary>No player gets the number of one who was deleted.</summary>
    private static void KeepNumbersTaken(params TornFile[] files)
    {
        foreach (TornFile file in files)
        {
            string last = $"SELECT name, seq FROM {file}.sqlite_sequence WHERE typeof(seq) = 'integer'";
            if (file.Change($"INSERT INTO main.sqlite_sequence {last}") > 0) return;
        }
    }

    private static void AddAccounts(SqliteConnection gathered, TornFile damaged, TornFile copy)
    {
        if (damaged.TryAdd("account")) return;
        copy.TryAdd("account");

        // Who was deleted is missing in both tables.
        (SortedSet<long> players, bool areAllPlayers) = damaged.FindRows("player");
        (SortedSet<long> accounts, bool areAllAccounts) = damaged.FindRows("account");
        players.UnionWith(accounts);
        List<long> added = gathered.Query($"SELECT player_id FROM main.account", row => row.GetInt64(0));
        if (areAllPlayers || areAllAccounts)
            foreach (long deleted in added.Except(players)) gathered.Execute($"DELETE FROM main.account WHERE player_id = {deleted}");

        // Whose own account is torn must get in all the same.
        foreach (long player in players.Except(added))
            gathered.Execute($"""
                INSERT INTO main.account (player_id, created, source_id, source_campaign, device_model, device_os, client_version, platform)
                VALUES ({player}, {DateTime.UtcNow}, '', '', '', '', '', 0)
                """);
    }

    private static void AddTokens(TornFile damaged, TornFile copy)
    {
        const string Index = "sqlite_autoindex_account_token_1";
        bool areAll = damaged.TryAdd("account_token");
        if (!areAll) copy.TryAdd("account_token", $"token_hash IN (SELECT token_hash FROM {damaged}.account_token INDEXED BY {Index})");

        // Also where the table can be read: one wrong bit of a token would lock its owner out.
        areAll |= damaged.TryAddIndexed(
            "account_token", "token_hash, created", $"token_hash, {DateTime.UtcNow.Ticks}", Index, "account_token_by_player");
        if (!areAll) copy.TryAdd("account_token");
    }

    private static void AddBindings(TornFile damaged, TornFile copy)
    {
        const string SignIn = "service_type, service_account_id";
        bool areAll = damaged.TryAdd("service_binding") || damaged.TryAddIndexed(
            "service_binding", SignIn, SignIn, "sqlite_autoindex_service_binding_1", "sqlite_autoindex_service_binding_2");
        if (!areAll) copy.TryAdd("service_binding");
    }
}
