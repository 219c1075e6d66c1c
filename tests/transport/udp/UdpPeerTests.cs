using System.Net.Sockets;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Exceptions;

namespace Tarnel.Tests;

public class UdpPeerTests
{
    [Fact]
    public async Task A_client_reports_its_life_in_order_and_can_connect_again()
    {
        using var server = UdpEchoServer.Listening();
        using var client = new UdpTestClient(new UdpConfigurationClient());
        var early = await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint!));
        Assert.Equal("Please call Start() first", early.Message);
        client.Start();

        await client.ConnectAsync("localhost", server.LocalEndpoint!.Port);
        var twice = await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint));
        Assert.Equal("Wrong UdpClient status Connected, Disconnected expected", twice.Message);

        await client.SendAsync([1, 2, 3]);
        await Eventually.True(() => client.Messages.Count == 1);
        Assert.Equal([1, 2, 3], client.Messages.Single().Body);

        // Nothing is left of the old connection that could be in the way of the next.
        await server.Connections.Values.Single().CloseAsync();
        await Eventually.True(() => client.Events.Count == 5);
        Assert.Equal(["Connecting", "opened", "Connected", "Disconnected", "closed: ClosedByOtherPeer"], client.Events);
        await client.ConnectAsync(server.LocalEndpoint);
        await client.DisconnectAsync();
        Assert.Equal("closed: ClosedByThisPeer", client.Events.Last());
        Assert.Equal(DisconnectReason.ClosedByThisPeer, server.Closes.First());
    }
}
