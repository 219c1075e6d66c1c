using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A proxy between client and server. A test can delay, cut or refuse its connections.</summary>
public sealed class StreamProxy : IDisposable
{
    private readonly ConcurrentDictionary<CancellationTokenSource, bool> openConnections = [];
    private readonly Func<IPEndPoint> server;
    private Socket listener = Bind(port: 0);
    private int connectionAttempts;

    public StreamProxy(Func<IPEndPoint> server)
    {
        this.server = server;
        Port = ((IPEndPoint)listener.LocalEndPoint!).Port;
        Open();
    }

    public int Port { get; }

    /// <summary>The data that the client sends.</summary>
    public Direction Requests { get; } = new();

    /// <summary>The data that the server sends: responses and pushes.</summary>
    public Direction Responses { get; } = new();

    /// <summary>The number of connections that the proxy has accepted, including those that it closed immediately.</summary>
    public int ConnectionAttempts => connectionAttempts;

    public int OpenConnections => openConnections.Count;

    /// <summary>Whether the proxy closes each new connection immediately.</summary>
    public bool RefusesConnections { get; set; }

    /// <summary>Closes all connections. Delayed messages are lost, and later messages are no longer delayed.</summary>
    public void Cut()
    {
        foreach (CancellationTokenSource connection in openConnections.Keys) connection.Cancel();
        Requests.Release();
        Responses.Release();
    }

    /// <summary>Refuses new connections, as if no host were running. The port stays reserved.</summary>
    public void Close()
    {
        listener.Dispose();
        listener = Bind(Port);
    }

    public void Open()
    {
        Socket opened = listener;
        opened.Listen();

        // Starts the task without the context of the current test. Otherwise, the waiting task would keep the current stage in memory.
        using (ExecutionContext.SuppressFlow()) Task.Run(() => AcceptAsync(opened));
    }

    public void Dispose()
    {
        listener.Dispose();
        Cut();
    }

    private static Socket Bind(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
                return socket;
            }
            catch (SocketException taken) when (taken.SocketErrorCode == SocketError.AddressAlreadyInUse && attempt < 1000)
            {
                // Waits before the next attempt. A process that another test is starting can briefly have a copy of the closed socket,
                // which keeps the port in use.
                Thread.Sleep(10);
            }
        }
    }

    private async Task AcceptAsync(Socket listener)
    {
        while (true) _ = RelayAsync(new TcpClient { Client = await listener.AcceptAsync() });
    }

    private async Task RelayAsync(TcpClient near)
    {
        using TcpClient client = near, far = new() { NoDelay = true };
        client.NoDelay = true;
        var connection = new CancellationTokenSource();
        openConnections[connection] = true;
        Interlocked.Increment(ref connectionAttempts);
        try
        {
            if (RefusesConnections) return;

            await far.ConnectAsync(server(), connection.Token);
            await Task.WhenAny(
                Requests.PumpAsync(client.GetStream(), far.GetStream(), connection.Token),
                Responses.PumpAsync(far.GetStream(), client.GetStream(), connection.Token));
        }
        finally
        {
            openConnections.TryRemove(connection, out _);
        }
    }

    /// <summary>The data that flows through the proxy in one direction. A test can delay or change it.</summary>
    public sealed class Direction
    {
        // A keep-alive message has 2 bytes, and two of them can arrive together. All other messages are longer than this.
        private const int MaxKeepAliveBytes = 4;

        private volatile TaskCompletionSource? held;
        private volatile TaskCompletionSource? waitedFor;
        private long bytes;

        /// <summary>The number of bytes that the proxy has read, even if it has not forwarded them yet.</summary>
        public long Bytes => Interlocked.Read(ref bytes);

        /// <summary>Whether the proxy is delaying a message that has arrived.</summary>
        public bool IsHolding => held is { } gate && gate == waitedFor;

        /// <summary>
        /// An optional function that receives each piece of data and returns the data to forward. If it returns fewer bytes, the proxy
        /// forwards them and then closes the connection. Runs on other threads.
        /// </summary>
        public Func<Memory<byte>, Memory<byte>>? Tap { get; set; }

        /// <summary>
        /// Delays the next message and everything after it until <see cref="Release"/> is called. Keep-alive messages that arrive before
        /// this message are still forwarded.
        /// </summary>
        public void Hold() => held ??= new(TaskCreationOptions.RunContinuationsAsynchronously);

        public void Release() => Interlocked.Exchange(ref held, null)?.SetResult();

        internal async Task PumpAsync(Stream from, Stream to, CancellationToken cut)
        {
            byte[] buffer = new byte[64 * 1024];
            while (await from.ReadAsync(buffer, cut) is var count and > 0)
            {
                Interlocked.Add(ref bytes, count);
                if (held is { } gate && count > MaxKeepAliveBytes)
                {
                    // If a test cuts this connection and then holds the next one, the last message of this connection must not count.
                    cut.ThrowIfCancellationRequested();
                    waitedFor = gate;
                    await gate.Task.WaitAsync(cut);
                }

                Memory<byte> piece = Tap?.Invoke(buffer.AsMemory(0, count)) ?? buffer.AsMemory(0, count);
                await to.WriteAsync(piece, cut);
                if (piece.Length < count) return;
            }
        }
    }
}
