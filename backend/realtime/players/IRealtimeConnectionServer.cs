using Tarnel.Networking;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The host's connection to one player.</summary>
public interface IRealtimeConnectionServer
{
    /// <summary>Called while the room is locked: it must keep the order of the calls and not wait.</summary>
    Task SendMessage(ITarnelMessage message, DeliveryType deliveryType, int channel);

    /// <summary>Closes the connection, telling the reason.</summary>
    Task Kick(string reason);
}
