using Google.Protobuf;
using Zelkor.ZelkorLib.Realtime.Players;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>What a room leaves to one of its players when his game is over.</summary>
public readonly struct RoomResult(NetworkPlayer player, IMessage result)
{
    public NetworkPlayer Player { get; } = player ?? throw new ArgumentNullException(nameof(player));
    public IMessage Result { get; } = result ?? throw new ArgumentNullException(nameof(result));
}
