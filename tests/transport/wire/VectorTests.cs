/*
 * Runs the shared examples group by group, from single numbers up to a recorded conversation.
 * Numbers, frames, values and calls are checked both ways, by writing the expected bytes and by
 * reading them. Compression is only checked by reading, because compressors may pack the same body
 * differently. The key exchange becomes repeatable because Exchange hands out recorded draws.
 * Calls and values end in AssertValue, which knows how each kind of value is noted in the JSON.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using Google.Protobuf;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp.Messages;
using Tarnel.Rpc;
using Tarnel.Rpc.Cryptography;
using Tarnel.Rpc.Payload;
using Tarnel.Util.Pooling;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>
/// Compares the bytes that the library writes and reads with the examples of the independent Python peer, for every layer of the TCP
/// protocol.
/// </summary>
public class VectorTests
{
    [Fact]
    public void Serialized_numbers_match_the_protocol_examples()
    {
        // T follows from the return type of the read function and then selects the overload of
        // WriteVarInt, so the signed checks use the signed form.
        Check("unsigned", (message, value) => message.WriteVarInt(value), message => message.ReadVarUInt64());
        Check("signed32", (message, value) => message.WriteVarInt(value), message => message.ReadVarInt32());
        Check("signed64", (message, value) => message.WriteVarInt(value), message => message.ReadVarInt64());

        static void Check<T>(string kind, Action<IRawMessage, T> write, Func<IRawMessage, T> read) where T : IParsable<T> =>
            Assert.All(Vectors.GetProperty("numbers").List(kind), pair =>
            {
                T value = T.Parse(pair[0].GetString()!, CultureInfo.InvariantCulture);
                byte[] bytes = Hex(pair[1].GetString()!);
                Assert.Equal(bytes, Written(message => write(message, value)));
                Assert.Equal(value, read(Raw(bytes)));
            });
    }

    [Fact]
    public void Whole_and_split_frames_match_the_protocol_examples() => Assert.All(Vectors.GetProperty("frames").List("good"), example =>
    {
        byte[] bytes = example.Hex("frame");
        byte[] body = example.Hex("body");
        var kind = (TcpMessageTypeEnum)example.GetProperty("kind").GetByte();
        var header = new TcpMessageHeader(body.Length, kind, (TcpMessageFlagsEnum)example.GetProperty("flags").GetByte());
        Assert.Equal(bytes, (byte[])[.. TcpMessageHeaderFactory.Build(header, new byte[5]), .. body]);

        using var reader = new FrameReader(MemoryManager.Shared);
        // Cuts the frame at each position, from nothing to all but the last byte. The first part
        // may not yield a frame, and the reader has to keep it until the second arrives. One
        // reader serves all cuts, so bytes left over from one frame would spoil the next.
        for (int cut = 0; cut < bytes.Length; cut++)
        {
            ReadOnlySpan<byte> first = bytes.AsSpan(..cut);
            // The 0x55 acts as the start of a following frame, which the reader must leave in the
            // span.
            ReadOnlySpan<byte> second = [.. bytes[cut..], 0x55];
            Assert.False(reader.TryRead(ref first, maxSize: 300, out _));
            Assert.True(reader.TryRead(ref second, maxSize: 300, out TcpMessage frame));
            Assert.Equal(header, TcpMessageHeader.FromMessage(frame.RawMessage, frame.Header.MessageType));
            Assert.Equal(body, frame.RawMessage?.ToArray() ?? []);
            Assert.Equal(1, second.Length);
        }
    });

    [Fact]
    public void Compressed_data_matches_the_protocol_example()
    {
        JsonElement example = Vectors.GetProperty("packing");
        Assert.Equal(example.Hex("body"), Raw(example.Hex("packed"), compressed: true).Decompress().ToArray());
    }

    [Fact]
    public void Encrypted_data_matches_the_protocol_examples_except_for_the_random_padding() => Assert.All(
    Vectors.GetProperty("cipher").List("cases"), example =>
    {
        byte[] expected = example.Hex("encrypted");
        using ICipher cipher = example.Hex("key").Length == 16 ? new Aes128Cipher() : new Aes256Cipher();
        cipher.SetKey(example.Hex("key"));

        RawMessage ours = Raw(example.Hex("body")).Encrypt(cipher);
        // Padding only affects the last AES block of 16 bytes, so everything before it has to be
        // equal. Decrypting both versions then shows that the padding of either side is
        // understood.
        Assert.Equal(expected[..^16], ours.ToArray()[..^16]);
        Assert.Equal(example.Hex("body"), ours.Decrypt(cipher).ToArray());
        Assert.Equal(example.Hex("body"), Raw(expected, encrypted: true).Decrypt(cipher).ToArray());
    });

    [Theory]
    [InlineData(128)]
    [InlineData(256)]
    [InlineData(384)]
    public void The_key_exchange_matches_the_protocol_examples(
        int bits) => Assert.All(Vectors.GetProperty("key_exchange").List("cases"), example =>
    {
        KeyRecorder clientCipher = new(bits), serverCipher = new(bits);
        DiffieHellmanImpl client = Exchange(clientCipher, example.Hex("client_private"), example.Hex("base"));
        DiffieHellmanImpl server = Exchange(serverCipher, example.Hex("server_private"));
        RawMessage request = Raw();
        RawMessage response = Raw();

        client.SendHandshakeRequest(request);
        // Both sides get the recorded messages instead of each other's output, so a mistake that
        // both make alike cannot cancel out.
        server.RecvHandshakeRequest(Raw(example.Hex("request")), response);
        client.RecvHandshakeResponse(Raw(example.Hex("response")));

        Assert.Equal(example.Hex("request"), request.ToArray());
        Assert.Equal(example.Hex("response"), response.ToArray());
        Assert.Equal(example.Hex("common"), client.CommonKey);
        Assert.Equal(serverCipher.Key, clientCipher.Key);
        // Key starts empty, so two ciphers that never got a key would count as equal; the length
        // rules that out.
        Assert.Equal(bits, 8 * clientCipher.Key.Length);
        if (bits <= 256) Assert.Equal(example.Hex($"key{bits}"), clientCipher.Key);
    });

    [Fact]
    public void Serialized_values_match_the_protocol_examples() => Assert.All(Vectors.List("values"), example =>
    {
        object? value = Readable(example.Hex("bytes")).ReadObject();
        AssertValue(example.GetProperty("value"), value);
        Assert.Equal(example.Hex("bytes"), Written(message => message.WriteObject(value)));
    });

    [Fact]
    public void Calls_match_the_protocol_examples() => Assert.All(Vectors.List("calls"), example =>
    {
        ITarnelMessage payload = example.GetProperty("kind").GetString() switch
        {
            "Request" => new RemotingRequest(),
            "Response" => new RemotingResponse(),
            "Failure" => new RemotingResponseError(),
            "AuthRequest" => new AuthenticationRequest(),
            _ => new AuthenticationResponse(),
        };
        // MergeFrom starts after the first two bytes, which the receiver has already read to
        // choose the payload class, whereas WriteTo writes them too.
        payload.MergeFrom(Readable(example.Hex("bytes")[2..]));

        Assert.Equal(example.Hex("bytes"), Written(payload.WriteTo));
        foreach ((string name, object? value) in FieldsOf(payload))
            AssertValue(example.GetProperty(name), value);
    });

    [Fact]
    public void A_whole_conversation_matches_the_protocol_example()
    {
        JsonElement conversation = Vectors.GetProperty("conversation");
        JsonElement[] frames = [.. conversation.List("frames")];
        using var cipher = new Aes128Cipher();
        DiffieHellmanImpl client = Exchange(cipher, conversation.Hex("client_private"), conversation.Hex("base"));
        // The request itself is not needed, but the client takes this step before it receives the
        // response, which leads to the key of the cipher. Without that key, the encrypted frames
        // below could not be decrypted.
        client.SendHandshakeRequest(Raw());
        client.RecvHandshakeResponse(Raw(frames[1].Hex("body")));

        using var reader = new FrameReader(MemoryManager.Shared);
        ReadOnlySpan<byte> stream = [.. frames.SelectMany(frame => frame.Hex("frame"))];
        foreach (JsonElement expected in frames)
        {
            Assert.True(reader.TryRead(ref stream, maxSize: 1000, out TcpMessage frame));
            RawMessage body = frame.RawMessage!;
            Assert.Equal(expected.Hex("body"), (body.Encrypted ? body.Decrypt(cipher) : body).ToArray());
        }
    }

    /// <summary>
    /// Draws are handed out in order, whatever the argument: for a client first the private value,
    /// then the base. One draw too many fails on the empty queue.
    /// </summary>
    private static DiffieHellmanImpl Exchange(ICipher cipher, params byte[][] draws)
    {
        var left = new Queue<byte[]>(draws);
        return new DiffieHellmanImpl(cipher, new KeyExchangeModulus(Modulus), _ => left.Dequeue());
    }

    /// <summary>
    /// The names are those of the JSON properties. AuthenticationRequest reaches the last case,
    /// where a class that is not a RemotingPayload would fail in the cast.
    /// </summary>
    private static (string, object?)[] FieldsOf(ITarnelMessage payload) => payload switch
    {
        RemotingRequest call =>
        [
            ("id", call.RequestId), ("key", call.MethodKey), ("argument", ArgumentOf(call)),
            ("wants_result", call.ExpectResult), ("wants_response", call.ExpectResponse),
        ],
        RemotingResponse answer => [("id", answer.RequestId), ("ticks", answer.ExecutionTime), ("result", ArgumentOf(answer))],
        RemotingResponseError failure => [("id", failure.RequestId), ("key", failure.MethodKey), ("error", failure.Exception)],
        AuthenticationResponse response => [("result", ArgumentOf(response)), ("error", response.Exception)],
        _ => [("argument", ArgumentOf((RemotingPayload)payload))],
    };

    /// <summary>
    /// Keeps a missing argument apart from one that is null; the examples note it as the text
    /// "absent".
    /// </summary>
    private static object? ArgumentOf(RemotingPayload payload) => payload.HasArgument ? payload.Argument : "absent";

    /// <summary>
    /// Messages and exceptions are handled first, because their examples are JSON objects too and
    /// would otherwise be taken for values with a type code.
    /// </summary>
    private static void AssertValue(JsonElement expected, object? actual)
    {
        if (actual is IMessage message)
        {
            Assert.Equal(expected.GetProperty("message").GetString(), message.Descriptor.FullName.Replace('.', '/'));
        }
        else if (actual is RemotingException error)
        {
            // The order matters, since the values are compared with the JSON properties in the
            // order of the document.
            object[] fields = [error.Message, error.StackTrace ?? "", error.InnerExceptionType, (int)error.StatusCode];
            Assert.Equal(expected.EnumerateObject().Select(field => field.Value.ToString()), fields.Select(field => field.ToString()));
        }
        else if (expected.ValueKind == JsonValueKind.Object)
        {
            // A letter is compared as its code, 'A' as 65, and a time as its ticks, while the type
            // code is taken from the unchanged value.
            object? number = actual switch { char letter => (int)letter, DateTime moment => moment.Ticks, _ => actual };
            Assert.Equal(expected.GetProperty("type_code").GetInt32(), (int)Convert.GetTypeCode(actual));
            Assert.Equal(expected.GetProperty("value").GetString(), Convert.ToString(number, CultureInfo.InvariantCulture));
        }
        else
        {
            Assert.True(JsonElement.DeepEquals(expected, JsonSerializer.SerializeToElement(actual)), $"{actual} is not {expected}");
        }
    }

    /// <summary>
    /// Exposes the derived key instead of encrypting with it. KeySize is in bits and may be one
    /// that AES lacks, such as 384, so longer keys can be checked as well.
    /// </summary>
    private sealed class KeyRecorder(int keySize) : ICipher
    {
        public int KeySize => keySize;
        public byte[] Key { get; private set; } = [];

        public void SetKey(byte[] key) => Key = key;
        public ICryptoTransform CreateEncryptor() => throw new NotSupportedException();
        public ICryptoTransform CreateDecryptor() => throw new NotSupportedException();

        public void Dispose()
        {
        }
    }
}
