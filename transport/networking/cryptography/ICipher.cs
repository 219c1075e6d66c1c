using System.Security.Cryptography;

namespace Tarnel.Networking.Cryptography;

/// <summary>A block cipher that is keyed once and then gives a fresh transform for each message.</summary>
public interface ICipher : IDisposable
{
    /// <summary>In bits.</summary>
    int KeySize { get; }

    void SetKey(byte[] key);
    ICryptoTransform CreateEncryptor();
    ICryptoTransform CreateDecryptor();
}
