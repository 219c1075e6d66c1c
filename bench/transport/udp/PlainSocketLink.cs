/*
 * Gives UdpBenchmark a baseline without a protocol library. Listen starts two background loops:
 * one answers and delivers datagrams, the other takes the responses and frees places in the window
 * for Send. Disposing the sockets makes both loops end through Loopback.Run.
 */
using System.Net;
using System.Net.Sockets;

namespace Tarnel.Benchmarks;

/// <summary>
/// Sends datagrams over plain sockets and confirms each with a four-byte response. Up to 64 datagrams are in transit. The measured speed is
/// a reference for the reliable protocols.
/// </summary>
internal sealed class PlainSocketLink : IUdpLink
{
    private const int Window = 64;

    private readonly Socket sender = Loopback.Open();
    private readonly Socket receiver = Loopback.Open();
    private readonly SemaphoreSlim window = new(Window);
    /// <summary>
    /// Serialized once, so that Send does not have to convert the endpoint for each datagram.
    /// </summary>
    private readonly SocketAddress target;

    public PlainSocketLink() => target = receiver.LocalEndPoint!.Serialize();

    public string Name => "sockets";

    public IPEndPoint Listen(Action<ReadOnlySpan<byte>> received)
    {
        SocketAddress back = sender.LocalEndPoint!.Serialize();
        byte[] response = new byte[4];
        Receive(receiver, datagram =>
        {
            receiver.SendTo(response, SocketFlags.None, back);
            received(datagram);
        });
        Receive(sender, _ => window.Release());
        return (IPEndPoint)receiver.LocalEndPoint!;
    }

    /// <summary>
    /// The constructor has already set the target. The endpoint can be ignored, because
    /// UdpBenchmark uses this link only without a Relay.
    /// </summary>
    public Task ConnectAsync(IPEndPoint endpoint) => Task.CompletedTask;

    public void Send(byte[] message)
    {
        // Waits while 64 datagrams are unanswered. Places are freed by the loop on the sender, so
        // Listen must come first.
        window.Wait();
        sender.SendTo(message, SocketFlags.None, target);
    }

    public void Dispose()
    {
        sender.Dispose();
        receiver.Dispose();
    }

    private static void Receive(Socket socket, Action<ReadOnlySpan<byte>> received) => Loopback.Run(() =>
    {
        byte[] buffer = new byte[65535];
        var from = new SocketAddress(AddressFamily.InterNetwork);
        while (true)
            received(buffer.AsSpan(0, socket.ReceiveFrom(buffer, SocketFlags.None, from)));
    });
}
