using System.Net;
using System.Net.Sockets;

namespace Tarnel.Benchmarks;

/// <summary>Creates plain UDP sockets, and background threads that end when they use a closed socket.</summary>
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
                // The socket was closed at the end of the round.
            }
        }
        new Thread(RunUntilClosed) { IsBackground = true }.Start();
    }
}
