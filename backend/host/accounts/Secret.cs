using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Cinderlot.Host.Accounts;

/// <summary>Creates secret tokens and compares their hashes in constant time. The database contains only the hashes.</summary>
internal static class Secret
{
    public static string Create() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    public static byte[] Hash(string? token) => SHA256.HashData(Encoding.UTF8.GetBytes(token ?? ""));

    public static bool AreEqual(byte[] digest, byte[] other) => CryptographicOperations.FixedTimeEquals(digest, other);
}
