using System.Net;
using System.Net.Sockets;

namespace Tarnel.Benchmarks;

/// <summary>Bare sockets, and threads that end with them.</summary>
internal static class Loopback
{
    public static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1024 * 1024 };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    public static void Run(Action work)
    {
        void RunUntilClosed()
        {
            try
            {
                work();
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // The round is over.
            }
        }
        new Thread(RunUntilClosed) { IsBackground = true }.Start();
    }
}
