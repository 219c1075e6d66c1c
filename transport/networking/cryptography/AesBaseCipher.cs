using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>
/// Encrypts messages with AES in CBC mode and random padding. The protocol uses the same initialization vector for all messages and no
/// authentication.
/// </summary>
public abstract class AesBaseCipher : ICipher
{
    private const int BlockBytes = 16;

    // Several threads can send, receive and close at the same time, but the Aes class is not thread-safe.
    private readonly Lock sync = new();
    private readonly Aes cipher = Aes.Create();
    private readonly TransformPool encryptors;
    private readonly TransformPool decryptors;
    private bool keyInitialized;
    private bool disposed;

    protected AesBaseCipher(int keySize)
    {
        cipher.Mode = CipherMode.CBC;
        cipher.KeySize = keySize;
        encryptors = new TransformPool(() => new PaddingEncryptor(CreateTransform(cipher.CreateEncryptor, PaddingMode.None)));
        decryptors = new TransformPool(() => CreateTransform(cipher.CreateDecryptor, PaddingMode.ISO10126));
    }

    public int KeySize => cipher.KeySize;

    public void SetKey(byte[] key) => SetKey(key, key[..BlockBytes]);

    public void SetKey(byte[] key, byte[] iv)
    {
        lock (sync)
        {
            if (keyInitialized) throw new InvalidOperationException("Key already initialized");
            cipher.Key = key;
            cipher.IV = iv;
            keyInitialized = true;
        }
    }

    public ICryptoTransform CreateEncryptor() => encryptors.Rent();

    public ICryptoTransform CreateDecryptor() => decryptors.Rent();

    public void Dispose()
    {
        lock (sync)
        {
            disposed = true;
            cipher.Dispose();
        }
        encryptors.Dispose();
        decryptors.Dispose();
        GC.SuppressFinalize(this);
    }

    private ICryptoTransform CreateTransform(Func<ICryptoTransform> create, PaddingMode padding)
    {
        lock (sync)
        {
            ObjectDisposedException.ThrowIf(disposed, this);
            if (!keyInitialized) throw new InvalidOperationException("Key isn't set");

            cipher.Padding = padding;
            return create();
        }
    }
}

/// <summary>AES with a key of 128 bits.</summary>
public sealed class Aes128Cipher() : AesBaseCipher(128);

/// <summary>AES with a key of 256 bits.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class Aes256Cipher() : AesBaseCipher(256);
