using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Tarnel.Networking;

namespace Cinderlot.Host.Web;

/// <summary>Applies the connection limits to each connection before the next one is accepted.</summary>
/// <remarks>
/// If further connections were accepted before the limits are applied, connections would accumulate while all threads are busy, until the
/// process has no free file handle.
/// </remarks>
internal sealed class LimitedListenerFactory(ConnectionSlots slots, TimeProvider time) : IConnectionListenerFactory
{
    // Large enough for the longest file. The host can then pass a whole response to the operating system and close the connection. So a
    // client that reads slowly does not occupy a file handle of the host.
    private const int SendBufferSize = 128 * 1024;

    private readonly SocketTransportFactory sockets = new(
        Options.Create(new SocketTransportOptions { CreateBoundListenSocket = Bind }), NullLoggerFactory.Instance);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Listener(await sockets.BindAsync(endpoint, cancellationToken), slots, time);

    private static Socket Bind(EndPoint endpoint)
    {
        Socket listener = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
        listener.SendBufferSize = SendBufferSize; // accepted connections inherit this
        return listener;
    }

    private sealed class Listener(IConnectionListener inner, ConnectionSlots slots, TimeProvider time) : IConnectionListener
    {
        public EndPoint EndPoint => inner.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken = default)
        {
            while (true)
            {
                // Continues behind all other work of the thread pool, so that a flood of new connections does not delay existing ones.
                await Task.Yield();
                if (await inner.AcceptAsync(cancellationToken) is not { } connection) return null;

                var state = new WebConnection(time);
                connection.Features.Set(state);
                IPAddress address = ClientSubnet.Of(connection.RemoteEndPoint);
                if (slots.TryTake(address, () => state.CanBeReplaced, connection.Abort) is { } slot)
                {
                    connection.ConnectionClosed.Register(slot.Dispose);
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
