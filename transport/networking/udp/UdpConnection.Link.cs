using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Channels;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

// This part of the class sends and handles the messages that open, maintain and close the connection.
public partial class UdpConnection : IChannelConnection
{
    private const int DeliveryTypes = (int)DeliveryType.ReliableOrdered + 1;
    private const int ChannelsOfDelivery = ChannelDescriptor.MAX_CHANNEL + 1;

    private static readonly ThreadLocal<byte[]> SendBuffer = new(() => new byte[Datagram.MaxSize]);

    private readonly ChannelBase?[] channels = new ChannelBase?[DeliveryTypes * ChannelsOfDelivery];
    private readonly ReliableChannel service;
    private readonly Pings pings;
    private readonly MtuSearch mtu;

    // On a server: the connection was accepted, but the client has not yet proven its address, which may be forged.
    private bool isWaitingForProof;
    private bool isAddressVerified;
    private bool wasOpened;

    // The number of bytes that the server may still send to a client whose address is unverified. Each received datagram sets it to the
    // size of that datagram.
    private int sendAllowance;
    private Datagram? pendingAck;

    // Whether a reliable datagram has become too large for the network. The connection is then closed, because fragments cannot be split
    // again.
    private bool isPathMtuReduced;

    ILogger IChannelConnection.Logger => logger;
    long IChannelConnection.Now => Now;

    /// <summary>Whether the other side may consider the connection open, even if this side has not reported it as open yet.</summary>
    private bool IsLinked => Connected || isWaitingForProof;

    /// <summary>
    /// Whether the connection sends pings and is kept alive by received data. This continues for a while after a disconnect request, so
    /// that the data sent before the request still arrives.
    /// </summary>
    private bool IsInUse => Connected || Now < disconnectDeadline;

    private bool IsAddressUnverified => !IsClientConnection && !isAddressVerified;

    private long Now => configuration.TimeProvider.GetTimestamp() / (configuration.TimeProvider.TimestampFrequency / 1000);

    int IChannelConnection.GetInitialResendDelay() => pings.ResendDelay;

    SocketError IChannelConnection.SendDatagram(Datagram datagram)
    {
        if (IsAddressUnverified && datagram.Type == MessageType.DeliveryAck)
        {
            pendingAck = datagram.CreateAck();
            return SocketError.Success;
        }

        SocketError error = Transmit(datagram);
        isPathMtuReduced |= error == SocketError.MessageSize && datagram.Descriptor.DeliveryType >= DeliveryType.ReliableUnordered;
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

    /// <summary>Handles a datagram from the other side and disposes it.</summary>
    internal void OnDatagram(Datagram datagram)
    {
        logger.Trace($"#{Id} received {datagram}");
        lock (sync)
        {
            int size = datagram.TotalSize;
            Statistics.PacketIn();
            Statistics.BytesIn(size);
            sendAllowance = size;

            // While a connection opens, or closes too slowly, received data does not keep it alive. Otherwise, this could take forever.
            if (IsInUse) lastReceived = Now;

            if (datagram.Type != MessageType.UserData || CanAccept(datagram)) ChannelOf(datagram.Descriptor).OnDatagram(datagram);
            else datagram.Dispose();

            if (IsAddressUnverified) RespondToUnverifiedAddress();
        }
        RaiseEvents();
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
                Close(DisconnectReason.ClosedByOtherPeer, sendsResponse: true);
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
                RespondToProbe(datagram.TotalSize);
                break;
            case MessageType.ExpandMTUSuccess when Connected:
                OnProbeAnswered(datagram);
                break;
            default:
                logger.Trace($"#{Id} got {datagram.Type} in wrong connection status: {status}. Dropping...");
                break;
        }
    }

    /// <summary>
    /// Responds to a client whose address is not verified. The server sends at most as much data as it has received. Otherwise, attackers
    /// who use a forged address could flood the owner of that address.
    /// </summary>
    private void RespondToUnverifiedAddress()
    {
        if (status == UdpConnectionStatus.InitialWaiting && !isWaitingForProof) return; // DecideOnAdmission will respond soon

        // If the client is accepted, its request is acknowledged only after its address is verified. If a response is lost, the client
        // therefore repeats the request.
        bool asksForConnection = pendingAck?.Sequence == 0 && pendingAck.Descriptor == ChannelDescriptor.ReliableService;
        if (!service.IsSettled && (asksForConnection || !isWaitingForProof)) service.Repeat();
        if (service.IsSettled && isWaitingForProof && pings.IsDue(Now)) Send(MessageType.Ping, pings.Next(Now, pings.ResendDelay));
        if (pendingAck is not null && !(asksForConnection && isWaitingForProof)) Transmit(pendingAck);
        pendingAck = null;
    }

    private void OnConnectRequest()
    {
        if (IsClientConnection || status == UdpConnectionStatus.Disconnected)
            Close(DisconnectReason.ClosedByOtherPeer, sendsResponse: true);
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
                isWaitingForProof = true;
                pings.StartAtRandomNumber();
                SendService(MessageType.ConnectResp);
            }
            else
            {
                Close(DisconnectReason.ClosedByThisPeer, sendsResponse: true);
            }
        }
    }

    private void Open()
    {
        isWaitingForProof = false;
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
            if (!isWaitingForProof) return;

            isAddressVerified = true;
            // The client's connection request is acknowledged only now, because the client's address was not verified before.
            using (Datagram ack = Create(MessageType.DeliveryAck, ChannelDescriptor.ReliableService)) Transmit(ack);
            if (Parent.TryAdmit(this)) Open();
            else SendDisconnectRequest();
        }
        else if (isWaitingForProof)
        {
            // The other side has sent a wrong ping number. A normal client always has the right one, so the connection is closed.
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

    private void RespondToProbe(int size)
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
        // The data is not trusted: a truncated or overlong number must not cause an exception.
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
        if (IsAddressUnverified)
        {
            if (size > sendAllowance) return SocketError.Success; // treated like a lost datagram
            sendAllowance -= size;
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
