using Google.Protobuf;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>What a finished realtime room left for one of its players.</summary>
public interface IPlayerGameRoomResult
{
    Guid RoomGuid { get; }

    DateTime Created { get; }

    /// <summary>Marks the result as dealt with, so that it is not offered again.</summary>
    Task ConsumeAsync();

    T ReadObjectData<T>() where T : IMessage, new();
}
