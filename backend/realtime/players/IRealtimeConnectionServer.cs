using Tarnel.Networking;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The server's connection to one player.</summary>
public interface IRealtimeConnectionServer
{
    /// <summary>
    /// Sends a message to the player's client. The room may be locked during the call, so this method must not block. Messages must be sent
    /// in the order of the calls.
    /// </summary>
    Task SendMessage(ITarnelMessage message, DeliveryType deliveryType, int channel);

    /// <summary>Closes the connection for the given reason.</summary>
    Task Kick(string reason);
}
