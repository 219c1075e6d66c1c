using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>AES in CBC mode with random filler, as peers speak it: the same start vector for every message and no authentication.</summary>
public abstract class AesBaseCipher : ICipher
{
    private const int BlockBytes = 16;

    // Senders, the receiver and the closing thread all come here, and the platform's object is not thread-safe.
    private readonly Lock sync = new();
    private readonly Aes cipher = Aes.Create();
    private readonly TransformLender encryptors;
    private readonly TransformLender decryptors;
    private bool keyInitialized;
    private bool disposed;

    protected AesBaseCipher(int keySize)
    {
        cipher.Mode = CipherMode.CBC;
        cipher.KeySize = keySize;
        encryptors = new TransformLender(() => new FillingEncryptor(CreateTransform(cipher.CreateEncryptor, PaddingMode.None)));
        decryptors = new TransformLender(() => CreateTransform(cipher.CreateDecryptor, PaddingMode.ISO10126));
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

    public ICryptoTransform CreateEncryptor() => encryptors.Lend();

    public ICryptoTransform CreateDecryptor() => decryptors.Lend();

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
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class Aes256Cipher() : AesBaseCipher(256);
