using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A line between client and server that a test can hold, cut or take away.</summary>
public sealed class StreamProxy : IDisposable
{
    private readonly ConcurrentDictionary<CancellationTokenSource, bool> lines = [];
    private readonly Func<IPEndPoint> server;
    private Socket door = Bind(port: 0);
    private int connections;

    public StreamProxy(Func<IPEndPoint> server)
    {
        this.server = server;
        Port = ((IPEndPoint)door.LocalEndPoint!).Port;
        Open();
    }

    public int Port { get; }

    /// <summary>What the client sends.</summary>
    public Direction Requests { get; } = new();

    /// <summary>What the server sends: answers and pushes.</summary>
    public Direction Answers { get; } = new();

    /// <summary>How often a client has tried to connect.</summary>
    public int Connections => connections;

    public int OpenConnections => lines.Count;

    /// <summary>While set, whoever connects is hung up on.</summary>
    public bool IsServerAway { get; set; }

    /// <summary>Ends the open connections. What was held is lost, and nothing is held any more.</summary>
    public void Cut()
    {
        foreach (CancellationTokenSource line in lines.Keys) line.Cancel();
        Requests.Release();
        Answers.Release();
    }

    /// <summary>Refuses whoever connects, as a machine does on which no host runs. The port stays taken.</summary>
    public void Close()
    {
        door.Dispose();
        door = Bind(Port);
    }

    public void Open()
    {
        Socket listener = door;
        listener.Listen();

        // Neither a stage's thread nor its log has any part in this.
        using (ExecutionContext.SuppressFlow()) Task.Run(() => AcceptAsync(listener));
    }

    public void Dispose()
    {
        door.Dispose();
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
                // A process that another test is just starting holds a copy of the closed socket for a moment.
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
        var line = new CancellationTokenSource();
        lines[line] = true;
        Interlocked.Increment(ref connections);
        try
        {
            if (IsServerAway) return;

            await far.ConnectAsync(server(), line.Token);
            await Task.WhenAny(
                Requests.PumpAsync(client.GetStream(), far.GetStream(), line.Token),
                Answers.PumpAsync(far.GetStream(), client.GetStream(), line.Token));
        }
        finally
        {
            lines.TryRemove(line, out _);
        }
    }

    /// <summary>One way through the proxy.</summary>
    public sealed class Direction
    {
        // One keep-alive and the answer to another; every message is longer.
        private const int MostKeepAliveBytes = 4;

        private volatile TaskCompletionSource? held;
        private volatile TaskCompletionSource? waitedFor;
        private long bytes;

        /// <summary>How much has reached the proxy, passed on or not.</summary>
        public long Bytes => Interlocked.Read(ref bytes);

        /// <summary>Whether a message has arrived since the hold began, and waits.</summary>
        public bool IsHolding => held is { } gate && gate == waitedFor;

        /// <summary>Sees every piece, on a thread of its own, and returns what is passed on; a shorter piece is the last.</summary>
        public Func<Memory<byte>, Memory<byte>>? Tap { get; set; }

        /// <summary>Stops the next message and all that comes behind it.</summary>
        public void Hold() => held ??= new(TaskCreationOptions.RunContinuationsAsynchronously);

        public void Release() => Interlocked.Exchange(ref held, null)?.SetResult();

        internal async Task PumpAsync(Stream from, Stream to, CancellationToken cut)
        {
            byte[] buffer = new byte[64 * 1024];
            while (await from.ReadAsync(buffer, cut) is var count and > 0)
            {
                Interlocked.Add(ref bytes, count);
                if (held is { } gate && count > MostKeepAliveBytes)
                {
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
