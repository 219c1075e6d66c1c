/*
 * Stands between client and server: the client sends to the front socket, and the server sees the
 * back socket as its peer. Each direction is a Pass with two threads, one that receives and drops,
 * and one that delays and forwards.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Tarnel.Benchmarks;

/// <summary>
/// Simulates a poor network between a client and a server. It drops and delays datagrams in both directions, based on a random seed.
/// </summary>
internal sealed class Relay : IDisposable
{
    private readonly Socket front = Loopback.Open();
    private readonly Socket back = Loopback.Open();

    public Relay(IPEndPoint server, int seed, double loss, TimeSpan delay)
    {
        SocketAddress? client = null;
        Pass(front, back, from =>
        {
            client = from;
            return server.Serialize();
        }, new Random(seed), loss, delay);
        // The client's address is known by now, because the server learns of the back socket only
        // through a forwarded datagram. Each direction has its own Random, as Random may not be
        // shared between threads.
        Pass(back, front, _ => client!, new Random(seed + 1), loss, delay);
    }

    public IPEndPoint Endpoint => (IPEndPoint)front.LocalEndPoint!;

    public void Dispose()
    {
        front.Dispose();
        back.Dispose();
    }

    private static void Pass(
        Socket from, Socket to, Func<SocketAddress, SocketAddress> findTarget, Random random, double loss, TimeSpan delay)
    {
        var inTransit = new BlockingCollection<(byte[] Datagram, SocketAddress Target, long Sent)>();
        Loopback.Run(() =>
        {
            byte[] buffer = new byte[65535];
            while (true)
            {
                // A new object is needed each time, because findTarget may keep it as the address
                // for responses.
                var sender = new SocketAddress(AddressFamily.InterNetwork);
                int size = from.ReceiveFrom(buffer, SocketFlags.None, sender);
                SocketAddress target = findTarget(sender);
                // A loss of 0.05 drops about one in 20. The range copies the bytes, as the buffer
                // is used again.
                if (random.NextDouble() >= loss) inTransit.Add((buffer[..size], target, Stopwatch.GetTimestamp()));
            }
        });
        Loopback.Run(() =>
        {
            foreach ((byte[] datagram, SocketAddress target, long sent) in inTransit.GetConsumingEnumerable())
            {
                // Time spent in the queue counts towards the delay: after 15 of 40 ms, 25 remain.
                // The equal delay keeps the datagrams in order.
                TimeSpan left = delay - Stopwatch.GetElapsedTime(sent);
                if (left > TimeSpan.Zero) Thread.Sleep(left);
                to.SendTo(datagram, SocketFlags.None, target);
            }
        });
    }
}
