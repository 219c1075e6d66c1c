using Tarnel.Networking;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Data.Backend;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player who is connected to the server. The room can call methods of the player's client.</summary>
public abstract class NetworkPlayer : RealtimePlayer
{
    private readonly IRealtimeConnectionServer connection;
    private readonly Outbox outbox;

    protected NetworkPlayer(NetworkPlayerCreationContext context) : base(context)
    {
        Player = context.Player;
        connection = context.Connection;
        outbox = new Outbox(connection.SendMessage, InternalLogger);
    }

    /// <summary>The player's stored record.</summary>
    public IReadOnlyPlayer Player { get; }

    public void Send(int methodKey, DeliveryType deliveryType, int channel) => outbox.Call(methodKey, deliveryType, channel);

    public void Send(string methodKey, DeliveryType deliveryType, int channel) => outbox.Call(methodKey, deliveryType, channel);

    public void Send(int methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        outbox.Call(methodKey, argument, deliveryType, channel);

    public void Send(string methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        outbox.Call(methodKey, argument, deliveryType, channel);

    public override void Kick(string reason)
    {
        _ = connection.Kick(reason);
        base.Kick(reason);
    }

    /// <summary>
    /// Sends the client the state of the room or a change. The delivery is reliable and ordered, so that the client's copy of the room
    /// stays correct.
    /// </summary>
    internal void SendInternal(ITarnelMessage message) => outbox.Send(message, DeliveryType.ReliableOrdered, channel: 0);
}
