using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Networking.Tcp.Messages;
using Tarnel.Util;

namespace Tarnel.Networking.Tcp;

/// <summary>
/// An open connection of a client or server. It sends and receives frames, and reports its end exactly once with the reason.
/// </summary>
public class TcpConnection : IDisposable
{
    private readonly TcpConfigurationPeer configuration;
    private readonly ILogger logger;
    private readonly CancellationTokenSource closing = new();
    private readonly KeepAlive keepAlive;
    private readonly SimulatedLink? delayedSends;
    private readonly SimulatedLink? delayedReceipts;
    private Socket? socket;
    private Stream? stream;
    private volatile SendQueue? sendQueue;
    private volatile bool closed;

    public TcpConnection(TcpPeer parent)
    {
        Parent = parent ?? throw new ArgumentNullException(nameof(parent));
        configuration = parent.Configuration;
        Statistics = new TcpConnectionStatistics(configuration.TimeProvider);
        keepAlive = new KeepAlive(configuration, Statistics);
        if (configuration.ConnectionSimulation is { } simulation)
        {
            delayedSends = new SimulatedLink(simulation, configuration.TimeProvider);
            delayedReceipts = new SimulatedLink(simulation, configuration.TimeProvider);
        }

        logger = configuration.LogManager.GetLogger(nameof(TcpConnection));
        logger.Meta["kind"] = GetType().Name;
        logger.Meta["connection_endpoint"] = new RefLogLabel(() => RemoteEndpoint);
        logger.Meta["connected"] = new RefLogLabel(() => Connected);
        logger.Meta["closed"] = new RefLogLabel(() => closed);
        logger.Meta["latency"] = new RefLogLabel(() => Statistics.Latency.ToString());
    }

    public TcpPeer Parent { get; }
    public TcpConnectionStatistics Statistics { get; }
    public object? Tag { get; set; }
    public long Id { get; private set; }
    public bool IsClientConnection { get; private set; }
    public EndPoint? RemoteEndpoint { get; private set; }
    public DateTime Started { get; private set; }
    public DateTime? LastKeepAliveRequestReceived { get; private set; }

    /// <summary>
    /// The scheduler on which received data is read. If null, the data is read on the thread pool as soon as it arrives.
    /// </summary>
    public ConnectionScheduler? Scheduler { get; private set; }
    public bool Disposed { get; private set; }
    public bool Connected => !closed && sendQueue is not null;

    /// <summary>The number of frames that have not been sent yet.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public int SendQueueSize => sendQueue?.Count ?? 0;

    /// <summary>Cancelled when the connection closes.</summary>
    public CancellationToken CancellationToken => closing.Token;

    /// <summary>The error that closed the connection. Null while it is open and after a normal close.</summary>
    public Exception? ClosingException { get; private set; }

    /// <summary>Whether the client has not authenticated yet. A full server may close such a connection to admit another client.</summary>
    protected internal virtual bool IsUnauthenticated => false;

    /// <summary>The current maximum size of a received frame.</summary>
    protected virtual int MaxMessageSize => configuration.MaxMessageSize;

    /// <summary>
    /// Sends a message, unless it is empty. The caller keeps the message, but must not dispose it before the task completes.
    /// </summary>
    public virtual Task SendMessageAsync(RawMessage message)
    {
        ArgumentNullException.ThrowIfNull(message);
        if (message.Length == 0) return Task.CompletedTask;
        return SendMessageAsync(new TcpMessage(TcpMessageHeader.FromMessage(message, TcpMessageTypeEnum.UserData), message));
    }

    public Task SendMessageAsync(TcpMessage message)
    {
        if (!Connected) throw new InvalidOperationException($"{this} is not established");
        return Send(message);
    }

    public virtual void Close() => Close(null);

    public void Dispose()
    {
        Close(null);
        GC.SuppressFinalize(this);
    }

    public override string ToString() => $"{nameof(TcpConnection)}[id={Id}, connected={Connected}, endpoint={RemoteEndpoint}]";

