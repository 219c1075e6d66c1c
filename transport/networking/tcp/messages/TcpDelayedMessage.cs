using Tarnel.Util;

namespace Tarnel.Networking.Tcp.Messages;

/// <summary>A frame that the connection simulation holds back until its time has come.</summary>
internal sealed class TcpDelayedMessage(TcpMessage message, DateTimeOffset releaseTimestamp)
{
    private readonly TaskCompletionSource completion = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public TcpMessage Message => message;
    public DateTimeOffset ReleaseTimestamp => releaseTimestamp;

    public Task GetTask() => completion.Task;

    /// <summary>Passes the outcome of the real send on to whoever waits for this frame.</summary>
    public void Complete(Task send)
    {
        if (send.Exception is { } error) completion.TryFail(error.GetBaseException());
        else completion.TrySetFromTask(send);
    }
}
