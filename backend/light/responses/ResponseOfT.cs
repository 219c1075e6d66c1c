using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <inheritdoc cref="IResponse{T}"/>
public class Response<T> : Response, IResponse<T>
{
    private readonly IProtocolSerializer? serializer;

    public Response(HttpResponseMessage response, IProtocolSerializer serializer, CancellationToken token)
        : base(response, token) => this.serializer = serializer ?? throw new ArgumentNullException(nameof(serializer));

    public Response(HttpRequestException exception)
        : base(exception)
    {
    }

    public virtual async Task<T> ReadBodyAsync()
    {
        using MemoryStream body = await HandleReadBodyAsync(unpack: true).ConfigureAwait(false);
        try
        {
            await LogDeserializedBodyAsync(body).ConfigureAwait(false);
            body.Position = 0;
            return await serializer!.DeserializeAsync<T>(body).ConfigureAwait(false); // a received response always has a serializer
        }
        catch (Exception error)
        {
            throw new SerializationException($"Cannot deserialize body object:\r\n{error}");
        }
    }

    protected virtual Task LogDeserializedBodyAsync(Stream bodyStream) => Task.CompletedTask;
}
