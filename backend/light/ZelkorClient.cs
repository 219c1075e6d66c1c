using Tarnel.Logging;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A web client that writes its messages to the configured log.</summary>
public class ZelkorClient(ClientConfiguration configuration, IProtocolSerializer serializer) : Client(serializer)
{
    private readonly ILogger log = configuration?.Log ?? throw new ArgumentNullException(nameof(configuration));

    protected override void LogInfo(string message) => log.Info(message);

    protected override void LogError(string message) => log.Error(message);
}
