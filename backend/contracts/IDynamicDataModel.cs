using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Stores one message of the game as bytes that the host does not interpret.</summary>
public interface IReadOnlyDynamicDataModel
{
    bool IsDataEmpty { get; }

    /// <summary>Parses the bytes into a new message with every call. Throws if no message is stored.</summary>
    T ReadObjectData<T>() where T : IMessage, new();
}

/// <summary>Stores one message of the game, which can be replaced.</summary>
public interface IDynamicDataModel : IReadOnlyDynamicDataModel
{
    /// <summary>Encodes the message immediately, so later changes to it are not stored.</summary>
    void WriteObjectData<T>(T message) where T : IMessage;

    /// <remarks>For other programs. The game does not use this.</remarks>
    void ClearObjectData();
}
