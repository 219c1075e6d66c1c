/*
 * Checks that the client names the host of its web address in the TLS handshake even when it
 * connects to a bare IP address. A local listener plays the server: it reads the name from the
 * client's first handshake message and then breaks off, so the test needs neither a certificate
 * nor a session.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using Brassfold.Common.Model.Settings;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;

namespace Cinderlot.Client.Model.Tests.Connection;

public class ClientTlsTests
{
    [Fact]
    public async Task A_client_that_connects_to_an_IP_address_requests_the_TLS_certificate_for_the_name_in_its_web_address()
    {
        // Port 0 lets the system choose a free port; the client gets the real one from
        // LocalEndpoint.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var settings = new ClientSettings { WebAddress = new Uri("https://play.example:8001") };
        var client = new Brassfold.Common.Client(new NoSessions(), settings, TimeProvider.System);
        client.Start();
        Task opening = client.OpenConnectionAsync((IPEndPoint)listener.LocalEndpoint);

        string? requestedName = null;
        // Leaving this block closes the connection, so that the client's attempt, awaited next,
        // ends with an exception.
        using (TcpClient accepted = await listener.AcceptTcpClientAsync())
        await using (var tls = new SslStream(accepted.GetStream()))
            await Assert.ThrowsAnyAsync<Exception>(() => tls.AuthenticateAsServerAsync(RecordNameAndCancel, state: null));
        await Assert.ThrowsAnyAsync<Exception>(() => opening);
        client.Shutdown();

        Assert.Equal("play.example", requestedName);

        // Runs when the name has arrived but before a certificate has to be chosen. The exception
        // ends the handshake at that point.
        ValueTask<SslServerAuthenticationOptions> RecordNameAndCancel(
            SslStream stream, SslClientHelloInfo hello, object? state, CancellationToken cancellation)
        {
            requestedName = hello.ServerName;
            throw new OperationCanceledException();
        }
    }

    /// <summary>
    /// The handshake does not succeed, so no session should be requested; a request would fail with
    /// this exception.
    /// </summary>
    private sealed class NoSessions : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) => throw new NotSupportedException();
    }
}
