using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;

namespace Cinderlot.Host.Sessions;

/// <summary>
/// Sends pushes to a client, and queues them in order if the client is slow. If a client had more unprocessed pushes than it accepts, it
/// would disconnect.
/// </summary>
/// <param name="send">Serializes and sends a push.</param>
/// <param name="createMessage">Creates an empty message for serializing a queued push.</param>
/// <param name="maxQueueSize">The maximum size of the queue in bytes.</param>
internal sealed class PushWindow(Func<ITarnelMessage, Task> send, Func<RpcMessage> createMessage, int maxQueueSize)
{
    private const int MaxUnanswered = 8;

    private readonly Lock guard = new();
    private readonly HashSet<uint> unanswered = [];
    private readonly Queue<QueuedPush> queue = new();
    private int queueSize;
    private TaskCompletionSource? allAnswered;
    private TaskCompletionSource? allSent;

    /// <summary>
    /// Sends a push, or queues it if the client is slow. Returns false if the queue is full. The connection should then be closed.
    /// </summary>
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
                var queued = new QueuedPush(push, createMessage());
                queue.Enqueue(queued);
                queueSize += queued.Size;
            }

            // The session keeps the request until the client answers it. The message in it is no longer needed, so its memory is freed.
            push.Argument = null;
            return queueSize <= maxQueueSize;
        }
    }

    public void Answered(uint requestId)
    {
        lock (guard)
        {
            if (!unanswered.Remove(requestId)) return;

            if (queue.TryDequeue(out QueuedPush? next))
            {
                queueSize -= next.Size;
                Send(next, next.RequestId);
            }
            else if (unanswered.Count == 0)
            {
                allAnswered?.TrySetResult();
            }

            if (queue.Count == 0) allSent?.TrySetResult();
        }
    }

    /// <summary>Waits until the queue is empty, but not longer than the time limit.</summary>
    public async Task FlushAsync(TimeSpan limit)
    {
        Task sent;
        lock (guard)
        {
            if (queue.Count == 0) return;

            allSent = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            sent = allSent.Task;
        }

        await sent.WaitAsync(limit).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    /// <summary>Waits until the client has answered all pushes. After the time limit, the remaining ones are discarded.</summary>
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
            queue.Clear();
            queueSize = 0;
        }
    }

    private void Send(ITarnelMessage push, uint requestId)
    {
        unanswered.Add(requestId);
        _ = send(push);
    }
}
