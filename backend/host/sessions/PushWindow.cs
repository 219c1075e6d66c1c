using Google.Protobuf;
using Tarnel.Rpc.Payload;

namespace Cinderlot.Host.Sessions;

/// <summary>Holds pushes back, in order, while the client is behind: with 12 waiting it would refuse one and hang up.</summary>
internal sealed class PushWindow(Func<RemotingRequest, Task> send)
{
    private const int MaxUnanswered = 8;
    private const int MaxHeldBack = 4096;

    private readonly Lock guard = new();
    private readonly HashSet<uint> unanswered = [];
    private readonly Queue<RemotingRequest> heldBack = new();
    private TaskCompletionSource? allAnswered;
    private TaskCompletionSource? allSent;

    /// <returns>False when the client is so far behind that it is not worth keeping.</returns>
    public bool TryPush(RemotingRequest push)
    {
        lock (guard)
        {
            if (heldBack.Count >= MaxHeldBack) return false;

            if (unanswered.Count < MaxUnanswered)
            {
                Send(push);
                return true;
            }

            // The session is free to change a message once it has sent it.
            if (push.Argument is IMessage message) push.Argument = message.Descriptor.Parser.ParseFrom(message.ToByteArray());
            heldBack.Enqueue(push);
            return true;
        }
    }

    public void Answered(uint requestId)
    {
        lock (guard)
        {
            if (!unanswered.Remove(requestId)) return;

            if (heldBack.TryDequeue(out RemotingRequest? next)) Send(next);
            else if (unanswered.Count == 0) allAnswered?.TrySetResult();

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
        lock (guard) heldBack.Clear();
    }

    private void Send(RemotingRequest push)
    {
        unanswered.Add(push.RequestId);
        _ = send(push);
    }
}
