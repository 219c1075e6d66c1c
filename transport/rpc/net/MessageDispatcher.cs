using Tarnel.Networking.Messages;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net;

/// <summary>Leads what arrives through the middlewares to whoever is in charge: an authentication session, then the session.</summary>
internal sealed class MessageDispatcher
{
    private readonly Middlewares middlewares;
    private readonly RpcSerializer serializer;
    private readonly Action<Exception> fail;
    private readonly Inbox inbox;
    private readonly Inbox aside;
    private volatile RpcSessionBase? receiver;
    private volatile bool dropsLateAnswers;

    /// <param name="capacity">How many bytes may wait for their receiver.</param>
    /// <param name="capacityAside">How many more may wait that came by other ways than the handshake.</param>
    /// <param name="fail">Told of each message that could not be handled.</param>
    public MessageDispatcher(Middlewares middlewares, RpcSerializer serializer, long capacity, long capacityAside, Action<Exception> fail)
    {
        this.middlewares = middlewares;
        this.serializer = serializer;
        this.fail = fail;
        inbox = new Inbox(capacity, CanDeliver, Deliver);
        aside = new Inbox(capacityAside, () => receiver is RpcSession, Deliver);
    }

    /// <inheritdoc cref="RpcConfiguration.MaxMessageMemory"/>
    public int MaxMessageMemory { get; init; } = int.MaxValue;

    /// <summary>Takes over the next message of the handshake and of the calls after it.</summary>
    public void Add(RawMessage message) => Add(inbox, message);

    /// <summary>Takes over a message that came by another way and may have overtaken the handshake. It is for the session.</summary>
    public void AddAside(RawMessage message) => Add(aside, message);

    /// <summary>What has arrived before is answered on the way.</summary>
    public Task StartMiddlewares(CancellationToken cancellationToken)
    {
        Task start = middlewares.Start(cancellationToken);
        inbox.Flush();
        return start;
    }

    public void HandOverTo(RpcSessionBase next)
    {
        receiver = next;
        dropsLateAnswers = false;
        inbox.Flush();
        aside.Flush();
    }

    /// <summary>After a failed authentication: an answer that is still on its way belongs to no later attempt.</summary>
    public void DropLateAnswers()
    {
        dropsLateAnswers = true;
        receiver = null;
        inbox.Flush();
    }

    public void Close()
    {
        inbox.Close();
        aside.Close();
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
        ? dropsLateAnswers || receiver is not (null or AuthSessionClient { IsFinished: true })
        : middlewares.AwaitsPeer;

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
