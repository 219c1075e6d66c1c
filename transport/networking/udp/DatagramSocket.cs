using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>
/// A UDP socket of the system. Its threads block while they wait for data, because they then wake up twice as fast as with an asynchronous
/// method.
/// </summary>
internal sealed class DatagramSocket : IDatagramSocket
{
    private const int SioUdpConnectionReset = -1744830452;

    // If all threads are busy and the last datagram was handled at least this number of polls ago, the threads are considered blocked. With
    // a lower number, this would happen more often if they only wait for a processor core on a busy computer.
    private const int PollsUntilStuck = 10;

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
    private int pollsWithoutProgress;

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
    /// Adds a thread if all threads are busy and there are more connections than threads. Also adds a thread if the others seem to be
    /// blocked, because their handlers may wait for data that only the next datagram contains.
    /// </summary>
    public void PollEvents(int connections)
    {
        long handledByNow = Volatile.Read(ref handled);
        pollsWithoutProgress = handledByNow == handledAtLastPoll ? pollsWithoutProgress + 1 : 0;
        handledAtLastPoll = handledByNow;
        if (Volatile.Read(ref idleThreads) > 0 || threads >= configuration.NetworkReceiveThreads) return;
        if (threads < connections || pollsWithoutProgress >= PollsUntilStuck) AddThread();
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

            // On Windows, a receive would fail after a peer has closed its socket. This option prevents the error.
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

        // Without an error code, the socket was already closed: TryRebind closed it, but could not open a new one or is still opening it.
        if (error is SocketError.NotConnected or null)
        {
            logger.Debug("Socket has been unbound. Rebinding");
            if (!TryRebind(failed)) Thread.Sleep(PauseAfterError);
            return;
        }
        logger.Error($"Socket error on receive: {error}");
        Thread.Sleep(PauseAfterError);
    }

    /// <summary>
    /// Opens a new socket, because the system may have closed the old one while the computer slept. The port stays the same, because the
    /// other side identifies this peer by it.
    /// </summary>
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
