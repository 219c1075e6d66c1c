using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Tests;

/// <summary>
/// Sends random messages on all of its 25 channels. The <see cref="SoakLane"/>s of the sender check the messages that arrive.
/// </summary>
internal sealed class SoakConnection : UdpConnection
{
    private const int LongestMessage = 20_000;

    private readonly SoakLane[] lanes;

    public SoakConnection(UdpPeer parent, Random random) : base(parent)
    {
        Random = random;
        lanes =
        [
            new SoakLane(DeliveryType.Unreliable, 0),
            .. from delivery in new[] { DeliveryType.UnreliableSequenced, DeliveryType.ReliableUnordered, DeliveryType.ReliableOrdered }
               from channel in Enumerable.Range(0, ChannelDescriptor.MAX_CHANNEL + 1)
               select new SoakLane(delivery, channel),
        ];
    }

    /// <summary>The connection at the other end. The test sets it as soon as client and server are connected.</summary>
    public SoakConnection? Other { get; set; }

    public Random Random { get; }
    public Exception? Fault { get; private set; }
    public Action<SoakLane, long>? WhenReceived { get; set; }
    public IReadOnlyList<SoakLane> Lanes => lanes;

    public bool HasDeliveredAll => lanes.All(lane => !lane.IsReliable || lane.Received == lane.Sent);

    public SoakLane LaneOf(DeliveryType delivery, int channel) =>
        lanes.Single(lane => lane.Delivery == delivery && lane.Channel == channel);

    public void SendAnything()
    {
        SoakLane lane = lanes[Random.Next(lanes.Length)];
        Send(lane, Random.Next(lane.IsReliable ? LongestMessage + 1 : Mtu - 3));
    }

    public void Send(SoakLane lane, int size)
    {
        byte[] body = new byte[size];
        Random.NextBytes(body);
        lane.OnSending(body);
        _ = SendMessageAsync(new UdpRawMessage(Parent.CreateMessage(body), lane.Delivery, lane.Channel));
    }

    protected override void OnMessageReceived(UdpRawMessage message)
    {
        try
        {
            SoakLane lane = Other!.LaneOf(message.DeliveryType, message.Channel);
            using (message) WhenReceived?.Invoke(lane, lane.OnReceived(message.Message.Content));
        }
        catch (Exception error)
        {
            Fault ??= error;
        }
    }
}
