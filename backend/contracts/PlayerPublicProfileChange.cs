using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Replaces the searchable numbers of one of the player's public profiles, but not its data.</summary>
public class PlayerPublicProfileChange(int profileType)
{
    public int ProfileType { get; set; } = profileType;

    public IndexCollection Index { get; set; } = new();
}

/// <summary>Replaces the data and the searchable numbers of one of the player's public profiles.</summary>
public class PlayerPublicProfileChange<T>(int profileType, T objectData) where T : IMessage
{
    public int ProfileType { get; set; } = profileType;

    public IndexCollection Index { get; set; } = new();

    public T ObjectData { get; set; } = objectData ?? throw new ArgumentNullException(nameof(objectData));
}
