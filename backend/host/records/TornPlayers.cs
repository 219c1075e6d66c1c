using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Gives every account its player back, if need be out of what other places still say of him.</summary>
internal sealed class TornPlayers(SqliteConnection gathered, TornFile damaged, TornFile copy)
{
    private const string HasName = "typeof(nickname) = 'text' AND typeof(created) = 'integer'";

    /// <returns>Whether everybody has a sound record; the others begin anew.</returns>
    public bool Restore()
    {
        damaged.TryAdd("player", $"""
            {HasName} AND typeof(last_update) = 'integer' AND typeof(data_version) = 'text'
                AND coalesce(digest = digest_of(last_update, data_version, data), 1)
            """);

        Dictionary<long, string> names = [];
        damaged.TryRead(
            $"SELECT player_id, nickname FROM {damaged}.player INDEXED BY player_by_nickname",
            row => names[row.GetInt64(0)] = row.GetString(1));

        bool hasAll = gathered.Number($"SELECT 1 FROM main.account") is not null;
        List<long> torn = gathered.Query(
            $"SELECT player_id FROM main.account WHERE player_id NOT IN (SELECT player_id FROM main.player)", row => row.GetInt64(0));
        foreach (long player in torn)
        {
            if (!TryAddHead(damaged, player))
            {
                // Without any row he would never get in again.
                if (!TryAddHead(copy, player))
                    gathered.Execute($"""
                        INSERT INTO main.player (player_id, nickname, created, last_update)
                        VALUES ({player}, {$"Player{player}"}, {DateTime.UtcNow}, {DateTime.UtcNow})
                        """);
                if (names.TryGetValue(player, out string? name))
                    gathered.Execute($"UPDATE main.player SET nickname = {name} WHERE player_id = {player}");
            }

            hasAll &= TryRestoreRecord(player);
        }

        return hasAll;
    }

    /// <summary>Adds what stands before the long record, which may be torn where this is not.</summary>
    private static bool TryAddHead(TornFile file, long player)
    {
        const string Head = "player_id, nickname, email, created, last_update";
        string row = $"{file.Select("player")} WHERE rowid = {{0}}";
        return file.Change($"INSERT INTO main.player ({Head}) SELECT {Head} FROM ({row}) WHERE {HasName}", player) == 1;
    }

    private bool TryRestoreRecord(long player)
    {
        Saved? newest = ReadPresent(damaged).FirstOrDefault();
        if (newest is null)
        {
            // The copy may hold as his newest what the rules have refused since. Numbers came late, and older records have only their time.
            List<Saved> left = [.. ReadPresent(copy), .. ReadPrevious(damaged), .. ReadPrevious(copy)];
            HashSet<(long, long)> refused = [.. left.Where(saved => saved.IsRefused).Select(saved => (saved.Number, saved.At))];
            newest = left
                .OrderBy(saved => refused.Contains((saved.Number, saved.At)))
                .ThenByDescending(saved => saved.Number)
                .ThenByDescending(saved => saved.At)
                .FirstOrDefault();
        }

        gathered.Execute($"""
            UPDATE main.player
                SET last_update = {newest?.At ?? DateTime.UtcNow.Ticks}, data_version = {newest?.Version ?? "0.0"}, data = {newest?.Data},
                    digest = {(newest is null ? null : RecordDigest.Of(newest.At, newest.Version, newest.Data))},
                    save_number = {newest?.Number ?? 0}
                WHERE player_id = {player}
            """);
        return newest is not null;

        List<Saved> ReadPresent(TornFile file) => Read(file, "player", "last_update, data_version, data, digest, save_number, 0");

        List<Saved> ReadPrevious(TornFile file) => Read(file, "player_previous", "saved, data_version, data, digest, save_number, refused");

        List<Saved> Read(TornFile file, string table, string columns)
        {
            List<Saved> found = [];
            string rows = $"{file.Select(table)} WHERE player_id = {{0}}";
            file.TryRead($"SELECT {columns} FROM ({rows})", row => found.AddRange(ReadSound(row)), player);
            return found;
        }
    }

    // A flipped bit may have made anything of a column, and where there is no digest only its type tells.
    private static IEnumerable<Saved> ReadSound(SqliteDataReader row)
    {
        if (row[0] is long at and >= 0 && at <= DateTime.MaxValue.Ticks
            && row[1] is string version && Version.TryParse(version, out _)
            && row[2] is byte[] or DBNull
            && RecordDigest.Fits(row[3], at, version, row[2]))
            yield return new(at, version, row[2] as byte[], row[4] as long? ?? 0, IsRefused: row[5] is not 0L);
    }

    private sealed record Saved(long At, string Version, byte[]? Data, long Number, bool IsRefused);
}
