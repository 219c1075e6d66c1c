using Zelkor.ZelkorLib.Service;
using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <summary>Creates a response object from the server's response.</summary>
public delegate T GetResponseDelegate<out T>(HttpResponseMessage response);

/// <summary>Creates a response object if the request failed or was cancelled before the complete response arrived.</summary>
public delegate T GetResponseFallbackDelegate<out T>(HttpRequestException exception);

/// <summary>The base class for all requests of the web <see cref="Client"/>. Each request can be sent only once.</summary>
public abstract class Request : IRequest
{
    public const string CONTENT_ENCODING_GZIP = WebLayer.Gzip;

    protected Request(string requestUriString, CancellationToken token = default)
    {
        ArgumentNullException.ThrowIfNull(requestUriString);
        Uri = requestUriString;
        Token = token;
        try
        {
            var address = new Uri(requestUriString);
            if (address.Scheme is not ("http" or "https")) throw new NotSupportedException($"The scheme {address.Scheme} is not supported");
            Inner = new HttpRequestMessage(HttpMethod.Get, address);
        }
        catch (Exception error) when (error is NotSupportedException or UriFormatException)
        {
            throw new InvalidRequestException(this, $"Cannot write header:\r\n{error}");
        }

        Inner.Headers.AcceptEncoding.ParseAdd(CONTENT_ENCODING_GZIP);
    }

    public string Uri { get; }

    protected HttpRequestMessage Inner { get; }

    protected CancellationToken Token { get; }

    protected TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(100);

    public virtual Task<Response> GetResponseAsync() =>
        SendAsync(response => new Response(response, Token), failure => new Response(failure));

    public virtual Task<Response<T>> GetResponseAsync<T>(IProtocolSerializer serializer) =>
        SendAsync(response => new Response<T>(response, serializer, Token), failure => new Response<T>(failure));

    /// <summary>
    /// Requests a body without compression. Otherwise, a proxy could compress it, and the caller would not get the original bytes.
    /// </summary>
    internal void RequestUncompressedBody()
    {
        Inner.Headers.AcceptEncoding.Clear();
        Inner.Headers.AcceptEncoding.ParseAdd("identity");
    }

    protected async Task<T> SendAsync<T>(GetResponseDelegate<T> answered, GetResponseFallbackDelegate<T> failed)
    {
        HttpResponseMessage response;
        try
        {
            response = await WebLayer.SendAsync(Inner, Timeout, Token).ConfigureAwait(false);
        }
        catch (HttpRequestException failure)
        {
            return failed(failure);
        }
        catch (InvalidOperationException error)
        {
            throw new InvalidRequestException(this, $"Cannot get (begin) request stream:\r\n{error}");
        }

        try
        {
            return answered(response);
        }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException)
        {
            response.Dispose();
            throw new InvalidRequestException(this, $"Cannot get (end) request stream:\r\n{error}");
        }
    }
}
