/*
 * Joins random words and numbers into ASCII text and cuts it to exactly the requested number of
 * bytes.
 */
using System.Text;

namespace Tarnel.Benchmarks;

/// <summary>Creates data that can be compressed, like the game's messages.</summary>
internal static class Payload
{
    private static readonly string[] Words = ["scrap", "fuel", "rifle", "medkit", "outpost", "hero", "blueprint", "nanite"];

    public static byte[] OfSize(int size)
    {
        // The fixed seed gives equal payloads for equal sizes, so candidates can be compared.
        var random = new Random(1);
        var text = new StringBuilder();
        while (text.Length < size)
            text.Append(Words[random.Next(Words.Length)]).Append(random.Next(1000)).Append(' ');
        return Encoding.ASCII.GetBytes(text.ToString(0, size));
    }
}
