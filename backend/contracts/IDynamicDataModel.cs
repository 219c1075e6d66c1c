using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Contains one protobuf message of the game as bytes that the host does not interpret.</summary>
public interface IReadOnlyDynamicDataModel
{
    bool IsDataEmpty { get; }

    /// <summary>Parses the stored bytes. Each call returns a new message. Throws if no message is stored.</summary>
    T ReadObjectData<T>() where T : IMessage, new();
}

/// <summary>Stores one protobuf message of the game as bytes. The message can be replaced or removed.</summary>
public interface IDynamicDataModel : IReadOnlyDynamicDataModel
{
    /// <summary>Replaces the stored message. It is encoded immediately, so later changes to the object are not stored.</summary>
    void WriteObjectData<T>(T message) where T : IMessage;

    /// <summary>Removes the stored message.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    void ClearObjectData();
}
