using System.Net;
using System.Text;
using Zelkor.ZelkorLib.Service;
using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <inheritdoc cref="IResponse"/>
public class Response : IResponse
{
    public const string CONTENT_ENCODING_GZIP = WebLayer.Gzip;
    public const string CONTENT_ENCODING_DEFLATE = "deflate";

    private const string UnknownUri = "uncknown";

    private readonly HttpResponseMessage? inner;
    private readonly CancellationToken token;
    private readonly ICompression compression = new Compression();

    public Response(HttpResponseMessage response, CancellationToken token)
    {
        inner = response ?? throw new ArgumentNullException(nameof(response));
        this.token = token;
        Uri = response.RequestMessage?.RequestUri?.ToString() ?? UnknownUri;
        Exception = WebLayer.StatusError(response);
    }

    public Response(HttpRequestException exception)
    {
        Exception = exception ?? throw new ArgumentNullException(nameof(exception));
        Uri = UnknownUri;
    }

    public virtual string Uri { get; }

    public virtual bool IsReceived => inner is not null;

    public virtual HttpRequestException? Exception { get; }

    public virtual HttpStatusCode StatusCode =>
        inner?.StatusCode ?? throw new InvalidResponseException(this, "Cannot get StatusCode while response not received");

    public virtual async Task<string> ReadBodyStringAsync()
    {
        using MemoryStream body = await HandleReadBodyAsync(unpack: true).ConfigureAwait(false);
        return Encoding.UTF8.GetString(body.GetBuffer(), 0, (int)body.Length);
    }

    public virtual async Task<Stream> ReadBodyStreamAsync() => await HandleReadBodyAsync(unpack: false).ConfigureAwait(false);

    /// <summary>Reads the body and disposes the response.</summary>
    protected async Task<MemoryStream> HandleReadBodyAsync(bool unpack)
    {
        using HttpResponseMessage response = inner
            ?? throw new InvalidResponseException(this, "Cannot read body while response not received");
        try
        {
            string encoding = WebLayer.ContentEncoding(response);
            if (encoding.Contains(CONTENT_ENCODING_DEFLATE)) throw new NotSupportedException("Deflate is not supported");

            token.ThrowIfCancellationRequested();
            Stream received = await response.Content.ReadAsStreamAsync(token).ConfigureAwait(false);
            var body = new MemoryStream();
            if (unpack && encoding.Contains(CONTENT_ENCODING_GZIP))
                await compression.DecompressGZipAsync(received, body).ConfigureAwait(false);
            else
                await received.CopyToAsync(body, token).ConfigureAwait(false);
            return body;
        }
        catch (Exception error) when (error is CompressionException or NotSupportedException or ObjectDisposedException)
        {
            throw new InvalidResponseException(this, $"Cannot read body:\r\n{error}");
        }
    }
}
