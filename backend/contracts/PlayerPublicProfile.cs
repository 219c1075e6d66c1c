namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The data that a player shows to other players, as the host has read or stored it.</summary>
public class PlayerPublicProfile(long playerId, int profileType, IEnumerable<int> index, byte[]? bytes)
    : ObjectData(bytes), IPlayerPublicProfile
{
    public long PlayerId { get; } = playerId;

    public int ProfileType { get; } = profileType;

    public IReadOnlyIndexCollection Index { get; } = Collect(index);

    private static IndexCollection Collect(IEnumerable<int> entries)
    {
        var collection = new IndexCollection();
        collection.IndexInt.AddRange(entries);
        return collection;
    }
}
