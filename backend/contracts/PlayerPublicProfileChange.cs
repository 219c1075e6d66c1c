using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>A new index for one of the player's profiles.</summary>
public class PlayerPublicProfileChange(int profileType)
{
    public int ProfileType { get; set; } = profileType;

    public IndexCollection Index { get; set; } = new();
}

/// <summary>A new record and index for one of the player's profiles.</summary>
public class PlayerPublicProfileChange<T>(int profileType, T objectData) where T : IMessage
{
    public int ProfileType { get; set; } = profileType;

    public IndexCollection Index { get; set; } = new();

    public T ObjectData { get; set; } = objectData ?? throw new ArgumentNullException(nameof(objectData));
}
