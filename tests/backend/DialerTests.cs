using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

public sealed class DialerTests : IDisposable
{
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    private readonly TcpListener full;
    private readonly TcpClient taker = new();
    /// <summary>
    /// Ends a test that gets stuck after ten seconds, and also serves as the token that the second
    /// test cancels by hand.
    /// </summary>
    private readonly CancellationTokenSource limit = new(TimeSpan.FromSeconds(10));

    // It stands still unless it is told: nobody gets past a head start by himself.
    private readonly FakeTimeProvider clock = new();

    public DialerTests()
    {
        server.Start();
        // Port can be read only after server has started, because the system chooses it then.
        full = new TcpListener(IPAddress.Parse("127.0.0.2"), Port);
        if (!OperatingSystem.IsLinux()) return; // elsewhere these addresses may be missing, or refuse in place of keeping silent

        // With its only place taken it no longer answers.
        full.Start(backlog: 0);
        // The system completes this connection although nobody accepts it, so the call returns and
        // the place stays taken.
        taker.Connect((IPEndPoint)full.LocalEndpoint);
    }

    private int Port => ((IPEndPoint)server.LocalEndpoint).Port;

    public void Dispose()
    {
        server.Dispose();
        full.Dispose();
        taker.Dispose();
        limit.Dispose();
    }

    [Theory]
    [InlineData("answers", false)]
    [InlineData("refuses refuses answers", false)]
    [InlineData("hangs answers", true)]
    [InlineData("hangs refuses refuses answers", true)]
    public async Task Only_an_address_that_hangs_keeps_the_next_one_waiting(string addresses, bool waits)
    {
        if (!OperatingSystem.IsLinux()) return;

        Task<Socket> connecting = ConnectAsync(addresses);
        if (waits)
        {
            // While the clock stands still, the address that answers has not been dialled. One
            // step of 250 ms is enough even for "hangs refuses refuses answers", because a refusal
            // leads to the next address without a wait.
            Assert.False(server.Pending());
            clock.Advance(TimeSpan.FromMilliseconds(250));
        }

        using Socket connected = await connecting;
        Assert.Equal(server.LocalEndpoint, connected.RemoteEndPoint);
    }

    [Fact]
    public async Task Where_nobody_listens_the_refusal_is_told_and_a_request_that_is_given_up_ends()
    {
        if (!OperatingSystem.IsLinux()) return;

        var refusal = await Assert.ThrowsAsync<SocketException>(() => ConnectAsync("refuses refuses"));
        Assert.Equal(SocketError.ConnectionRefused, refusal.SocketErrorCode);

        Task<Socket> hanging = ConnectAsync("hangs refuses");
        // Brings the second address into play. It refuses while the first still hangs, so only the
        // cancellation can end the task.
        clock.Advance(TimeSpan.FromMilliseconds(250));
        limit.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => hanging);
    }

    private Task<Socket> ConnectAsync(string addresses)
    {
        IPAddress[] dialled = [.. addresses.Split(' ').Select(kind => IPAddress.Parse(kind switch
        {
            "answers" => "127.0.0.1",
            "hangs" => "127.0.0.2",
            _ => "127.0.0.3",
        }))];
        return Dialer.ConnectAsync(dialled, Port, clock, limit.Token);
    }
}
