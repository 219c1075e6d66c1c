using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The result of a finished realtime room for one of its players.</summary>
public interface IPlayerGameRoomResult
{
    Guid RoomGuid { get; }

    DateTime Created { get; }

    /// <summary>Marks the result as processed, so that it is not returned again.</summary>
    Task ConsumeAsync();

    T ReadObjectData<T>() where T : IMessage, new();
}
