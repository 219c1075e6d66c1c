using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

// What both ends say to open, keep and close the link.
public partial class UdpConnection : IChannelConnection
{
    private const int DeliveryTypes = (int)DeliveryType.ReliableOrdered + 1;
    private const int ChannelsOfDelivery = ChannelDescriptor.MAX_CHANNEL + 1;

    private static readonly ThreadLocal<byte[]> SendBuffer = new(() => new byte[Datagram.MaxSize]);

    private readonly ChannelBase?[] channels = new ChannelBase?[DeliveryTypes * ChannelsOfDelivery];
    private readonly ReliableChannel service;
    private readonly Pings pings;
    private readonly MtuSearch mtu;

    // A server's: it has agreed, but whoever asked may have given somebody else's address.
    private bool awaitsProof;
    private bool isProven;
    private bool wasOpened;

    // The bytes that may go to an address which nobody has shown to be his: as many as just came from there.
    private int credit;
    private Datagram? owedAck;

    // The network carried longer datagrams once, and what was cut for them cannot be cut again.
    private bool isPathTooNarrow;

    ILogger IChannelConnection.Logger => logger;
    long IChannelConnection.Now => Now;

    /// <summary>The other side counts on the link, whether or not our user knows of it.</summary>
    private bool IsLinked => Connected || awaitsProof;

    /// <summary>What we have sent before our goodbye may still take its time, as if we were connected.</summary>
    private bool IsInUse => Connected || Now < latestGoodbye;

    private bool HasStranger => !IsClientConnection && !isProven;

    private long Now => configuration.TimeProvider.GetTimestamp() / (configuration.TimeProvider.TimestampFrequency / 1000);

    int IChannelConnection.GetInitialResendDelay() => pings.ResendDelay;

    SocketError IChannelConnection.SendDatagram(Datagram datagram)
    {
        if (HasStranger && datagram.Type == MessageType.DeliveryAck)
        {
            owedAck = datagram.CreateAck();
            return SocketError.Success;
        }

        SocketError error = Transmit(datagram);
        isPathTooNarrow |= error == SocketError.MessageSize && datagram.Descriptor.DeliveryType >= DeliveryType.ReliableUnordered;
        return error;
    }

    void IChannelConnection.ReleaseDatagram(Datagram datagram)
    {
        if (datagram.Type == MessageType.UserData)
        {
            Receive(datagram);
            return;
        }
        using (datagram) Handle(datagram);
    }

    /// <summary>Takes over a datagram that came from the other side.</summary>
    internal void OnDatagram(Datagram datagram)
    {
        logger.Trace($"#{Id} received {datagram}");
        lock (sync)
        {
            int size = datagram.TotalSize;
            Statistics.PacketIn();
            Statistics.BytesIn(size);
            credit = size;

            // Chatter must not keep a link alive that is to open or to close.
            if (IsInUse) lastSignOfLife = Now;

            if (datagram.Type != MessageType.UserData || HasRoomFor(datagram)) ChannelOf(datagram.Descriptor).OnDatagram(datagram);
            else datagram.Dispose();

            if (HasStranger) AnswerStranger();
        }
        Announce();
    }

    private void Handle(Datagram datagram)
    {
        switch (datagram.Type)
        {
            case MessageType.ConnectReq:
                OnConnectRequest();
                break;
            case MessageType.ConnectResp when status == UdpConnectionStatus.Connecting:
                Open();
                mtu.Start();
                break;
            case MessageType.DisconnectReq:
                Close(DisconnectReason.ClosedByOtherPeer, saysGoodbye: true);
                break;
            case MessageType.DisconnectResp:
                Close(status == UdpConnectionStatus.Connecting ? DisconnectReason.ClosedByOtherPeer : DisconnectReason.ClosedByThisPeer);
                break;
            case MessageType.Ping when IsLinked:
                Send(MessageType.Pong, datagram.Sequence);
                break;
            case MessageType.Pong when IsLinked:
                OnPong(datagram.Sequence);
                break;
            case MessageType.ExpandMTURequest when IsLinked:
                AnswerProbe(datagram.TotalSize);
                break;
            case MessageType.ExpandMTUSuccess when Connected:
                OnProbeAnswered(datagram);
                break;
            default:
                logger.Trace($"#{Id} got {datagram.Type} in wrong connection status: {status}. Dropping...");
                break;
        }
    }

    /// <summary>Whoever gives somebody else's address must not make us send him more than he could send himself.</summary>
    private void AnswerStranger()
    {
        if (status == UdpConnectionStatus.InitialWaiting && !awaitsProof) return; // he is answered in a moment

        // His request stays without its acknowledgement until we know him: so he repeats it if an answer of ours is lost.
        bool asksForConnection = owedAck?.Sequence == 0 && owedAck.Descriptor == ChannelDescriptor.ReliableService;
        if (!service.IsSettled && (asksForConnection || !awaitsProof)) service.Repeat();
        if (service.IsSettled && awaitsProof && pings.IsDue(Now)) Send(MessageType.Ping, pings.Next(Now, pings.ResendDelay));
        if (owedAck is not null && !(asksForConnection && awaitsProof)) Transmit(owedAck);
        owedAck = null;
    }

