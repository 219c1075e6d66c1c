using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>Sends messages without making the caller wait. Errors are only logged, because a broken connection closes itself.</summary>
internal sealed class Outbox(Func<ITarnelMessage, DeliveryType, int, Task> send, ILogger logger)
{
    public void Call(object methodKey, DeliveryType deliveryType, int channel)
    {
        logger.Debug($"Calling remoting method {methodKey}()");
        Send(new RemotingRequest { MethodKey = methodKey }, deliveryType, channel);
    }

    public void Call(object methodKey, object? argument, DeliveryType deliveryType, int channel)
    {
        logger.Debug($"Calling remoting method {methodKey}({argument?.GetType().FullName ?? "null"})");
        Send(new RemotingRequest { MethodKey = methodKey, HasArgument = true, Argument = argument }, deliveryType, channel);
    }

    public void Send(ITarnelMessage message, DeliveryType deliveryType, int channel) => _ = SendAsync(message, deliveryType, channel);

    private async Task SendAsync(ITarnelMessage message, DeliveryType deliveryType, int channel)
    {
        try
        {
            await send(message, deliveryType, channel).ConfigureAwait(false);
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or SocketException)
        {
            // When a player leaves, all unsent messages fail. If they were logged as errors, a client could flood the log.
            logger.Debug($"Dropped {message}: {error.Message}");
        }
        catch (Exception error)
        {
            logger.Error($"Couldn't send {message}: {error}");
        }
    }
}
