using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A response of the backend itself, which notes in the log what it decodes.</summary>
public class ZelkorResponse<T> : Response<T>
{
    private readonly ILogger? log;

    public ZelkorResponse(
        HttpResponseMessage response, ClientConfiguration configuration, IProtocolSerializer serializer, CancellationToken token)
        : base(response, serializer, token) => log = (configuration ?? throw new ArgumentNullException(nameof(ClientConfiguration))).Log;

    public ZelkorResponse(HttpRequestException exception)
        : base(exception)
    {
    }

    // Never the body itself: it may hold credentials.
    protected override Task LogDeserializedBodyAsync(Stream bodyStream)
    {
        log?.Debug($"Response body now is: {bodyStream.Length} bytes of {typeof(T).Name}");
        return Task.CompletedTask;
    }
}
