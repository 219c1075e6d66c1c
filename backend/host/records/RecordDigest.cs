using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>The checksum that is stored with each record, to detect damage by the disk.</summary>
/// <remarks>The database checks the order of its pages, but not what lies in them. A record without a digest is taken as it is.</remarks>
internal static class RecordDigest
{
    /// <summary>Lets the connection's statements call digest_of(...).</summary>
    public static void AddTo(SqliteConnection connection) =>
        connection.CreateFunction("digest_of", (object?[] values) => Of(values), isDeterministic: true);

    /// <param name="values">As the database returns them: numbers, texts, bytes and nulls.</param>
    public static byte[] Of(params object?[] values)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (object? value in values)
        {
            byte[] bytes = value switch
            {
                null or DBNull => [],
                byte[] data => data,
                long number => BitConverter.GetBytes(number),
                string text => Encoding.UTF8.GetBytes(text),

                // SQLite returns another type only if a flipped bit has changed the column's type, say from an integer to a float of the
                // same bytes.
                _ => Encoding.UTF8.GetBytes($"{value.GetType().Name} {value}"),
            };
            hash.AppendData(BitConverter.GetBytes(bytes.Length));
            hash.AppendData(bytes);
        }

        return hash.GetHashAndReset();
    }

    public static bool Fits(object digest, params object?[] values) =>
        digest is not byte[] known || known.AsSpan().SequenceEqual(Of(values));
}