    private void OnConnectRequest()
    {
        if (IsClientConnection || status == UdpConnectionStatus.Disconnected)
            Close(DisconnectReason.ClosedByOtherPeer, saysGoodbye: true);
        else if (IsLinked)
            SendService(MessageType.ConnectResp);
        else if (status == UdpConnectionStatus.InitialWaiting)
            events.Add(DecideOnAdmission);
    }

    private void DecideOnAdmission()
    {
        bool isAdmitted = Parent.OnAcceptConnectionInternal(new OnAcceptConnectionEventArgs(EndPoint.EndPoint));
        lock (sync)
        {
            if (status != UdpConnectionStatus.InitialWaiting) return;

            if (isAdmitted)
            {
                awaitsProof = true;
                pings.StartAnywhere();
                SendService(MessageType.ConnectResp);
            }
            else
            {
                Close(DisconnectReason.ClosedByThisPeer, saysGoodbye: true);
            }
        }
    }

    private void Open()
    {
        awaitsProof = false;
        wasOpened = true;
        pings.Postpone(Now + configuration.KeepAliveInterval);
        ChangeStatus(UdpConnectionStatus.Connected);
        logger.Info($"#{Id} opened");
        var args = new ConnectionOpenedEventArgs(this);
        events.Add(() =>
        {
            configuration.SynchronizeSafe(logger, "UdpConnection.OnConnectionOpened", () => OnConnectionOpened(args));
            Parent.OnConnectionOpenedInternal(args);
        });
        ReleaseEarlyMessages();
    }

    private void OnPong(ushort number)
    {
        if (pings.OnPong(number, Now))
        {
            if (!awaitsProof) return;

            isProven = true;
            using (Datagram ack = Create(MessageType.DeliveryAck, ChannelDescriptor.ReliableService)) Transmit(ack); // of his request
            if (Parent.TryAdmit(this)) Open();
            else SayGoodbye();
        }
        else if (awaitsProof)
        {
            // An honest newcomer has nothing to guess.
            Close(DisconnectReason.Error);
        }
    }

    private void KeepAlive(long now)
    {
        if (IsInUse && pings.IsDue(now)) Send(MessageType.Ping, pings.Next(now, configuration.KeepAliveInterval));
    }

    private SocketError SendProbe(int size)
    {
        int filler = size - Datagram.GetHeaderSize(fragmented: false);
        using Datagram probe = Create(MessageType.ExpandMTURequest, ChannelDescriptor.UnreliableService, filler);
        probe.Length = filler;
        logger.Debug($"#{Id} expanding MTU to {size}...");
        return Transmit(probe);
    }

    private void AnswerProbe(int size)
    {
        int accepted = mtu.Accept(size);
        logger.Debug($"#{Id} MTU Successfully expanded to {accepted} by request from other side");
        using Datagram answer = Create(MessageType.ExpandMTUSuccess, ChannelDescriptor.UnreliableService, capacity: 6);
        answer.WriteVarInt(accepted);
        answer.Write(accepted < size);
        Transmit(answer);
    }

    private void OnProbeAnswered(Datagram answer)
    {
        // The other side wrote this, whoever it is: a number that is cut short, or longer than any length, must not cost an exception.
        int end = answer.Content.AsSpan().IndexOfAnyInRange((byte)0, (byte)0x7F);
        if (end is < 0 or > 2 || answer.Length < end + 2) return;

        int accepted = answer.ReadVarInt32();
        mtu.OnAnswer(accepted, stops: answer.ReadBoolean(), Now);
        logger.Debug($"#{Id} MTU is {Mtu} after an answer for {accepted}");
    }

    private void SendService(MessageType type) => _ = service.SendDatagramAsync(Create(type, ChannelDescriptor.ReliableService)).Exception;

    private void Send(MessageType type, ushort number)
    {
        using Datagram datagram = Create(type, ChannelDescriptor.UnreliableService);
        datagram.Sequence = number;
        Transmit(datagram);
    }

    private SocketError Transmit(Datagram datagram)
    {
        logger.Trace($"#{Id} sending {datagram}");
        byte[] buffer = SendBuffer.Value!;
        int size = datagram.BuildTo(buffer);
        if (HasStranger)
        {
            if (size > credit) return SocketError.Success; // as if it were lost
            credit -= size;
        }
        Statistics.PacketOut();
        Statistics.BytesOut(size);
        return socket!.Send(buffer.AsSpan(0, size), EndPoint.Address);
    }

    private Datagram Create(MessageType type, ChannelDescriptor descriptor, int capacity = 0) =>
        new(configuration.MemoryManager, capacity > 0 ? configuration.MemoryManager.GetStream(capacity) : null)
        {
            Type = type,
            Descriptor = descriptor,
        };

    private ChannelBase ChannelOf(ChannelDescriptor descriptor)
    {
        ref ChannelBase? channel = ref channels[(int)descriptor.DeliveryType * ChannelsOfDelivery + descriptor.Channel];
        return channel ??= ChannelBase.Create(descriptor, this);
    }
}
