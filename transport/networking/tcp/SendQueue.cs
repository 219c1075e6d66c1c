using Tarnel.Networking.Tcp.Messages;
using Tarnel.Util;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Tcp;

/// <summary>Writes frames whole and in the order of the calls; those that gather during one write leave together in the next.</summary>
internal sealed class SendQueue(
    Stream stream, TcpConfigurationPeer configuration, TcpConnectionStatistics statistics, Action<Exception> onError) : IThreadPoolWorkItem
{
    // A long frame leaves in pieces, so that a slow peer can be told from one that reads nothing.
    private const int LongestWrite = 64 * 1024;

    private readonly Lock sync = new();
    private Batch? gathering;
    private TaskCompletionSource? room;
    private long queuedBytes;
    private bool isWriting;
    private bool closed;

    /// <summary>Frames that were accepted and are not written yet.</summary>
    public int Count { get; private set; }

    /// <summary>Raised when the peer took bytes while the queue was too full for us to listen to it.</summary>
    public event Action? Drained;

    private bool IsFull => queuedBytes > configuration.MaxSendQueueSize;

    /// <summary>Copies the frame at once; the task ends when it was written, and fails only if the queue closed before its turn.</summary>
    public Task SendAsync(TcpMessage frame)
    {
        ReadOnlySpan<byte> header = TcpMessageHeaderFactory.Build(frame.Header, stackalloc byte[TcpMessageHeaderFactory.MaxHeaderSize]);
        ReadOnlySpan<byte> body = frame.RawMessage is { } message ? message.Content : [];
        int size = header.Length + body.Length;

        Batch batch;
        lock (sync)
        {
            if (closed) return Task.CompletedTask;

            batch = gathering ?? new Batch(configuration.MemoryManager.GetStream(size));
            batch.Bytes.Write(header);
            batch.Bytes.Write(body);
            batch.Frames++;
            Count++;
            queuedBytes += size;

            if (isWriting)
            {
                gathering = batch;
                return (batch.Written ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
            }
            isWriting = true;
        }

        // An idle connection writes on the sender's thread: no hand-over stands between a call and the socket.
        return WriteAsync(batch);
    }

    public Task WaitForRoomAsync()
    {
        lock (sync)
        {
            if (closed || !IsFull) return Task.CompletedTask;
            return (room ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
        }
    }

    public void Close()
    {
        lock (sync)
        {
            closed = true;
            room?.TrySetResult();
            if (gathering is null) return;

            gathering.Bytes.Dispose();
            gathering.Written?.TryFail(new ObjectDisposedException(nameof(TcpConnection)));
            Count -= gathering.Frames;
            gathering = null;
        }
    }

    void IThreadPoolWorkItem.Execute()
    {
        Batch? batch;
        lock (sync) (batch, gathering) = (gathering, null);
        if (batch is not null) _ = WriteAsync(batch);
    }

    private async Task WriteAsync(Batch batch)
    {
        try
        {
            ReadOnlyMemory<byte> left = batch.Bytes.Content;
            while (!left.IsEmpty)
            {
                int count = Math.Min(left.Length, LongestWrite);
                await stream.WriteAsync(left[..count]).ConfigureAwait(false);
                left = left[count..];
                statistics.BytesOut(count);
                if (Volatile.Read(ref room) is not null) Drained?.Invoke();
            }
            statistics.PacketOut(batch.Frames);
        }
        catch (Exception error)
        {
            onError(error);
        }
        Finish(batch);
    }

    private void Finish(Batch batch)
    {
        lock (sync)
        {
            Count -= batch.Frames;
            queuedBytes -= batch.Bytes.Length;
            if (!IsFull)
            {
                room?.TrySetResult();
                room = null;
            }

            // On another thread, or one sender could be kept writing for all the others without end.
            isWriting = gathering is not null;
            if (isWriting) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }
        batch.Bytes.Dispose();
        batch.Written?.TrySetResult();
    }

    private sealed class Batch(PooledMemoryStream bytes)
    {
        public PooledMemoryStream Bytes => bytes;
        public int Frames { get; set; }
        public TaskCompletionSource? Written { get; set; }
    }
}
