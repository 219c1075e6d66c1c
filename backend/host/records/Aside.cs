using System.Globalization;

namespace Cinderlot.Host.Records;

/// <summary>Names the place beside the records where a file is kept that another replaces.</summary>
internal static class Aside
{
    public static string NameFor(string file, string fate) =>
        $"{file}.{fate}-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";
}
