using Tarnel.Util;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>A frame that the simulation of a slow network delays until a given time.</summary>
internal sealed class TcpDelayedMessage(TcpMessage message, DateTimeOffset releaseTimestamp)
{
    private readonly TaskCompletionSource completion = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public TcpMessage Message => message;
    public DateTimeOffset ReleaseTimestamp => releaseTimestamp;

    public Task GetTask() => completion.Task;

    /// <summary>Completes the task of this frame with the result of the actual send.</summary>
    public void Complete(Task send)
    {
        if (send.Exception is { } error) completion.TryFail(error.GetBaseException());
        else completion.TrySetFromTask(send);
    }
}
