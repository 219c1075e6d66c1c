using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Holds one message of the game as bytes that mean nothing to the host.</summary>
public interface IReadOnlyDynamicDataModel
{
    bool IsDataEmpty { get; }

    /// <summary>Parses the bytes into a new message on every call; throws when there are none.</summary>
    T ReadObjectData<T>() where T : IMessage, new();
}

/// <summary>Holds one message of the game that may be replaced.</summary>
public interface IDynamicDataModel : IReadOnlyDynamicDataModel
{
    /// <summary>Encodes the message at once, so that later changes to it do not count.</summary>
    void WriteObjectData<T>(T message) where T : IMessage;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    void ClearObjectData();
}
