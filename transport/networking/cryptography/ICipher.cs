using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>A cipher that gets its key once and then provides a transform for each message.</summary>
public interface ICipher : IDisposable
{
    /// <summary>The size of the key in bits.</summary>
    int KeySize { get; }

    void SetKey(byte[] key);
    ICryptoTransform CreateEncryptor();
    ICryptoTransform CreateDecryptor();
}
