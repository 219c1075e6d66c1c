using Tarnel.Logging;
using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Middleware;

/// <summary>Compresses outgoing messages from a given size on, and decompresses incoming ones.</summary>
public sealed class CompressionMiddleware(int compressionThreshold, IMiddlewareConnection connection, ILogManager logManager) : IMiddleware
{
    private readonly IMiddlewareConnection connection = connection ?? throw new ArgumentNullException(nameof(connection));
    private readonly ILogger logger = logManager.GetLogger(nameof(CompressionMiddleware));

    public bool WaitsForPeer => false;

    public Task Start(CancellationToken cancellationToken)
    {
        logger.Meta["connection_id"] = connection.Id;
        return Task.CompletedTask;
    }

    public void MiddlewareMessage(RawMessage message)
    {
    }

    public RawMessage SendMessage(RawMessage message)
    {
        if (message.Length < compressionThreshold) return message;

        using (message)
        {
            logger.Trace($"#{connection.Id} message {message} size exceeds compression threshold {compressionThreshold}, compressing it");
            RawMessage packed = message.Compress();
            logger.Trace($"#{connection.Id} compressed {message} to {packed}");
            return packed;
        }
    }

    public RawMessage ReceiveMessage(RawMessage message)
    {
        ArgumentNullException.ThrowIfNull(message);
        if (!message.Compressed) return message;

        using (message)
        {
            RawMessage unpacked = message.Decompress(connection.MaxUnpackedMessageSize);
            logger.Trace($"#{connection.Id} decompressed {message} to {unpacked}");
            return unpacked;
        }
    }
}
