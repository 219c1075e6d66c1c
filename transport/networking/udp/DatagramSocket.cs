using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>A socket of the system. Its threads wait inside the receive, which wakes them twice as fast as an awaited one.</summary>
internal sealed class DatagramSocket : IDatagramSocket
{
    private const int SioUdpConnectionReset = -1744830452;

    // Fewer, and a thread that only waits for a core on a busy machine would count as stuck.
    private const int PassesUntilStuck = 10;

    private static readonly TimeSpan PauseAfterError = TimeSpan.FromMilliseconds(5);

    private readonly UdpConfigurationPeer configuration;
    private readonly ILogger logger;
    private readonly DatagramArrived arrived;
    private readonly Lock rebinding = new();
    private volatile Socket socket;
    private volatile bool isDisposed;
    private int threads;
    private int idleThreads;
    private long handled;
    private long handledAtLastPoll;
    private int passesWithoutProgress;

    public DatagramSocket(IPEndPoint local, DatagramArrived arrived, UdpConfigurationPeer configuration, ILogger logger)
    {
        this.arrived = arrived;
        this.configuration = configuration;
        this.logger = logger;
        socket = Open(local);
        LocalEndpoint = (IPEndPoint)socket.LocalEndPoint!;
    }

    public IPEndPoint LocalEndpoint { get; }

    public void Start() => AddThread();

    public SocketError Send(ReadOnlySpan<byte> datagram, SocketAddress to)
    {
        try
        {
            socket.SendTo(datagram, SocketFlags.None, to);
            return SocketError.Success;
        }
        catch (SocketException error)
        {
            return error.SocketErrorCode;
        }
        catch (ObjectDisposedException)
        {
            return SocketError.Shutdown;
        }
    }

    /// <summary>
    /// One thread is fastest for one connection. More are worth their wake-ups when there are more connections, or when a
    /// handler waits for something that only the next datagram can bring.
    /// </summary>
    public void PollEvents(int connections)
    {
        long handledByNow = Volatile.Read(ref handled);
        passesWithoutProgress = handledByNow == handledAtLastPoll ? passesWithoutProgress + 1 : 0;
        handledAtLastPoll = handledByNow;
        if (Volatile.Read(ref idleThreads) > 0 || threads >= configuration.NetworkReceiveThreads) return;
        if (threads < connections || passesWithoutProgress >= PassesUntilStuck) AddThread();
    }

    public void Dispose()
    {
        lock (rebinding) isDisposed = true;
        socket.Dispose();
    }

    private Socket Open(IPEndPoint local)
    {
        var opened = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            opened.ReceiveBufferSize = configuration.ReceiveBufferSize;
            opened.SendBufferSize = configuration.SendBufferSize;
            SetOption("DONT_FRAGMENT", () => opened.DontFragment = true);

            // Elsewhere no receive fails because a peer has gone.
            if (OperatingSystem.IsWindows()) SetOption("SIO_UDP_CONNRESET", () => opened.IOControl(SioUdpConnectionReset, [0], null));
            opened.Bind(local);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    private void SetOption(string name, Action set)
    {
        try
        {
            set();
        }
        catch (Exception error) when (error is SocketException or PlatformNotSupportedException)
        {
            logger.Debug($"{name} not supported on this platform");
        }
    }

    private void AddThread()
    {
        threads++;
        Interlocked.Increment(ref idleThreads);
        new Thread(Receive) { IsBackground = true, Name = "Tarnel receiving" }.Start();
    }

    private void Receive()
    {
        byte[] buffer = GC.AllocateUninitializedArray<byte>(Datagram.MaxSize);
        var from = new SocketAddress(AddressFamily.InterNetwork);
        while (!isDisposed)
        {
            Socket current = socket;
            try
            {
                int size = current.ReceiveFrom(buffer, SocketFlags.None, from);
                Interlocked.Decrement(ref idleThreads);
                if (!isDisposed) arrived(buffer.AsSpan(0, size), from);
                Interlocked.Increment(ref idleThreads);
                Interlocked.Increment(ref handled);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                if (!isDisposed && current == socket) Recover(current, (error as SocketException)?.SocketErrorCode);
            }
        }
    }

    private void Recover(Socket failed, SocketError? error)
    {
        if (error is SocketError.ConnectionReset or SocketError.OperationAborted) return;

        // None: it is closed, because the last attempt to bind another failed.
        if (error is SocketError.NotConnected or null)
        {
            logger.Debug("Socket has been unbound. Rebinding");
            if (!TryRebind(failed)) Thread.Sleep(PauseAfterError);
            return;
        }
        logger.Error($"Socket error on receive: {error}");
        Thread.Sleep(PauseAfterError);
    }

    /// <summary>A system that slept may have taken its sockets away. The other side knows us by our port, so it stays.</summary>
    private bool TryRebind(Socket failed)
    {
        lock (rebinding)
        {
            if (isDisposed || socket != failed) return true;

            failed.Dispose();
            try
            {
                socket = Open(LocalEndpoint);
                return true;
            }
            catch (SocketException error)
            {
                logger.Debug($"Couldn't bind {LocalEndpoint}: {error.Message}");
                return false;
            }
        }
    }
}
