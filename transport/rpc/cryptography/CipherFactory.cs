using Tarnel.Networking.Cryptography;

namespace Tarnel.Rpc.Cryptography;

/// <summary>Creates a new cipher for each connection.</summary>
public interface ICipherFactory
{
    ICipher CreateNewCipher();
}

/// <summary>Creates ciphers of one class.</summary>
public sealed class CipherFactory<T> : ICipherFactory where T : ICipher, new()
{
    public ICipher CreateNewCipher() => new T();
}
