using System.Net;
using System.Net.Sockets;
using Tarnel.Util.Pooling;

namespace Zelkor.ZelkorLib.Service;

/// <summary>The one pool of HTTP connections beneath the web API service and the light web client.</summary>
internal static class WebLayer
{
    public const string ProjectIdHeader = "x-zelkor-project-id";
    public const string ProjectTokenHeader = "x-zelkor-project-token";
    public const string BinaryHeader = "x-zelkor-set-binary";
    public const string Gzip = "gzip";

    // Connections are renewed now and then so that a moved server is found again.
    private static readonly HttpClient Http = new(new SocketsHttpHandler
    {
        ConnectCallback = ConnectAsync,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new ProxyBeyondLoopback(),
        UseCookies = false,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Sends a request and takes in the whole answer, so that the time limit covers the body too.</summary>
    /// <exception cref="HttpRequestException">No whole answer came: refused, cut short, timed out or cancelled.</exception>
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

    /// <summary>The error that a status from 400 on stands for; null for a lower one.</summary>
    public static HttpRequestException? StatusError(HttpResponseMessage response) => response.StatusCode >= HttpStatusCode.BadRequest
        ? new($"The server answered ({(int)response.StatusCode}) {response.StatusCode}", inner: null, response.StatusCode)
        : null;

    public static string ContentEncoding(HttpResponseMessage response) =>
        response.Content.Headers.NonValidated.TryGetValues("Content-Encoding", out var values) ? values.ToString().Trim() : "";

    /// <summary>Unpacks the rest of a stream; where nothing is left, nothing comes out.</summary>
    /// <exception cref="InvalidDataException">It is no gzip data, or it breaks off, which the platform alone would let pass.</exception>
    public static Stream Unpack(Stream source)
    {
        using PooledMemoryStream packed = MemoryManager.Shared.GetStream();
        source.CopyTo(packed);

        PooledMemoryStream plain = MemoryManager.Shared.GetStream();
        if (packed.Length > 0) Tarnel.Networking.Messages.Gzip.Unpack(packed.Content, plain, Array.MaxLength);
        plain.Position = 0;
        return plain;
    }

    /// <exception cref="ArgumentException">The token cannot stand in a header.</exception>
    public static void Sign(HttpRequestMessage request, Data.Credentials project)
    {
        // Checked here because the framework's own complaint may quote the value.
        string token = project.Token ?? "";
        if (token.Any(letter => char.IsControl(letter) || !char.IsAscii(letter)))
            throw new ArgumentException("The project token holds characters that a header cannot carry");

        request.Headers.Add(ProjectIdHeader, project.Id.ToString(System.Globalization.CultureInfo.InvariantCulture));
        request.Headers.TryAddWithoutValidation(ProjectTokenHeader, token);
    }

    // By IPv4, as for calls: the platform would try IPv6 first, and on a line that swallows its packets for minutes.
    private static async ValueTask<Stream> ConnectAsync(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, cancellation).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
