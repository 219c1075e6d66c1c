/*
 * Runs a LiteNetLib client and server in one process for UdpBenchmark. Listen starts the server,
 * ConnectAsync waits until the client's peer is connected, and only then may Send be used.
 */
using System.Net;
using LiteNetLib;

namespace Tarnel.Benchmarks;

/// <summary>A connection with LiteNetLib, which is configured for the shortest delays.</summary>
internal sealed class LiteNetLink : IUdpLink
{
    private readonly EventBasedNetListener clientEvents = new();
    private readonly EventBasedNetListener serverEvents = new();
    private readonly NetManager client;
    private readonly NetManager server;
    private NetPeer? peer;

    public LiteNetLink()
    {
        // With UnsyncedEvents the library raises events from its own threads, so nobody has to
        // poll for them. UpdateTime is in milliseconds.
        client = new NetManager(clientEvents) { UnsyncedEvents = true, UpdateTime = 1 };
        server = new NetManager(serverEvents) { UnsyncedEvents = true, UpdateTime = 1 };
    }

    public string Name => "LiteNetLib";

    public IPEndPoint Listen(Action<ReadOnlySpan<byte>> received)
    {
        serverEvents.ConnectionRequestEvent += request => request.Accept();
        serverEvents.NetworkReceiveEvent += (_, reader, _, _) =>
        {
            // The span points into the reader's buffer, so the callback has to finish before
            // Recycle hands the reader back for reuse.
            received(reader.RawData.AsSpan(reader.Position, reader.AvailableBytes));
            reader.Recycle();
        };
        server.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        return new IPEndPoint(IPAddress.Loopback, server.LocalPort);
    }

    public async Task ConnectAsync(IPEndPoint receiver)
    {
        // Keeps the code after the await from running on the library's thread that raises the
        // event.
        var connected = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        clientEvents.PeerConnectedEvent += _ => connected.TrySetResult();
        client.Start();
        peer = client.Connect(receiver, "");
        await connected.Task;
    }

    public void Send(byte[] message) => peer!.Send(message, DeliveryMethod.ReliableOrdered);

    public void Dispose()
    {
        client.Stop();
        server.Stop();
    }
}
