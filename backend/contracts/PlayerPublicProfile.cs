namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>A public profile that a host has read or stored.</summary>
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
