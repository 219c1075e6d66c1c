/*
 * Covers what a RawMessage does with its content, namely compressing, encrypting, copying and
 * disposing, and the checks of the key exchange, which reads its values from such messages.
 * Compress and Encrypt return messages that carry a flag for their layer, and the receiver undoes
 * the layers in reverse, Decrypt before Decompress. Damaged or oversized data has to end in a
 * certain type of exception, not in partial data.
 */
using System.Security.Cryptography;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Cryptography;
using Tarnel.Util.Pooling;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

public class RawMessageTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(16)]
    [InlineData(200_000)]
    public void A_body_is_unchanged_after_compression_and_encryption(int size)
    {
        byte[] body = RandomNumberGenerator.GetBytes(size);
        using var cipher = new Aes128Cipher();
        cipher.SetKey(new byte[16]);

        RawMessage sent = Raw(body).Compress().Encrypt(cipher);
        // The limit equals the body size, so a body that just fits, even one of 0 bytes, has to be
        // accepted.
        RawMessage received = sent.Decrypt(cipher).Decompress(maxSize: size);

        Assert.Equal((true, true), (sent.Compressed, sent.Encrypted));
        Assert.Equal((false, false, 0), (received.Compressed, received.Encrypted, received.Position));
        Assert.Equal(body, received.ToArray());
    }

    [Fact]
    public void A_message_cannot_be_created_without_a_memory_manager_or_an_encoding()
    {
        // Both arguments are null here, and the memory manager has to be the one reported.
        AssertMissing("memoryManager", () => new BaseRawMessage(null!, null, null!, Guid.Empty));
        AssertMissing("encoding", () => new BaseRawMessage(MemoryManager.Shared, null, null!, Guid.Empty));
        AssertMissing("encoding", () => new RawMessage(MemoryManager.Shared, null, false, false, null!, Guid.Empty));

        static void AssertMissing(string name, Func<object> create) => Assert.Throws<ArgumentNullException>(name, create);
    }

    [Fact]
    public void An_invalid_cipher_text_does_not_affect_the_next_message()
    {
        using var cipher = new Aes128Cipher();
        cipher.SetKey(new byte[16]);
        RawMessage good = Raw(new byte[40]).Encrypt(cipher);

        // 40 is not a multiple of the 16-byte AES block, so the last block is incomplete. The same
        // cipher then decrypts a good message, which would fail if the error had left bytes behind
        // in it.
        Assert.Throws<CryptographicException>(() => Raw(good.ToArray()[..40], encrypted: true).Decrypt(cipher));
        Assert.Equal(new byte[40], good.Decrypt(cipher).ToArray());
    }

    [Fact]
    public void Truncated_compressed_data_is_rejected()
    {
        byte[] packed = Vectors.GetProperty("packing").Hex("packed");
        for (int length = 1; length < packed.Length; length++)
            Assert.Throws<InvalidDataException>(() => Raw(packed[..length], compressed: true).Decompress());
    }

    [Theory]
    [InlineData(5, 7, 3)]
    [InlineData(7, 7)]
    [InlineData(200_000, 100_000)]
    public void Concatenated_compressed_data_is_read_completely_and_rejected_if_truncated(params int[] sizes)
    {
        byte[][] bodies = [.. sizes.Select(RandomNumberGenerator.GetBytes)];
        // Each body is compressed on its own, so the end of the first one is not the end of the
        // data.
        byte[] packed = [.. bodies.SelectMany(body => Raw(body).Compress().ToArray())];

        Assert.Equal(bodies.SelectMany(body => body), Raw(packed, compressed: true).Decompress().ToArray());
        Assert.All([1, 8, 9, 12], missing =>
            Assert.Throws<InvalidDataException>(() => Raw(packed[..^missing], compressed: true).Decompress()));
        // The limit counts for all bodies together: 5 + 7 + 3 = 15 bytes do not fit into 14.
        Assert.Throws<InvalidDataException>(() => Raw(packed, compressed: true).Decompress(maxSize: sizes.Sum() - 1));
    }

    [Theory]
    [InlineData(8_000_000, 1_000_000)] // the data states the correct decompressed size
    [InlineData(100, 1_000_000)] // the data states a decompressed size that is too small
    [InlineData(0, 1_000_000)]
    public void A_compression_bomb_needs_little_more_memory_than_allowed(int statedSize, int maxSize)
    {
        byte[] bomb = Raw(new byte[8_000_000]).Compress().ToArray();
        // The last four bytes hold the stated size. The limit has to work whether this number is
        // right, too small or 0.
        BitConverter.GetBytes(statedSize).CopyTo(bomb, bomb.Length - 4);

        // The counter covers only this thread, so tests running in parallel do not disturb it. A
        // single array for the 8,000,000 bytes would already exceed the permitted 5,000,000.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => Raw(bomb, compressed: true).Decompress(maxSize));
        // The buffer doubles its size whenever it is full, so it allocates more than the allowed size in total.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 5 * maxSize);
    }

    [Fact]
    public void Copying_a_message_starts_at_its_position_and_stops_at_its_end()
    {
        RawMessage source = Raw([1, 2, 3, 4]);
        RawMessage target = Raw();
        source.ReadByte();
        // Each copy moves the position of the source: 1 was read, this call copies 2, and the next
        // one finds only 3 and 4.
        source.CopyTo(target, 1);
        source.CopyTo(target, 100);
        Assert.Equal([2, 3, 4], target.ToArray());
    }

    [Fact]
    public void A_disposed_message_does_not_expose_its_data()
    {
        RawMessage message = Raw([1]);
        message.Dispose();
        message.Dispose();

        Assert.Equal("BaseRawMessage", Assert.Throws<ObjectDisposedException>(() => message.ReadByte()).ObjectName);
        Assert.Equal("RawMessage[size=0]", message.ToString());
    }

    /// <summary>
    /// The last byte is the most significant one. With 0x00 the number is shorter than its 256
    /// bytes, and 0x80 sets the sign bit.
    /// </summary>
    [Theory]
    [InlineData(255, 0x40)]
    [InlineData(256, 0x00)]
    [InlineData(256, 0x80)]
    public void A_short_or_negative_modulus_for_the_key_exchange_is_rejected(int size, byte top) =>
        Assert.Throws<ArgumentException>(() => new KeyExchangeModulus([.. new byte[size - 1], top]));

    /// <summary>
    /// Lengths are zigzag varints: 02 means 1, 03 means -2, and 8404 is 4 + 4 * 128 = 516, which
    /// means 258.
    /// </summary>
    [Theory]
    [InlineData("5653 02 01 02 01", typeof(InvalidOperationException))] // the request does not start with the bytes 56 52
    [InlineData("5652 00 02 01", typeof(InvalidDataException))] // a value of 0 bytes
    [InlineData("5652 03 01", typeof(InvalidDataException))] // a value of -2 bytes
    [InlineData("5652 8404 01", typeof(InvalidDataException))] // a value of 258 bytes
    [InlineData("5652 02 01 06 0102", typeof(EndOfStreamException))] // fewer bytes than stated
    public void A_malformed_key_exchange_is_rejected_without_setting_a_key(string request, Type error)
    {
        var server = new DiffieHellmanImpl(new Aes128Cipher(), KeyExchangeModulus.Default);
        Assert.Throws(error, () => server.RecvHandshakeRequest(Raw(Hex(request)), Raw()));
        Assert.Null(server.CommonKey);
    }
}
