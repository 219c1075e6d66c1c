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
    public async Task A_backend_that_is_dialled_by_address_is_asked_for_the_certificate_of_its_web_name()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var settings = new ClientSettings { WebAddress = new Uri("https://play.example:8001") };
        var client = new Brassfold.Common.Client(new NoSessions(), settings, TimeProvider.System);
        client.Start();
        Task opening = client.OpenConnectionAsync((IPEndPoint)listener.LocalEndpoint);

        string? askedFor = null;
        using (TcpClient accepted = await listener.AcceptTcpClientAsync())
        await using (var tls = new SslStream(accepted.GetStream()))
            await Assert.ThrowsAnyAsync<Exception>(() => tls.AuthenticateAsServerAsync(NoteNameAndGiveUp, state: null));
        await Assert.ThrowsAnyAsync<Exception>(() => opening);
        client.Shutdown();

        Assert.Equal("play.example", askedFor);

        ValueTask<SslServerAuthenticationOptions> NoteNameAndGiveUp(
            SslStream stream, SslClientHelloInfo hello, object? state, CancellationToken cancellation)
        {
            askedFor = hello.ServerName;
            throw new OperationCanceledException();
        }
    }

    private sealed class NoSessions : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) => throw new NotSupportedException();
    }
}
