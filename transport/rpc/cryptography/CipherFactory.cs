using Tarnel.Networking.Cryptography;

namespace Tarnel.Rpc.Cryptography;

/// <summary>Gives each connection a cipher of its own.</summary>
public interface ICipherFactory
{
    ICipher CreateNewCipher();
}

/// <summary>Makes ciphers of one class.</summary>
public sealed class CipherFactory<T> : ICipherFactory where T : ICipher, new()
{
    public ICipher CreateNewCipher() => new T();
}
