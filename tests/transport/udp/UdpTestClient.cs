using System.Collections.Concurrent;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Tests;

/// <summary>A UDP client that records its events as text, and the messages that it receives.</summary>
internal sealed class UdpTestClient(UdpConfigurationClient configuration) : UdpClient(configuration), IDisposable
{
    public ConcurrentQueue<string> Events { get; } = new();
    public ConcurrentQueue<(byte[] Body, DeliveryType Delivery, int Channel)> Messages { get; } = new();

    public Action<UdpClientStatus>? StatusChanged { get; set; }

    public static UdpTestClient Started(Action<UdpConfigurationClient>? configure = null)
    {
        var configuration = new UdpConfigurationClient();
        configure?.Invoke(configuration);
        var client = new UdpTestClient(configuration);
        client.Start();
        return client;
    }

    public Task SendAsync(byte[] body, DeliveryType delivery = DeliveryType.ReliableOrdered, int channel = 0) =>
        Connection!.SendMessageAsync(new UdpRawMessage(CreateMessage(body), delivery, channel));

    public void Dispose() => Shutdown();

    protected override UdpConnection CreateConnection() => new Listener(this);

    protected override void OnClientStatusChanged(ClientStatusChangedEventArgs args)
    {
        Events.Enqueue(args.Status.ToString());
        StatusChanged?.Invoke(args.Status);
    }

    protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) => Events.Enqueue("opened");

    protected override void OnConnectionClosed(ConnectionClosedEventArgs args) => Events.Enqueue($"closed: {args.Reason}");

    private sealed class Listener(UdpTestClient client) : UdpConnection(client)
    {
        protected override void OnMessageReceived(UdpRawMessage message)
        {
            using (message) client.Messages.Enqueue((message.Message.ToArray(), message.DeliveryType, message.Channel));
        }
    }
}
