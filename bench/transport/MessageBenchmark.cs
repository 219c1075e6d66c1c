/*
 * Compares the one-way throughput of Tarnel's TCP transport with a bare socket, for a small and a
 * large payload. For each size the bare socket is measured first, because the other rows are shown
 * relative to its rate. Both paths supply MeasureAsync with a function that sends one message and
 * one that tells how many have arrived. The transport path wraps each message before sending, and
 * CountingServer unwraps it before counting, so the cost of compression or encryption at both ends
 * is included.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using TcpClient = Tarnel.Networking.Tcp.TcpClient;

namespace Tarnel.Benchmarks;

/// <summary>
/// Measures how fast messages are sent in one direction over loopback, compared with the same bytes over a plain socket with the same
/// options.
/// </summary>
internal static class MessageBenchmark
{
    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(2);

    public static async Task RunAsync()
    {
        using var cipher = new Aes128Cipher();
        cipher.SetKey(new byte[16]);

        Console.WriteLine($"{"bytes",6} {"mode",-12} {"messages/s",12} {"relative",8} {"allocated B/message",20}");
        foreach (int size in (int[])[100, 16 * 1024])
        {
            byte[] payload = Payload.OfSize(size);
            Result bare = await ThroughBareSocketAsync(payload);
            void Print(string mode, Result result) =>
                Console.WriteLine($"{size,6} {mode,-12} {result.Rate,12:N0} {result.Rate / bare.Rate,8:P0} {result.Allocated,20:N0}");

            Print("bare socket", bare);
            Print("plain", await ThroughTransportAsync(payload, message => message, message => message));
            Print("compressed", await ThroughTransportAsync(payload, message => message.Compress(), message => message.Decompress()));
            Print("encrypted", await ThroughTransportAsync(payload, plain => plain.Encrypt(cipher), secret => secret.Decrypt(cipher)));
        }
    }

    private static async Task<Result> ThroughTransportAsync(byte[] payload, Transform wrap, Transform unwrap)
    {
        var server = new CountingServer(unwrap);
        var client = new TcpClient(new TcpConfigurationClient());
        server.Start();
        server.Listen("127.0.0.1", 0);
        client.Start();
        await client.ConnectAsync(server.LocalEndpoint!);

        // The message and its wrapped form are disposed only after the send has been awaited. In
        // plain mode both are the same object, which is then disposed twice.
        Result result = await MeasureAsync(() => server.Received, async () =>
        {
            using RawMessage message = client.CreateMessage(payload);
            using RawMessage wrapped = wrap(message);
            await client.Connection!.SendMessageAsync(wrapped);
        });
        client.Shutdown();
        server.Shutdown();
        return result;
    }

    private static async Task<Result> ThroughBareSocketAsync(byte[] payload)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // NoDelay turns off Nagle's algorithm, which could hold back small messages to combine
        // them.
        using var sender = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        await sender.ConnectAsync(listener.LocalEndpoint);
        using Socket receiver = await listener.AcceptSocketAsync();

        long receivedBytes = 0;
        Task receiving = Task.Run(async () =>
        {
            Memory<byte> buffer = new byte[new TcpConfigurationClient().ReceiveBufferSize];
            // A count of 0 means that the sender has shut down its side and that all bytes have
            // been read.
            for (int count; (count = await receiver.ReceiveAsync(buffer)) > 0;)
                Interlocked.Add(ref receivedBytes, count);
        });

        // TCP keeps no message boundaries, so whole messages are derived from the bytes: 250 bytes
        // at a size of 100 count as 2.
        Result result = await MeasureAsync(() => receivedBytes / payload.Length, async () => await sender.SendAsync(payload.AsMemory()));
        // Ends the receive loop, which is awaited before the sockets are disposed.
        sender.Shutdown(SocketShutdown.Send);
        await receiving;
        return result;
    }

    /// <summary>
    /// Sends for two periods and evaluates only the second. The rate is based on messages that
    /// arrived, not on those sent, so a sender that runs ahead of its receiver gains nothing.
    /// </summary>
    private static async Task<Result> MeasureAsync(Func<long> received, Func<Task> send)
    {
        async Task SendForAWhileAsync()
        {
            for (var watch = Stopwatch.StartNew(); watch.Elapsed < Duration;)
                await send();
        }

        await SendForAWhileAsync(); // lets .NET compile the code before the measurement
        long countBefore = received();
        // Covers the threads of the whole process, so the allocations of sender and receiver are
        // both included.
        long allocatedBefore = GC.GetTotalAllocatedBytes();
        long start = Stopwatch.GetTimestamp();
        await SendForAWhileAsync();

        double count = received() - countBefore;
        // As count is a double, both divisions keep their fractions: 1,000,000 bytes for 8,000
        // messages are 125 bytes each.
        return new Result(count / Stopwatch.GetElapsedTime(start).TotalSeconds, (GC.GetTotalAllocatedBytes() - allocatedBefore) / count);
    }

    /// <summary>
    /// May return the message itself, as in plain mode, or another one that the caller must dispose
    /// too.
    /// </summary>
    private delegate RawMessage Transform(RawMessage message);

    private readonly record struct Result(double Rate, double Allocated);

    private sealed class CountingServer(Transform unwrap) : TcpServer(new TcpConfigurationServer())
    {
        private long received;

        /// <summary>
        /// Read by the measuring code while messages are still arriving, hence the volatile read
        /// here and the interlocked increment in Take.
        /// </summary>
        public long Received => Volatile.Read(ref received);

        protected override TcpConnection CreateConnection() => new Counter(this);

        private void Take(RawMessage message)
        {
            // Unwrapping comes before counting, so a message counts only when its content has been
            // restored.
            using (message) unwrap(message).Dispose();
            Interlocked.Increment(ref received);
        }

        private sealed class Counter(CountingServer server) : TcpConnection(server)
        {
            protected override void OnMessageReceived(MessageEventArgs args) => server.Take(args.Message);
        }
    }
}
