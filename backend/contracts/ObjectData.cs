using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The base class for objects with a stored protobuf message, such as player records and public profiles.</summary>
public abstract class ObjectData(byte[]? bytes) : IReadOnlyDynamicDataModel
{
    public byte[]? Bytes { get; protected set; } = bytes;

    public bool IsDataEmpty => Bytes is null;

    public T ReadObjectData<T>() where T : IMessage, new()
    {
        var message = new T();
        message.MergeFrom(Bytes ?? throw new InvalidOperationException("There is no object data to read"));
        return message;
    }
}
