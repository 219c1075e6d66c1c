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
        if (File.Exists(file)) FileRetry.Change(() => File.Move(file, name, overwrite: true));
        MoveJournals(file, name);
    }

    /// <summary>Or the database would write them over whatever comes to lie beside them.</summary>
    public static void MoveJournals(string file, string name)
    {
        foreach (string journal in Journals)
            if (File.Exists(file + journal)) FileRetry.Change(() => File.Move(file + journal, name + journal, overwrite: true));

        DeleteJournals(file); // who cannot look is told that there are none
    }

    public static void DeleteJournals(string file)
    {
        foreach (string journal in Journals) File.Delete(file + journal);
    }

    public static void TryDelete(string file)
    {
        try
        {
            DeleteJournals(file);
            File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another program has it open, or the disk fails.
        }
    }
}
