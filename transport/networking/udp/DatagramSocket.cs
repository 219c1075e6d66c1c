using System.Net;
using System.Net.Sockets;
using Tarnel.Logging;

namespace Tarnel.Networking.Udp;

/// <summary>A socket of the system. A thread that waits in a receive is woken twice as fast as a task that awaits one.</summary>
internal sealed class DatagramSocket : IDatagramSocket
{
    private const int SioUdpConnectionReset = -1744830452;

    private readonly Socket socket;
    private readonly DatagramArrived arrived;
    private readonly ILogger logger;
    private readonly int mostThreads;
    private int threads;
    private int idleThreads;
    private volatile bool isDisposed;

    private DatagramSocket(IPEndPoint local, DatagramArrived arrived, UdpConfigurationPeer configuration, ILogger logger)
    {
        (this.arrived, this.logger, mostThreads) = (arrived, logger, configuration.NetworkReceiveThreads);
        socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.ReceiveBufferSize = configuration.ReceiveBufferSize;
            socket.SendBufferSize = configuration.SendBufferSize;
            SetOption("DONT_FRAGMENT", () => socket.DontFragment = true);

            // Elsewhere a peer that has gone fails no receive.
            if (OperatingSystem.IsWindows()) SetOption("SIO_UDP_CONNRESET", () => socket.IOControl(SioUdpConnectionReset, [0], null));
            socket.Bind(local);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
        LocalEndpoint = (IPEndPoint)socket.LocalEndPoint!;
        AddThread();
    }

    public IPEndPoint LocalEndpoint { get; }

    public static DatagramSocketFactory Factory(UdpConfigurationPeer configuration, ILogger logger) =>
        (local, arrived) => new DatagramSocket(local, arrived, configuration, logger);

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

    /// <summary>Handlers may wait, and whoever they wait for may need the next datagram: then another thread receives it.</summary>
    public void PollEvents()
    {
        if (Volatile.Read(ref idleThreads) == 0 && threads < mostThreads) AddThread();
    }

    public void Dispose()
    {
        isDisposed = true;
        socket.Dispose();
    }

    private void AddThread()
    {
        threads++;
        Interlocked.Increment(ref idleThreads);
        new Thread(Receive) { IsBackground = true, Name = "Tarnel receiving" }.Start();
    }

    private void Receive()
    {
        byte[] buffer = GC.AllocateUninitializedArray<byte>(Messages.Datagram.MaxSize);
        var from = new SocketAddress(AddressFamily.InterNetwork);
        while (!isDisposed)
        {
            try
            {
                int size = socket.ReceiveFrom(buffer, SocketFlags.None, from);
                Interlocked.Decrement(ref idleThreads);
                if (!isDisposed) arrived(buffer.AsSpan(0, size), from);
                Interlocked.Increment(ref idleThreads);
            }
            catch (ObjectDisposedException)
            {
                return;
            }
            catch (SocketException error) when (!isDisposed)
            {
                if (error.SocketErrorCode is not (SocketError.ConnectionReset or SocketError.OperationAborted))
                    logger.Error($"Socket error on receive: {error.SocketErrorCode}");
            }
            catch (SocketException)
            {
                return;
            }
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
}
