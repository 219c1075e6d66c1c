/*
 * Runs a Tarnel UDP client and server in one process for UdpBenchmark. Listen passes the callback
 * to Receiver, which hands it to each connection it creates, and OnMessageReceived calls it with
 * the content.
 */
using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Benchmarks;

/// <summary>A connection with Tarnel and its default settings.</summary>
internal sealed class TarnelLink : IUdpLink
{
    private readonly UdpClient client = new(new UdpConfigurationClient());
    private Receiver? receiver;

    public string Name => "Tarnel";

    public IPEndPoint Listen(Action<ReadOnlySpan<byte>> received)
    {
        receiver = new Receiver(received);
        receiver.Start();
        receiver.Listen("127.0.0.1", 0);
        return receiver.LocalEndpoint!;
    }

    public Task ConnectAsync(IPEndPoint endpoint)
    {
        client.Start();
        return client.ConnectAsync(endpoint);
    }

    /// <summary>
    /// Needs a finished ConnectAsync. The task is not awaited, so this can return before the
    /// message is sent; UdpBenchmark limits the messages under way by comparing the sent with the
    /// received ones.
    /// </summary>
    public void Send(byte[] message) =>
        client.Connection!.SendMessageAsync(new UdpRawMessage(client.CreateMessage(message), DeliveryType.ReliableOrdered, 0));

    public void Dispose()
    {
        client.Shutdown();
        // The receiver exists only after Listen.
        receiver?.Shutdown();
    }

    private sealed class Receiver(Action<ReadOnlySpan<byte>> received) : UdpServer(new UdpConfigurationServer())
    {
        protected override UdpConnection CreateConnection() => new Connection(this, received);

        private sealed class Connection(UdpPeer parent, Action<ReadOnlySpan<byte>> received) : UdpConnection(parent)
        {
            protected override void OnMessageReceived(UdpRawMessage message)
            {
                // The callback must read the content before it returns, because the message is
                // disposed right after.
                using (message) received(message.Message.Content);
            }
        }
    }
}
