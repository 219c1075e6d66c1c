using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Tarnel.Networking;

namespace Cinderlot.Host.Web;

/// <summary>Gives each connection its place before the next one is accepted.</summary>
/// <remarks>Later, with all threads busy, sockets without a place would pile up until the process is out of handles.</remarks>
internal sealed class PlacedListeners(ConnectionPlaces places) : IConnectionListenerFactory
{
    // Room for the longest file: the system takes it at once and sends it alone, so whoever reads slowly holds neither place nor handle.
    private const int SendBufferSize = 128 * 1024;

    private readonly SocketTransportFactory sockets = new(
        Options.Create(new SocketTransportOptions { CreateBoundListenSocket = Bind }), NullLoggerFactory.Instance);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Listener(await sockets.BindAsync(endpoint, cancellationToken), places);

    private static Socket Bind(EndPoint endpoint)
    {
        Socket listener = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
        listener.SendBufferSize = SendBufferSize; // which each accepted one inherits
        return listener;
    }

    private sealed class Listener(IConnectionListener inner, ConnectionPlaces places) : IConnectionListener
    {
        public EndPoint EndPoint => inner.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken = default)
        {
            while (true)
            {
                // Behind all who wait for a thread: whoever knocks without end keeps nobody waiting who is in already.
                await Task.Yield();
                if (await inner.AcceptAsync(cancellationToken) is not { } connection) return null;

                var visit = new WebVisit();
                connection.Features.Set(visit);
                IPAddress address = ClientSubnet.Of(connection.RemoteEndPoint);
                if (places.TryTake(address, () => visit.CanBeSpared, connection.Abort) is { } place)
                {
                    connection.ConnectionClosed.Register(place.Dispose);
                    return connection;
                }

                connection.Abort();
                await connection.DisposeAsync();
            }
        }

        public ValueTask UnbindAsync(CancellationToken cancellationToken = default) => inner.UnbindAsync(cancellationToken);

        public ValueTask DisposeAsync() => inner.DisposeAsync();
    }
}
