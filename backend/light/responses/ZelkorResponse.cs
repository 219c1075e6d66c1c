using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A response from the backend. It logs the size and type of each decoded object.</summary>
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

    // The body itself is not logged, because it may contain credentials.
    protected override Task LogDeserializedBodyAsync(Stream bodyStream)
    {
        log?.Debug($"Response body now is: {bodyStream.Length} bytes of {typeof(T).Name}");
        return Task.CompletedTask;
    }
}
