using System.Net;
using System.Net.Sockets;

namespace Zelkor.ZelkorLib.Service;

/// <summary>Connects to whichever of a server's addresses answers first.</summary>
/// <remarks>
/// The platform leaves an address only when it fails. On a line where IPv6 swallows all packets that takes minutes, and no request
/// lives so long.
/// </remarks>
internal static class Dialer
{
    private static readonly TimeSpan HeadStart = TimeSpan.FromMilliseconds(250);

    public static async ValueTask<Stream> ConnectAsync(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        (string host, int port) = (context.DnsEndPoint.Host, context.DnsEndPoint.Port);
        IPAddress[] addresses = await Dns.GetHostAddressesAsync(host, cancellation).ConfigureAwait(false);
        return new NetworkStream(await ConnectAsync(addresses, port, cancellation).ConfigureAwait(false), ownsSocket: true);
    }

    /// <summary>Dials the addresses in their order, each a moment after the one before.</summary>
    internal static async Task<Socket> ConnectAsync(IPAddress[] addresses, int port, CancellationToken cancellation)
    {
        using var race = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        Task<Socket>[] attempts = [.. addresses.Select((address, place) => DialAsync(address, port, place * HeadStart, race.Token))];
        Socket? first = null;
        await foreach (Task<Socket> attempt in Task.WhenEach(attempts).ConfigureAwait(false))
        {
            if (attempt.IsCanceled || attempt.Exception is not null) continue;
            race.Cancel();
            if (first is null) first = attempt.Result;
            else attempt.Result.Dispose();
        }

        return first ?? await attempts[^1].ConfigureAwait(false);
    }

    private static async Task<Socket> DialAsync(IPAddress address, int port, TimeSpan delay, CancellationToken cancellation)
    {
        await Task.Delay(delay, cancellation).ConfigureAwait(false);
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, cancellation).ConfigureAwait(false);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
