using Tarnel.Networking;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The server's connection to one player.</summary>
public interface IRealtimeConnectionServer
{
    /// <summary>Called while the room is locked. The implementation must keep the order of the calls and must not block.</summary>
    Task SendMessage(ITarnelMessage message, DeliveryType deliveryType, int channel);

    /// <summary>Closes the connection and gives the client the reason.</summary>
    Task Kick(string reason);
}
