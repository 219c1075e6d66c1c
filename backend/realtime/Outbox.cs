using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;

namespace Zelkor.ZelkorLib.Realtime;

/// <summary>Sends what nobody waits for: a failure is only written down, since the other side's connection closes by itself.</summary>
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
            // All that was under way ends here when a player leaves; as errors it would let him flood the log.
            logger.Debug($"Dropped {message}: {error.Message}");
        }
        catch (Exception error)
        {
            logger.Error($"Couldn't send {message}: {error}");
        }
    }
}
