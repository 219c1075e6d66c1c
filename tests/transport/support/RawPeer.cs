/*
 * Speaks to a server at the level of single bytes, while FrameReader splits the answers into
 * frames. Reading takes no more bytes than the current frame needs, so frame reads and
 * ExpectDisconnectAsync can follow each other on the same stream.
 */
using System.Net;
using System.Net.Sockets;
using Tarnel.Networking.Tcp.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Tests;

/// <summary>Sends and receives raw bytes over a TCP socket, so that tests can break the protocol.</summary>
internal sealed class RawPeer(Socket socket) : IDisposable
{
    private readonly NetworkStream stream = new(socket, ownsSocket: true);
    private readonly FrameReader frames = new(MemoryManager.Shared);
    /// <summary>
    /// One time limit covers the whole life of the peer and starts at its creation, not at each
    /// operation.
    /// </summary>
    private readonly CancellationTokenSource timeout = new(Eventually.Timeout);

    public static async Task<RawPeer> ConnectAsync(IPEndPoint server)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        await socket.ConnectAsync(server);
        return new RawPeer(socket);
    }

    public async Task SendAsync(byte[] bytes) => await stream.WriteAsync(bytes, timeout.Token);

    public async Task<TcpMessage> ReadFrameAsync()
    {
        byte[] next = new byte[1];
        while (true)
        {
            // Reading one byte at a time leaves the next frame in the stream. The reader keeps the
            // partial frame between rounds, and a connection that ends early throws here.
            await stream.ReadExactlyAsync(next, timeout.Token);
            ReadOnlySpan<byte> arrived = next;
            if (frames.TryRead(ref arrived, int.MaxValue, out TcpMessage frame)) return frame;
        }
    }

    public async Task<byte[]> ReadBodyAsync() => (await ReadFrameAsync()).RawMessage!.ToArray();

    public async Task ExpectDisconnectAsync()
    {
        try
        {
            // Discards what still arrives until the stream ends. If the server keeps the
            // connection open, the timeout cancels the copy and the test fails.
            await stream.CopyToAsync(Stream.Null, timeout.Token);
        }
        catch (IOException)
        {
            // The server has reset the connection. The test accepts this as a disconnect, too.
        }
    }

    public void Dispose()
    {
        stream.Dispose();
        timeout.Dispose();
    }
}
