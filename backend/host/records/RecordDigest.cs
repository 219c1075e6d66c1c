using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Calculates the checksum that is stored with each record to detect damage by the disk.</summary>
/// <remarks>SQLite checks the structure of its pages, but not the data in them. Records without a checksum are accepted.</remarks>
internal static class RecordDigest
{
    /// <summary>Adds the SQL function digest_of(...) to the connection.</summary>
    public static void AddFunctionTo(SqliteConnection connection) =>
        connection.CreateFunction("digest_of", (object?[] values) => Compute(values), isDeterministic: true);

    /// <param name="values">Values as SQLite returns them: numbers, texts, bytes and nulls.</param>
    public static byte[] Compute(params object?[] values)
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

                // SQLite returns another type only if a flipped bit has changed the type of the value, for example from an integer to a
                // floating-point number with the same bytes.
                _ => Encoding.UTF8.GetBytes($"{value.GetType().Name} {value}"),
            };
            hash.AppendData(BitConverter.GetBytes(bytes.Length));
            hash.AppendData(bytes);
        }

        return hash.GetHashAndReset();
    }

    public static bool Matches(object digest, params object?[] values) =>
        digest is not byte[] known || known.AsSpan().SequenceEqual(Compute(values));
}
