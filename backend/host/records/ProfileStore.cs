using Microsoft.Data.Sqlite;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Records;

/// <summary>Stores and searches the players' public profiles.</summary>
internal sealed class ProfileStore(Database database, TimeProvider time)
{
    public const int MaxIndexEntries = 8;

    /// <summary>
    /// Loads the player's intact profiles. If one is damaged, the database files are repaired first, because a later save of the
    /// profile would make the loss permanent.
    /// </summary>
    public IEnumerable<PlayerPublicProfile> Load(long playerId)
    {
        List<PlayerPublicProfile?> found = Find();
        if (found.Contains(null))
        {
            database.Repair();
            found = Find();
        }

        return found.OfType<PlayerPublicProfile>();

        List<PlayerPublicProfile?> Find() => database.Read(db => db.Query(
            $"SELECT * FROM public_profile WHERE player_id = {playerId}", row => IsIntact(row) ? ReadProfile(row) : null));
    }

    /// <summary>Replaces the searchable numbers of a profile, and also its data unless <paramref name="data"/> is null.</summary>
    public Task<PlayerPublicProfile> PublishAsync(long playerId, int type, IReadOnlyList<int> index, byte[]? data) =>
        database.WriteAsync(db => Publish(db, new(playerId, type, index, data), time.GetUtcNow().UtcDateTime));

    /// <summary>Stores a profile as part of the caller's transaction, for example together with the player's record.</summary>
    public static PlayerPublicProfile Publish(SqliteConnection db, PlayerPublicProfile profile, DateTime now)
    {
        (long playerId, int type, byte[]? data) = (profile.PlayerId, profile.ProfileType, profile.Bytes);
        IReadOnlyList<int> index = profile.Index.ReadOnlyIndexInt;
        if (index.Count > MaxIndexEntries)
            throw new ArgumentException($"A profile has at most {MaxIndexEntries} index entries", nameof(index));

        int count = index.Count;
        int?[] i = [.. Enumerable.Range(0, MaxIndexEntries).Select(entry => entry < count ? index[entry] : (int?)null)];
        return db.Query($"""
            INSERT OR REPLACE INTO public_profile (player_id, type, index_count, i0, i1, i2, i3, i4, i5, i6, i7, updated, data)
            VALUES ({playerId}, {type}, {count}, {i[0]}, {i[1]}, {i[2]}, {i[3]}, {i[4]}, {i[5]}, {i[6]}, {i[7]}, {now},
                coalesce({data}, (SELECT data FROM public_profile WHERE player_id = {playerId} AND type = {type})));
            UPDATE public_profile SET digest = digest_of(updated, index_count, i0, i1, i2, i3, i4, i5, i6, i7, data)
                WHERE player_id = {playerId} AND type = {type}
                RETURNING *
            """, ReadProfile).Single();
    }

    public Task DeleteAsync(long playerId, int type) =>
        database.WriteAsync(db => db.Execute($"DELETE FROM public_profile WHERE player_id = {playerId} AND type = {type}"));

    public IPlayerPublicProfile[] Search(ProfileSearchCriteria criteria) => [.. database.Read(db => db.Query(
        ProfileQuery.Search(criteria), row => new LinkedProfile(ReadProfile(row), new ProfileOwner(PlayerRow.ReadPublic(row)))))];

    public int Count(ProfileCountSearchCriteria criteria) => (int)database.Read(db => db.Number(ProfileQuery.Count(criteria)))!;

    private static bool IsIntact(SqliteDataReader row)
    {
        IEnumerable<object> index = Enumerable.Range(0, MaxIndexEntries).Select(entry => row[$"i{entry}"]);
        return RecordDigest.Matches(row["digest"], [row["updated"], row["index_count"], .. index, row["data"]]);
    }

    private static PlayerPublicProfile ReadProfile(SqliteDataReader row) => new(
        row.Number("player_id"),
        (int)row.Number("type"),
        Enumerable.Range(0, (int)row.Number("index_count")).Select(entry => (int)row.Number($"i{entry}")),
        row["data"] as byte[]);
}
