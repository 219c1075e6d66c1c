using System.Globalization;

namespace Cinderlot.Host.Records;

/// <summary>Renames replaced or damaged database files and their journals, so that the operator can still use them.</summary>
internal static class Quarantine
{
    private const string Time = "yyyy-MM-dd-HHmmss";
    private const int MaxFiles = 3;

    private static readonly string[] Journals = ["-wal", "-shm", "-journal"];

    public static string GetUnusedName(string file, string fate)
    {
        for (DateTime time = DateTime.Now; ; time = time.AddSeconds(1))
            if ($"{file}.{fate}-{time.ToString(Time, CultureInfo.InvariantCulture)}" is var name && !File.Exists(name)) return name;
    }

    /// <summary>
    /// Deletes all but the newest few quarantined files whose names contain <paramref name="fate"/>, such as "damaged". Otherwise, a disk
    /// that keeps failing would fill up with these files.
    /// </summary>
    public static void DeleteOldest(string file, string fate)
    {
        string start = $"{Path.GetFileName(file)}.{fate}-";
        int length = start.Length + Time.Length;
        var found = new DirectoryInfo(Path.GetDirectoryName(file)!).GetFiles(start + "*").Where(part => part.Name.Length >= length)
            .GroupBy(part => part.Name[..length]).OrderByDescending(parts => parts.Key);
        foreach (FileInfo part in found.Skip(MaxFiles).SelectMany(parts => parts)) TryDelete(part.FullName);
    }

    public static void Move(string file, string name)
    {
        if (File.Exists(file)) FileRetry.Change(() => File.Move(file, name, overwrite: true));
        MoveJournals(file, name);
    }

    /// <summary>
    /// Renames the journals of a quarantined or missing database file. Otherwise SQLite would apply them to the next database file
    /// of the same name.
    /// </summary>
    public static void MoveJournals(string file, string name)
    {
        foreach (string journal in Journals)
            if (File.Exists(file + journal)) FileRetry.Change(() => File.Move(file + journal, name + journal, overwrite: true));

        DeleteJournals(file); // if File.Exists has missed a journal because of an I/O error, this deletes the journal or throws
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
            // Another program has the file open, or the disk fails. The host can continue, because it does not need the file to be deleted.
        }
    }
}
