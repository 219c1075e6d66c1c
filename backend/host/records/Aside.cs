using System.Globalization;

namespace Cinderlot.Host.Records;

/// <summary>Keeps a file of records beside them when another takes its place.</summary>
internal static class Aside
{
    private static readonly string[] Journals = ["-wal", "-shm", "-journal"];

    public static string NameFor(string file, string fate) =>
        $"{file}.{fate}-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";

    public static void Move(string file, string name)
    {
        foreach (string part in (string[])["", .. Journals])
            if (File.Exists(file + part)) FileRetry.Change(() => File.Move(file + part, name + part, overwrite: true));

        DeleteJournals(file); // who cannot look is told that there are none
    }

    /// <summary>Or the database would write them over whatever comes to lie beside them.</summary>
    public static void DeleteJournals(string file)
    {
        foreach (string journal in Journals) File.Delete(file + journal);
    }

    public static void Delete(string file)
    {
        DeleteJournals(file);
        File.Delete(file);
    }
}
