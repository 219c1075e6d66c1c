using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A POST request that sends one encoded object to the backend.</summary>
public class ZelkorPostRequest<T> : ZelkorRequest, IPostRequest<T>
{
    private readonly IProtocolSerializer serializer;

    public ZelkorPostRequest(string requestUriString, ClientConfiguration configuration, IProtocolSerializer serializer)
        : base(requestUriString, configuration)
    {
        this.serializer = serializer ?? throw new ArgumentNullException(nameof(serializer));
        Inner.Method = HttpMethod.Post;
    }

    /// <summary>Encodes the body, which <c>GetResponseAsync</c> then sends.</summary>
    public virtual async Task WriteBodyAsync(T bodyObject)
    {
        ArgumentNullException.ThrowIfNull(bodyObject);
        if (Inner.Headers.TransferEncodingChunked is true)
            throw new InvalidRequestException(this, "Cannot get request stream:\r\nThe body was written already");

        try
        {
            using Stream encoded = await SerializeBodyObjectAsync(bodyObject).ConfigureAwait(false);
            using var body = new MemoryStream();
            encoded.Position = 0;
            await encoded.CopyToAsync(body).ConfigureAwait(false);
            Inner.Content = new ByteArrayContent(body.ToArray());
            Inner.Headers.TransferEncodingChunked = true;
        }
        catch (SerializationException error)
        {
            throw new InvalidRequestException(this, $"Cannot write body ({typeof(T).FullName}):\r\n{error.Message}");
        }
    }

    private async Task<Stream> SerializeBodyObjectAsync(T bodyObject)
    {
        try
        {
            return await serializer.SerializeAsync(bodyObject).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            throw new SerializationException($"Cannot serialize body object:\r\n{error}");
        }
    }
}
