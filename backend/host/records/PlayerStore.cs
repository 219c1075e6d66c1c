using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Records;

/// <summary>Stores the newest save of each player, and a few older ones in case a faulty version of the rules damages the newest.</summary>
internal sealed class PlayerStore(Database database)
{
    private const int RecentSaves = 3;
    private const int MaxOlderSaves = 6;
    private const int SaveAttempts = 3;

    // The minimum time between two older saves that are kept, unless the data version changes or a save is refused. Saves can
    // follow each other within seconds, so without this interval, the latest three of them would cover only the last minutes.
    private static readonly TimeSpan OlderSaveInterval = TimeSpan.FromMinutes(30);
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(100);

    private readonly ConcurrentDictionary<long, Unsaved> unsaved = new();

    private int rollbackCount;

    /// <summary>The players whose last save failed, with the reason.</summary>
    public IEnumerable<(long PlayerId, Exception Failure)> Failures => unsaved.Select(entry => (entry.Key, entry.Value.Failure));

    /// <summary>How many times players have continued from an earlier save because the game could not start with the newest one.</summary>
    public int RollbackCount => rollbackCount;

    /// <summary>Loads the player's newest record. If it is damaged, the database files are repaired first.</summary>
    public PlayerRow Load(long playerId)
    {
        if (unsaved.GetValueOrDefault(playerId)?.Player is { } waiting) return waiting;
        if (Find(playerId) is { } newest) return newest;

        database.Repair();
        return Find(playerId) ?? throw new InvalidDataException($"The record of player {playerId} is damaged");
    }

    /// <summary>Loads the player's older records, newest first. Leaves out damaged records and those marked as refused.</summary>
    public IEnumerable<PlayerRow> LoadOlder(PlayerRow player)
    {
        // If the newest record could not be saved, the one in the player table is older, too.
        bool isUnsaved = unsaved.GetValueOrDefault(player.Id)?.Player is not null;
        PlayerRow[] saved = isUnsaved && Find(player.Id) is { Data: not null } last ? [last] : [];
        List<PlayerRow?> found = database.Read(db => db.Query(
            $"SELECT * FROM player_previous WHERE player_id = {player.Id} AND NOT refused ORDER BY id DESC", ReadIntact));
        return saved.Concat(found.OfType<PlayerRow>());

        PlayerRow? ReadIntact(SqliteDataReader row) => RecordDigest.Matches(row["digest"], row["saved"], row["data_version"], row["data"])
            ? player with
            {
                LastUpdate = row.Time("saved"),
                DataVersion = PlayerRow.ReadVersion(row),
                Data = (byte[])row["data"],
                ReplacesRefused = true,
            }
            : null;
    }

    /// <summary>
    /// Returns the profile that could not be saved together with the player's record and is still in memory, or null if there is none.
    /// </summary>
    public PlayerPublicProfile? FindUnsavedProfile(long playerId) => unsaved.GetValueOrDefault(playerId)?.Profile;

    /// <summary>Stores the reason for which a player's save failed, until a save succeeds.</summary>
    public void SetFailure(long playerId, Exception failure) =>
        unsaved.AddOrUpdate(playerId, new Unsaved(failure), (_, known) => known with { Failure = failure });

    /// <summary>Keeps the record of a player in memory if the disk did not confirm the save in time. The host saves it later.</summary>
    public void KeepTimedOut(PlayerRow player, PlayerPublicProfile? profile) => unsaved[player.Id] =
        new(new TimeoutException("The disk does not answer"), player, profile ?? FindUnsavedProfile(player.Id));

    /// <summary>Discards the unsaved record of a deleted account.</summary>
    public void DiscardUnsaved(long playerId) => unsaved.TryRemove(playerId, out _);

    /// <summary>Whether the player's last save failed. The newest record may then exist only in memory.</summary>
    public bool HasUnsavedRecord(long playerId) => unsaved.ContainsKey(playerId);

    public void CountRollback() => Interlocked.Increment(ref rollbackCount);

