using System.Numerics;
using System.Security.Cryptography;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Cryptography;

/// <summary>One side of the protocol's key exchange. At the end, it sets the key of a cipher.</summary>
/// <remarks>
/// This is not a real Diffie-Hellman exchange: it multiplies instead of raising to a power, so an attacker who records both messages can
/// calculate the key. Only TLS keeps the connection secret.
/// </remarks>
public sealed class DiffieHellmanImpl(ICipher cipher, KeyExchangeModulus modulus, Func<int, byte[]>? drawRandomBytes = null)
{
    private const ushort Mark = 21078;
    private const int LongestValue = KeyExchangeModulus.Size + 1;

    private BigInteger privateKey;

    /// <summary>How far the key exchange has progressed.</summary>
    public enum DhStatus
    {
        None = 0,
        WaitingForServerMod = 1,
        CommonKeySet = 2,
    }

    public DhStatus Status { get; private set; }
    public byte[]? CommonKey { get; private set; }

    public void SendHandshakeRequest(RawMessage handshakeRequest)
    {
        ArgumentNullException.ThrowIfNull(handshakeRequest);
        Expect(DhStatus.None);

        privateKey = new BigInteger(Draw());
        byte[] publicBase = Draw();
        handshakeRequest.Write(Mark);
        WriteValue(handshakeRequest, publicBase);
        WriteValue(handshakeRequest, Mix(new BigInteger(publicBase)));
        Status = DhStatus.WaitingForServerMod;
    }

    public void RecvHandshakeRequest(RawMessage handshakeRequest, RawMessage handshakeResponse)
    {
        ArgumentNullException.ThrowIfNull(handshakeRequest);
        ArgumentNullException.ThrowIfNull(handshakeResponse);
        Expect(DhStatus.None);
        if (handshakeRequest.ReadUInt16() != Mark)
        {
            throw new InvalidOperationException(
                "Handshake failed, wrong mark. Perhaps the other peer is trying to connect with unsecure connection");
        }

        BigInteger publicBase = ReadValue(handshakeRequest);
        BigInteger clientValue = ReadValue(handshakeRequest);
        privateKey = new BigInteger(Draw());
        WriteValue(handshakeResponse, Mix(publicBase));
        SetCipherKey(Mix(clientValue));
    }

    public void RecvHandshakeResponse(RawMessage handshakeResponse)
    {
        Expect(DhStatus.WaitingForServerMod);
        SetCipherKey(Mix(ReadValue(handshakeResponse)));
    }

    private static void WriteValue(RawMessage message, byte[] value)
    {
        message.WriteVarInt(value.Length);
        message.Write(value);
    }

    private static BigInteger ReadValue(RawMessage message)
    {
        int length = message.ReadVarInt32();
        if (length is < 1 or > LongestValue)
            throw new InvalidDataException($"A key exchange value has {length} bytes, but only 1 to {LongestValue} are allowed");
        return new BigInteger(message.Take(length));
    }

    private byte[] Draw() => (drawRandomBytes ?? RandomNumberGenerator.GetBytes)(KeyExchangeModulus.Size);

    // The remainder has the sign of the product. If the other side defined the remainder differently, it could get another key.
    private byte[] Mix(BigInteger value) => (privateKey * value % modulus.Value).ToByteArray();

    private void Expect(DhStatus expected)
    {
        if (Status != expected) throw new InvalidOperationException($"Wrong status {Status}, expected: {expected}");
    }

    private void SetCipherKey(byte[] commonKey)
    {
        CommonKey = commonKey;
        cipher.SetKey(cipher.KeySize switch
        {
            128 => MD5.HashData(commonKey),
            256 => SHA256.HashData(commonKey),
            384 => SHA384.HashData(commonKey),
            512 => SHA512.HashData(commonKey),
            _ => throw new InvalidOperationException("Only allowed ciphers with key size: 128, 256, 512"),
        });
        Status = DhStatus.CommonKeySet;
    }
}
