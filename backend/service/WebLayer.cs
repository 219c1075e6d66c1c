using System.Net;
using System.Net.Sockets;
using Tarnel.Util.Pooling;

namespace Zelkor.ZelkorLib.Service;

/// <summary>Sends all HTTP requests of this library over a shared set of connections.</summary>
internal static class WebLayer
{
    public const string ProjectIdHeader = "x-zelkor-project-id";
    public const string ProjectTokenHeader = "x-zelkor-project-token";
    public const string BinaryHeader = "x-zelkor-set-binary";
    public const string Gzip = "gzip";

    // Connections are renewed regularly, so that the client finds a server whose address has changed.
    private static readonly HttpClient Http = new(new SocketsHttpHandler
    {
        ConnectCallback = ConnectByIPv4Async,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new ProxyExceptLoopback(),
        UseCookies = false,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Sends a request and reads the complete response, so that the time limit includes the body.</summary>
    /// <exception cref="HttpRequestException">
    /// The connection failed, the response was incomplete, or the request timed out or was cancelled.
    /// </exception>
    public static async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, TimeSpan timeout, CancellationToken cancellation)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        limit.CancelAfter(timeout);
        try
        {
            return await Http.SendAsync(request, HttpCompletionOption.ResponseContentRead, limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException error) when (cancellation.IsCancellationRequested)
        {
            throw new HttpRequestException("The request was aborted", error);
        }
        catch (OperationCanceledException error)
        {
            throw new HttpRequestException("The request timed out", new TimeoutException($"No answer within {timeout}", error));
        }
    }

    /// <summary>Returns an error if the status is 400 or higher. Otherwise, returns null.</summary>
    public static HttpRequestException? StatusError(HttpResponseMessage response) => response.StatusCode >= HttpStatusCode.BadRequest
        ? new($"The server answered ({(int)response.StatusCode}) {response.StatusCode}", inner: null, response.StatusCode)
        : null;

    public static string ContentEncoding(HttpResponseMessage response) =>
        response.Content.Headers.NonValidated.TryGetValues("Content-Encoding", out var values) ? values.ToString().Trim() : "";

    /// <summary>Decompresses the rest of a stream. If nothing is left, the result is empty.</summary>
    /// <exception cref="InvalidDataException">The data is not gzip or is incomplete.</exception>
    public static Stream Decompress(Stream source)
    {
        using PooledMemoryStream packed = MemoryManager.Shared.GetStream();
        source.CopyTo(packed);

        PooledMemoryStream plain = MemoryManager.Shared.GetStream();
        if (packed.Length > 0) Tarnel.Networking.Messages.Gzip.Decompress(packed.Content, plain, Array.MaxLength);
        plain.Position = 0;
        return plain;
    }

    /// <exception cref="ArgumentException">The token contains characters that are not allowed in a header.</exception>
    public static void Sign(HttpRequestMessage request, Data.Credentials project)
    {
        // The token is checked here, because TryAddWithoutValidation accepts line breaks. The text after one could become another header.
        string token = project.Token ?? "";
        if (token.Any(letter => char.IsControl(letter) || !char.IsAscii(letter)))
            throw new ArgumentException("The project token may contain only printable ASCII characters");

        request.Headers.Add(ProjectIdHeader, project.Id.ToString(System.Globalization.CultureInfo.InvariantCulture));
        request.Headers.TryAddWithoutValidation(ProjectTokenHeader, token);
    }

    // HttpClient would try IPv6 first. If the network loses IPv6 packets, that attempt takes minutes.
    private static async ValueTask<Stream> ConnectByIPv4Async(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        (string host, int port) = (context.DnsEndPoint.Host, context.DnsEndPoint.Port);
        IPAddress[] addresses = await Dns.GetHostAddressesAsync(host, cancellation).ConfigureAwait(false);
        addresses = [.. addresses.Where(address => address.AddressFamily == AddressFamily.InterNetwork)];
        if (addresses.Length == 0)
            throw new IOException($"{host} has no IPv4 address, and IPv6 is not supported. Use a name or address with IPv4");

        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(addresses, port, cancellation).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