    /// <summary>Takes over the socket and its stream, and raises the opened events. Does not read yet.</summary>
    internal void Init(long connectionId, Socket openSocket, Stream openStream, bool isClientConnection)
    {
        if (Disposed) throw new ObjectDisposedException(nameof(TcpConnection));

        logger.Meta["connection_id"] = Id = connectionId;
        IsClientConnection = isClientConnection;
        RemoteEndpoint = openSocket.RemoteEndPoint;
        Started = configuration.TimeProvider.GetUtcNow().UtcDateTime;
        Scheduler = (configuration as TcpConfigurationServer)?.CreateScheduler?.Invoke(RemoteEndpoint);
        socket = openSocket;
        stream = openStream;
        sendQueue = new SendQueue(openStream, configuration, Statistics, Close);
        sendQueue.Drained += keepAlive.OnDataReceived;
        logger.Info($"#{Id} initialized");

        InitVirtual();
        Parent.OnConnectionOpenedInternal(this);
    }

    /// <summary>Starts to read and handle received data. Call this once, after <see cref="Init"/>.</summary>
    internal void StartReading() => _ = ReceiveAsync(stream!, sendQueue!);

    /// <summary>
    /// Does the regular work of an open connection, such as sending keep-alives. An exception closes only this connection.
    /// </summary>
    internal void Poll()
    {
        try
        {
            if (Connected) PollEventsInternal();
        }
        catch (Exception error)
        {
            Close(error);
        }
    }

    protected virtual void InitVirtual()
    {
    }

    protected internal virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected internal virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    /// <summary>Handles a received message. An override must dispose the message.</summary>
    protected virtual void OnMessageReceived(MessageEventArgs args) => args.Message.Dispose();

    /// <summary>
    /// Releases the connection's resources. This runs once, after the closed events were sent or posted to the synchronization context.
    /// </summary>
    protected virtual void Dispose(bool disposing)
    {
    }

    protected virtual void PollEventsInternal()
    {
        if (configuration.KeepAliveEnabled) KeepPeerAlive();
        Statistics.PollEvents();

        while (delayedSends?.TakeDue() is { } send)
            CompleteWhenWritten(send);
        while (delayedReceipts?.TakeDue() is { } receipt)
            Deliver(receipt.Message);
    }

    protected void Close(Exception? error)
    {
        if (Interlocked.Exchange(ref closed, true)) return;

        // The network stream wraps errors of the socket. The original error is kept, because the log shows its code.
        ClosingException = error is IOException { InnerException: SocketException cause } ? cause : error;
        try
        {
            logger.Trace($"#{Id} closing");
            closing.CancelSafely(logger);
            DropQueuedFrames();
            DestroySocket();
            LogClosed();
            if (socket is not null) Parent.OnConnectionClosedInternal(this, ClosingException);

            Disposed = true;
            Dispose(disposing: true);
            logger.Debug($"#{Id} disposed!");
        }
        catch (Exception failure)
        {
            logger.Critical($"Exception on connection close: {failure}");
        }
    }

    private async Task ReceiveAsync(Stream source, SendQueue responses)
    {
        byte[] buffer = configuration.MemoryManager.RentArray(configuration.ReceiveBufferSize);
        using var frames = new FrameReader(configuration.MemoryManager);
        Memory<byte> unread = default;
        Action readOn = () => unread = unread[Receive(frames, unread.Span)..];
        try
        {
            // Continues on another thread. The calling thread may be the main thread, which must not be busy with received data.
            await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
            var turn = new PoolTurn();
            while (!closed)
            {
                // If a peer sends requests without reading the responses, this side stops reading until the peer has caught up.
                await responses.WaitForSpaceAsync().ConfigureAwait(false);

                ValueTask<int> read = source.ReadAsync(buffer);
                bool hasWaited = !read.IsCompleted;
                int count = await read.ConfigureAwait(false);
                if (count == 0) break;
                if (hasWaited) turn = new PoolTurn();

                keepAlive.OnDataReceived();
                Statistics.BytesIn(count);
                logger.Trace($"#{Id} recv data {count} bytes");
                unread = buffer.AsMemory(0, count);
                while (!unread.IsEmpty && !closed)
                {
                    // This task has used the thread for its full turn, so other waiting tasks run first. Task.Yield queues this task behind
                    // them, but ForceYielding would queue it before them.
                    if (turn.IsOver)
                    {
                        await Task.Yield();
                        turn = new PoolTurn();
                    }

                    if (Scheduler is null) readOn();
                    else await Scheduler.ReadAsync(readOn).ConfigureAwait(false);
                }
            }
            Close(null);
        }
        catch (Exception error)
        {
            Close(error);
        }
        finally
        {
            configuration.MemoryManager.ReturnArray(buffer);
        }
    }

