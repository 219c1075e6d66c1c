/*
 * Each round builds three frames from valid calls, with a chance of damage after each layer, and
 * reads the joined bytes twice: in one piece and in pieces of up to 39 bytes. Read passes them
 * through a FrameReader and Decode and turns the outcome into a text, so that both runs can be
 * compared. Each run has its own CountingPool, which reveals arrays that were not returned and
 * requests that were too large.
 */
using System.Buffers;
using System.Security.Cryptography;
using Google.Protobuf;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Rpc.Serialization;
using Tarnel.Util;
using Tarnel.Util.Pooling;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>
/// Sends randomly changed messages through all layers that read them. The environment variable TARNEL_FUZZ_ROUNDS sets the number of
/// rounds.
/// </summary>
public class FuzzTests
{
    private const int MaxSize = 64 * 1024;

    /// <summary>
    /// One of these can replace a single byte, so that a length or count turns extreme: as varints,
    /// FFFFFFFF0F is the largest 32-bit number, and a lone 80 announces a byte that may not follow.
    /// </summary>
    private static readonly byte[][] Extremes = [Hex("FFFFFFFF0F"), Hex("FFFFFFFF07"), Hex("8080808080"), Hex("FFFF03"), [0], [0x80]];

    private readonly Random random = new(1);
    private readonly Aes128Cipher cipher = new();
    private readonly byte[][] calls = [.. Vectors.List("calls").Select(call => call.Hex("bytes")), .. CallsWithEveryValue()];

    [Fact]
    public void Invalid_network_data_needs_little_memory_and_gives_the_same_result_if_it_arrives_in_parts()
    {
        // MutatedFrame encrypts and Decode decrypts with this cipher, so the key has to be set
        // before the first round.
        cipher.SetKey(new byte[16]);
        int rounds = EnvironmentVariables.GetEnvironmentVariableInt("TARNEL_FUZZ_ROUNDS", 3000);
        for (int round = 0; round < rounds; round++)
        {
            byte[] traffic = [.. MutatedFrame(), .. MutatedFrame(), .. MutatedFrame()];
            // Chunk rejects a size of 0. Adding 1 keeps the size valid even if all three frames
            // were cut down to nothing.
            string whole = Read(traffic, traffic.Length + 1);
            string split = Read(traffic, random.Next(1, 40));
            if (whole != split) Assert.Fail($"{Convert.ToHexString(traffic)} reads as {whole} and as {split}");
        }
    }

    private static IEnumerable<byte[]> CallsWithEveryValue() =>
        Vectors.List("values").Select(value => (byte[])[0xF1, 0x01, 0x0F, .. value.Hex("bytes"), 0x00, 0x0E]);

    private byte[] MutatedFrame()
    {
        // Damage done before packing or encrypting stays hidden from the outer layers, so it can
        // reach the inner parsers in a valid wrapping.
        byte[] body = Mutate(calls[random.Next(calls.Length)]);
        bool packs = random.Next(3) == 0;
        bool encrypts = random.Next(3) == 0;
        if (packs) body = Mutate(Raw(body).Compress().ToArray());
        if (encrypts) body = Mutate(Raw(body).Encrypt(cipher).ToArray());
        return Mutate(Frame(body, (byte)((packs ? 4 : 0) | (encrypts ? 8 : 0))));
    }

    private byte[] Mutate(byte[] bytes)
    {
        int at = random.Next(bytes.Length);
        int end = Math.Min(bytes.Length, at + random.Next(1, 9));
        // Draws 5 to 13 change nothing, so a plain frame, which passes here twice, stays whole in
        // at least 41% of cases (9/14 squared). An empty array has no byte to change and is
        // returned before the switch.
        return bytes.Length == 0 ? bytes : random.Next(14) switch
        {
            0 => [.. bytes[..at], (byte)(bytes[at] ^ 1 << random.Next(8)), .. bytes[(at + 1)..]],
            1 => [.. bytes[..at], .. Extremes[random.Next(Extremes.Length)], .. bytes[(at + 1)..]],
            2 => [.. bytes[..at], .. bytes[end..]],
            3 => [.. bytes[..end], .. bytes[at..]],
            4 => bytes[..at],
            _ => bytes,
        };
    }

    /// <summary>
    /// Returns the messages that a receiver reads from the bytes, followed by the type of the first error, if there is one.
    /// </summary>
    private string Read(byte[] traffic, int bytesPerRead)
    {
        var pool = new CountingPool();
        List<string> seen = [];
        try
        {
            // Disposed at the end of the try block, even after an error, so a partly received
            // frame is given back before the pool is checked.
            using var frames = new FrameReader(new MemoryManager(pool));
            foreach (byte[] piece in traffic.Chunk(bytesPerRead))
            {
                ReadOnlySpan<byte> arrived = piece;
                while (frames.TryRead(ref arrived, MaxSize, out TcpMessage frame))
                    using (frame) seen.Add(frame.RawMessage is { } body ? Decode(body) : frame.ToString());
            }
        }
        catch (Exception error) when (error is InvalidDataException or IOException or FormatException or CryptographicException
            or InvalidOperationException or ArgumentException or InvalidProtocolBufferException)
        {
            // An exception of a kind not listed above, such as IndexOutOfRangeException, is not
            // caught and fails the test.
            seen.Add(error.GetType().Name);
        }

        if (pool.RentedArrays != 0 || pool.Largest > 2 * MaxSize)
            Assert.Fail($"{Convert.ToHexString(traffic)} keeps {pool.RentedArrays} arrays and requested {pool.Largest} bytes");
        return string.Join(", ", seen);
    }

    /// <summary>
    /// An unencrypted body is disposed here and again by the caller, which relies on Dispose being
    /// repeatable.
    /// </summary>
    private string Decode(RawMessage body)
    {
        using RawMessage decrypted = body.Encrypted ? body.Decrypt(cipher) : body;
        using var message = new RpcMessage(Serializer, decrypted.Compressed ? decrypted.Decompress(MaxSize) : decrypted);
        message.ReadByte();
        ITarnelMessage payload = (MessageType)message.ReadByte() switch
        {
            MessageType.RpcResponse => new RemotingResponse(),
            MessageType.RpcResponseError => new RemotingResponseError(),
            MessageType.AuthenticateRequest => new AuthenticationRequest(),
            MessageType.AuthenticateResponse => new AuthenticationResponse(),
            _ => new RemotingRequest(),
        };
        payload.MergeFrom(message);
        return payload.ToString()!;
    }

    private sealed class CountingPool : ArrayPool<byte>
    {
        public int RentedArrays { get; private set; }
        public int Largest { get; private set; }

        public override byte[] Rent(int minimumLength)
        {
            RentedArrays++;
            // Records the requested length, not that of the array, because the shared pool may
            // hand out a larger one.
            Largest = Math.Max(Largest, minimumLength);
            return Shared.Rent(minimumLength);
        }

        public override void Return(byte[] array, bool clearArray = false)
        {
            RentedArrays--;
            Shared.Return(array);
        }
    }
}
