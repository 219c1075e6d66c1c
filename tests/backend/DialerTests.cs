using System.Net;
using System.Net.Sockets;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

public sealed class DialerTests
{
    [Fact]
    public async Task A_server_is_reached_past_addresses_that_refuse_or_swallow_all_packets()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere these addresses may be missing, or refuse in place of keeping silent

        (IPAddress silent, IPAddress refusing) = (IPAddress.Parse("127.0.0.2"), IPAddress.Parse("127.0.0.3"));
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        int port = ((IPEndPoint)server.LocalEndpoint).Port;

        // With its only place taken it no longer answers.
        using var full = new TcpListener(silent, port);
        full.Start(backlog: 0);
        using var taker = new TcpClient();
        await taker.ConnectAsync(silent, port);

        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        using Socket connected = await Dialer.ConnectAsync([silent, refusing, IPAddress.Loopback], port, limit.Token);

        Assert.Equal(server.LocalEndpoint, connected.RemoteEndPoint);
    }
}