    /// <returns>The number of bytes that were processed before the turn was over.</returns>
    private int Receive(FrameReader frames, ReadOnlySpan<byte> arrived)
    {
        var turn = new PoolTurn();
        int count = arrived.Length;
        while (!closed && frames.TryRead(ref arrived, MaxMessageSize, out TcpMessage frame))
        {
            Statistics.PacketIn();
            if (delayedReceipts is null) Deliver(frame);
            else if (delayedReceipts.Delay(frame) is null) frame.Dispose();
            if (turn.IsOver) break;
        }
        return count - arrived.Length;
    }

    private void Deliver(TcpMessage frame)
    {
        logger.Debug($"#{Id} received message {frame}");
        switch (frame.Header.MessageType)
        {
            case TcpMessageTypeEnum.KeepAliveResponse:
                frame.Dispose();
                keepAlive.OnResponse();
                break;
            case TcpMessageTypeEnum.KeepAliveRequest:
                frame.Dispose();
                LastKeepAliveRequestReceived = configuration.TimeProvider.GetUtcNow().UtcDateTime;
                _ = Send(TcpMessage.KeepAliveResponse);
                break;
            default:
                var args = new MessageEventArgs(this, frame.RawMessage);
                configuration.SynchronizeSafe(logger, "TcpConnection.OnMessageReceived", RaiseMessageReceived, args);
                break;
        }
    }

    private static void RaiseMessageReceived(object? state)
    {
        var args = (MessageEventArgs)state!;
        args.Connection.OnMessageReceived(args);
    }

    private Task Send(TcpMessage frame) => delayedSends is null ? Write(frame) : delayedSends.Delay(frame)?.GetTask() ?? Task.CompletedTask;

    private Task Write(TcpMessage frame)
    {
        try
        {
            logger.Debug($"#{Id} sending {frame}");
            return sendQueue!.SendAsync(frame);
        }
        catch (Exception error)
        {
            Close(error);
            return Task.CompletedTask;
        }
    }

    private void CompleteWhenWritten(TcpDelayedMessage send) => Write(send.Message).ContinueWith(send.Complete, TaskScheduler.Default);

    private void KeepPeerAlive()
    {
        if (keepAlive.TryStartRequest())
        {
            _ = Send(TcpMessage.KeepAliveRequest);
        }
        else if (keepAlive.IsPeerLost())
        {
            logger.Debug($"#{Id} KeepAliveTimeout exceeded");
            Close(new TimeoutException("KeepAliveTimeout exceeded"));
        }
    }

    private void DropQueuedFrames()
    {
        sendQueue?.Close();
        foreach (TcpDelayedMessage send in delayedSends?.Close() ?? [])
            send.Complete(Task.FromException(new ObjectDisposedException(nameof(TcpConnection))));
        foreach (TcpDelayedMessage receipt in delayedReceipts?.Close() ?? [])
            receipt.Message.Dispose();
    }

    private void DestroySocket()
    {
        logger.Debug($"#{Id} socket destroying...");
        try
        {
            socket?.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The connection has already ended, so the socket need not be shut down.
        }
        stream?.Dispose();
        socket?.Dispose();
    }

    private void LogClosed()
    {
        if (ClosingException is null)
            logger.Info($"#{Id} closed!");
        else if (ClosingException is SocketException error)
            logger.Info($"#{Id} closed with socket exception {error.SocketErrorCode}: {error.Message}");
        else
            logger.Info($"#{Id} closed with exception: {ClosingException}");
    }
}
