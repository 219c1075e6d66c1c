using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;

namespace Cinderlot.Host.Sessions;

/// <summary>Backpressure: keeps pushes, in order, while the client is behind. With 12 waiting it would refuse one and hang up.</summary>
/// <param name="send">Writes a push at once and hands it to the connection.</param>
/// <param name="createMessage">For a push that is written down until its turn.</param>
/// <param name="maxHeldBack">How many bytes wait for one client.</param>
internal sealed class PushWindow(Func<ITarnelMessage, Task> send, Func<RpcMessage> createMessage, int maxHeldBack)
{
    private const int MaxUnanswered = 8;

    private readonly Lock guard = new();
    private readonly HashSet<uint> unanswered = [];
    private readonly Queue<HeldPush> heldBack = new();
    private int heldBytes;
    private TaskCompletionSource? allAnswered;
    private TaskCompletionSource? allSent;

    /// <returns>False when the client is so far behind that it is not worth keeping.</returns>
    public bool TryPush(RemotingRequest push)
    {
        lock (guard)
        {
            if (unanswered.Count < MaxUnanswered)
            {
                Send(push, push.RequestId);
            }
            else
            {
                var held = new HeldPush(push, createMessage());
                heldBack.Enqueue(held);
                heldBytes += held.Size;
            }

            // The session's table keeps the request until it is answered, but nobody needs the message again.
            push.Argument = null;
            return heldBytes <= maxHeldBack;
        }
    }

    public void Answered(uint requestId)
    {
        lock (guard)
        {
            if (!unanswered.Remove(requestId)) return;

            if (heldBack.TryDequeue(out HeldPush? next))
            {
                heldBytes -= next.Size;
                Send(next, next.RequestId);
            }
            else if (unanswered.Count == 0)
            {
                allAnswered?.TrySetResult();
            }

            if (heldBack.Count == 0) allSent?.TrySetResult();
        }
    }

    /// <summary>Waits, up to the limit, until nothing is held back.</summary>
    public async Task FlushAsync(TimeSpan limit)
    {
        Task sent;
        lock (guard)
        {
            if (heldBack.Count == 0) return;

            allSent = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            sent = allSent.Task;
        }

        await sent.WaitAsync(limit).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    /// <summary>Waits until the client has dealt with every push; what has not left by the limit never will.</summary>
    public async Task DrainAsync(TimeSpan limit)
    {
        Task drained;
        lock (guard)
        {
            if (unanswered.Count == 0) return;

            allAnswered = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            drained = allAnswered.Task;
        }

        await drained.WaitAsync(limit).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        lock (guard)
        {
            heldBack.Clear();
            heldBytes = 0;
        }
    }

    private void Send(ITarnelMessage push, uint requestId)
    {
        unanswered.Add(requestId);
        _ = send(push);
    }
}
