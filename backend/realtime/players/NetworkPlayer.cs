using Tarnel.Networking;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Data.Backend;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player behind a connection; his client has methods that the room may call.</summary>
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

    /// <summary>The backend's record of the player.</summary>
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

    /// <summary>Tells him what the room says of itself. He would have another picture of it if any of that came late or never.</summary>
    internal void SendInternal(ITarnelMessage message) => outbox.Send(message, DeliveryType.ReliableOrdered, channel: 0);
}
