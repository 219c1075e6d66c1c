using Tarnel.Networking.Tcp.Messages;
using Tarnel.Util;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Tcp;

/// <summary>
/// Writes complete frames in the order in which they were queued. Frames that are queued during a write are sent together in the next one.
/// </summary>
internal sealed class SendQueue(
    Stream stream, TcpConfigurationPeer configuration, TcpConnectionStatistics statistics, Action<Exception> onError) : IThreadPoolWorkItem
{
    // A long frame is written in parts, so that a slow peer can be distinguished from one that reads nothing.
    private const int LongestWrite = 64 * 1024;

    private readonly Lock sync = new();
    private Batch? nextBatch;
    private TaskCompletionSource? spaceAvailable;
    private long queuedBytes;
    private bool isWriting;
    private bool closed;

    /// <summary>The number of accepted frames that have not been written yet.</summary>
    public int Count { get; private set; }

    /// <summary>
    /// Raised after each write while this side waits for space in the queue. Each write shows that the peer still receives data.
    /// </summary>
    public event Action? Drained;

    private bool IsFull => queuedBytes > configuration.MaxSendQueueSize;

    /// <summary>
    /// Queues a copy of the frame, or drops it if the queue is already closed. The task completes after the write, even if the write has
    /// failed and closed the connection. The task fails only if the queue is closed while the frame waits for its turn.
    /// </summary>
    public Task SendAsync(TcpMessage frame)
    {
        ReadOnlySpan<byte> header = TcpMessageHeaderFactory.Build(frame.Header, stackalloc byte[TcpMessageHeaderFactory.MaxHeaderSize]);
        ReadOnlySpan<byte> body = frame.RawMessage is { } message ? message.Content : [];
        int size = header.Length + body.Length;

        Batch batch;
        lock (sync)
        {
            if (closed) return Task.CompletedTask;

            batch = nextBatch ?? new Batch(configuration.MemoryManager.GetStream(size));
            batch.Bytes.Write(header);
            batch.Bytes.Write(body);
            batch.Frames++;
            Count++;
            queuedBytes += size;

            if (isWriting)
            {
                nextBatch = batch;
                return (batch.Written ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
            }
            isWriting = true;
        }

        // If no other write is running, the caller's thread writes the frame, which avoids the delay of a thread switch.
        return WriteAsync(batch);
    }

    public Task WaitForSpaceAsync()
    {
        lock (sync)
        {
            if (closed || !IsFull) return Task.CompletedTask;
            return (spaceAvailable ??= new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
        }
    }

    public void Close()
    {
        lock (sync)
        {
            closed = true;
            spaceAvailable?.TrySetResult();
            if (nextBatch is null) return;

            nextBatch.Bytes.Dispose();
            nextBatch.Written?.TryFail(new ObjectDisposedException(nameof(TcpConnection)));
            Count -= nextBatch.Frames;
            nextBatch = null;
        }
    }

    void IThreadPoolWorkItem.Execute()
    {
        Batch? batch;
        lock (sync) (batch, nextBatch) = (nextBatch, null);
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
                if (Volatile.Read(ref spaceAvailable) is not null) Drained?.Invoke();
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
                spaceAvailable?.TrySetResult();
                spaceAvailable = null;
            }

            // The next batch is written on another thread. Otherwise, the thread of one sender could be busy forever with the frames of all
            // others.
            isWriting = nextBatch is not null;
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
