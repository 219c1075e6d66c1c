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
        Socket socket = await ConnectAsync(addresses, port, TimeProvider.System, cancellation).ConfigureAwait(false);
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>Dials the addresses in their order, each once the one before has failed or had its head start.</summary>
    internal static async Task<Socket> ConnectAsync(IPAddress[] addresses, int port, TimeProvider clock, CancellationToken cancellation)
    {
        using var race = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        var attempts = new List<Task<Socket>>();
        foreach (IPAddress address in addresses)
        {
            attempts.Add(DialAsync(address, port, race));
            await Task.WhenAny(attempts[^1], Task.Delay(HeadStart, clock, race.Token)).ConfigureAwait(false);
            if (race.IsCancellationRequested) break;
        }

        Socket? first = null;
        await foreach (Task<Socket> attempt in Task.WhenEach(attempts).ConfigureAwait(false))
        {
            if (attempt.IsCanceled || attempt.Exception is not null) continue;
            if (first is null) first = attempt.Result;
            else attempt.Result.Dispose();
        }

        if (first is null) cancellation.ThrowIfCancellationRequested();
        return first ?? await attempts[^1].ConfigureAwait(false);
    }

    /// <summary>Ends the race by winning it.</summary>
    private static async Task<Socket> DialAsync(IPAddress address, int port, CancellationTokenSource race)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port, race.Token).ConfigureAwait(false);
            race.Cancel();
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