    /// <param name="checkOwner">
    /// Runs inside the transaction. It throws if the caller's session has ended and another session may write the record.
    /// </param>
    /// <param name="profile">The profile to store in the same transaction, so that a crash cannot leave only one of them saved.</param>
    public async Task SaveAsync(PlayerRow player, Action checkOwner, PlayerPublicProfile? profile = null)
    {
        // If an earlier save failed, its profile is still in memory and newer than the stored one.
        profile ??= FindUnsavedProfile(player.Id);

        // When a session closes, the rules save only once. So temporary errors are retried here.
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                await database.WriteAsync(db =>
                {
                    checkOwner();
                    if (profile is not null) ProfileStore.Publish(db, profile, player.LastUpdate);
                    return Write(db, player);
                });
                unsaved.TryRemove(player.Id, out _);
                return;
            }
            catch (SqliteException error) when (attempt < SaveAttempts && MayBeTemporary(error))
            {
                await Task.Delay(RetryPause);
            }
            catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException or HostStartException)
            {
                checkOwner(); // otherwise a retry could overwrite a save of the player's next session
                unsaved[player.Id] = new(error, player, profile);
                throw;
            }
        }
    }

    /// <summary>Retries a failed save. The player must not be logged in.</summary>
    public async Task RetrySaveAsync(long playerId)
    {
        if (unsaved.GetValueOrDefault(playerId)?.Player is { } player)
            await SaveAsync(player, checkOwner: () => { }).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    // Returns the player's newest record, or null if it is damaged. A missing row is also damage, because every account has a row in this
    // table.
    private PlayerRow? Find(long playerId) => database.Read(db => db.Query(
        $"SELECT * FROM player WHERE player_id = {playerId}",
        row => RecordDigest.Matches(row["digest"], row["last_update"], row["data_version"], row["data"])
            ? PlayerRow.Read(row)
            : null).SingleOrDefault());

    private static bool MayBeTemporary(SqliteException error) =>
        error.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED or SQLitePCL.raw.SQLITE_IOERR;

    private static long Write(SqliteConnection db, PlayerRow player) => db.Number($"""
        INSERT INTO player_previous (player_id, saved, data_version, data, digest, save_number, refused)
            SELECT player_id, last_update, data_version, data, digest, save_number, {player.ReplacesRefused} FROM player
            WHERE player_id = {player.Id} AND data IS NOT NULL
                AND ({player.ReplacesRefused} OR data_version <> {player.DataVersion} OR NOT EXISTS
                    (SELECT 1 FROM player_previous
                    WHERE player_id = {player.Id} AND saved BETWEEN last_update - {OlderSaveInterval.Ticks - 1} AND last_update));
        DELETE FROM player_previous AS copy WHERE player_id = {player.Id} AND NOT refused
            AND id NOT IN
                (SELECT id FROM player_previous WHERE player_id = {player.Id} AND NOT refused ORDER BY id DESC LIMIT {RecentSaves})
            AND EXISTS
                (SELECT 1 FROM player_previous AS later
                WHERE later.player_id = {player.Id} AND NOT later.refused AND later.id > copy.id
                    AND later.saved / {TimeSpan.TicksPerDay} = copy.saved / {TimeSpan.TicksPerDay}
                    AND later.data_version = copy.data_version);
        DELETE FROM player_previous WHERE id IN
            (SELECT id FROM player_previous WHERE player_id = {player.Id} AND NOT refused
                ORDER BY id DESC LIMIT -1 OFFSET {MaxOlderSaves});
        UPDATE player
            SET nickname = {player.Nickname}, email = {player.Email}, last_update = {player.LastUpdate},
                data_version = {player.DataVersion}, data = {player.Data},
                digest = digest_of({player.LastUpdate}, {player.DataVersion}, {player.Data}), save_number = save_number + 1
            WHERE player_id = {player.Id}
            RETURNING save_number
        """) ?? throw new SqliteException($"The row of player {player.Id} is missing", SQLitePCL.raw.SQLITE_CORRUPT);

    /// <summary>
    /// A failed save: the reason and, if known, the player's newest record and profile. The host writes them as soon as the disk accepts
    /// them.
    /// </summary>
    private sealed record Unsaved(Exception Failure, PlayerRow? Player = null, PlayerPublicProfile? Profile = null);
}
