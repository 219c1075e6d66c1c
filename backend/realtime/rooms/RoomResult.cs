using Google.Protobuf;
using Zelkor.ZelkorLib.Realtime.Players;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The result of a finished game for one player of the room.</summary>
public readonly struct RoomResult(NetworkPlayer player, IMessage result)
{
    public NetworkPlayer Player { get; } = player ?? throw new ArgumentNullException(nameof(player));
    public IMessage Result { get; } = result ?? throw new ArgumentNullException(nameof(result));
}
