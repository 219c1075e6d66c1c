using System.Globalization;

namespace Cinderlot.Host.Records;

/// <summary>Keeps a replaced or damaged database file, with its journals, under another name in the same folder.</summary>
internal static class Aside
{
    private const string Time = "yyyy-MM-dd-HHmmss";
    private const int MostKept = 3;

    private static readonly string[] Journals = ["-wal", "-shm", "-journal"];

    public static string NameFor(string file, string fate)
    {
        for (DateTime time = DateTime.Now; ; time = time.AddSeconds(1))
            if ($"{file}.{fate}-{time.ToString(Time, CultureInfo.InvariantCulture)}" is var name && !File.Exists(name)) return name;
    }

    /// <summary>Leaves only the newest few: a disk that keeps failing would be filled with them.</summary>
    public static void DeleteOldest(string file, string fate)
    {
        string start = $"{Path.GetFileName(file)}.{fate}-";
        int length = start.Length + Time.Length;
        var found = new DirectoryInfo(Path.GetDirectoryName(file)!).GetFiles(start + "*").Where(part => part.Name.Length >= length)
            .GroupBy(part => part.Name[..length]).OrderByDescending(parts => parts.Key);
        foreach (FileInfo part in found.Skip(MostKept).SelectMany(parts => parts)) TryDelete(part.FullName);
    }

    public static void Move(string file, string name)
    {
        if (File.Exists(file)) FileRetry.Change(() => File.Move(file, name, overwrite: true));
        MoveJournals(file, name);
    }

    /// <summary>Moves a file's journals, which SQLite would otherwise replay into the next file of that name.</summary>
    public static void MoveJournals(string file, string name)
    {
        foreach (string journal in Journals)
            if (File.Exists(file + journal)) FileRetry.Change(() => File.Move(file + journal, name + journal, overwrite: true));

        DeleteJournals(file); // throws where File.Exists has returned false only because of an I/O error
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
