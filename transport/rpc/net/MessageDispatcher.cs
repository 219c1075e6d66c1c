using Tarnel.Networking.Messages;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net;

/// <summary>
/// Passes incoming messages through the middlewares to their receiver: first an authentication session, then the actual session.
/// </summary>
internal sealed class MessageDispatcher
{
    private readonly Middlewares middlewares;
    private readonly RpcSerializer serializer;
    private readonly Action<Exception> fail;
    private readonly Inbox inbox;
    private readonly Inbox otherChannels;
    private volatile RpcSessionBase? receiver;
    private volatile bool dropsLateResponses;

    /// <param name="capacity">The maximum size of messages that wait for their receiver, in bytes.</param>
    /// <param name="capacityOfOtherChannels">
    /// The maximum size of the waiting messages on channels that the handshake does not use, in bytes.
    /// </param>
    /// <param name="fail">Called with the error if a message could not be handled.</param>
    public MessageDispatcher(
        Middlewares middlewares, RpcSerializer serializer, long capacity, long capacityOfOtherChannels, Action<Exception> fail)
    {
        this.middlewares = middlewares;
        this.serializer = serializer;
        this.fail = fail;
        inbox = new Inbox(capacity, CanDeliver, Deliver);
        otherChannels = new Inbox(capacityOfOtherChannels, () => receiver is RpcSession, Deliver);
    }

    /// <inheritdoc cref="RpcConfiguration.MaxMessageMemory"/>
    public int MaxMessageMemory { get; init; } = int.MaxValue;

    /// <summary>Handles a message from the channel of the handshake, which later transmits the calls.</summary>
    public void Add(RawMessage message) => Add(inbox, message);

    /// <summary>
    /// Handles a message from another channel. It may have arrived before the handshake ended, so it waits for the session.
    /// </summary>
    public void AddFromOtherChannel(RawMessage message) => Add(otherChannels, message);

    /// <summary>Starts the middlewares, which also handle the messages that have already arrived.</summary>
    public Task StartMiddlewares(CancellationToken cancellationToken)
    {
        Task start = middlewares.Start(cancellationToken);
        inbox.Flush();
        return start;
    }

    public void SwitchTo(RpcSessionBase next)
    {
        receiver = next;
        dropsLateResponses = false;
        inbox.Flush();
        otherChannels.Flush();
    }

    /// <summary>
    /// Drops messages until there is a new receiver. After a failed authentication, a late response must not reach the next attempt.
    /// </summary>
    public void DropLateResponses()
    {
        dropsLateResponses = true;
        receiver = null;
        inbox.Flush();
    }

    public void Close()
    {
        inbox.Close();
        otherChannels.Close();
    }

    private void Add(Inbox target, RawMessage message)
    {
        try
        {
            target.Add(message);
        }
        catch (InvalidDataException error)
        {
            fail(error);
        }
    }

    private bool CanDeliver() => middlewares.IsStarted
        ? dropsLateResponses || receiver is not (null or AuthSessionClient { IsFinished: true })
        : middlewares.WaitsForPeer;

    private void Deliver(RawMessage arrived)
    {
        try
        {
            if (receiver is { HasFinished: true } || middlewares.ProcessRecvMessage(arrived) is not { } plain) return;

            using var message = new RpcMessage(serializer, plain)
            {
                Guard = receiver is { } reader ? new MessageGuard(reader.Expects, MaxMessageMemory) : null,
            };
            receiver?.OnMessage(message);
        }
        catch (Exception error)
        {
            fail(error);
        }
        finally
        {
            arrived.Dispose();
        }
    }
}
