using Microsoft.Data.Sqlite;

namespace Cinderlot.Host.Records;

/// <summary>Stands in for the first page of damaged records, through which the database finds all others.</summary>
/// <remarks>It says little more than where each table begins, and that is the same in all files that were made alike.</remarks>
internal static class FirstPage
{
    private const int Size = 4096;

    /// <summary>Makes a copy of the records with another first page, if it is theirs that keeps them from being read.</summary>
    /// <returns>Whether that has helped.</returns>
    public static bool TryReplace(string records, string copy)
    {
        Delete(copy);
        if (!File.Exists(records) || Soundness.HasRecords(records)) return false;

        foreach (byte[] page in MakePages(copy))
        {
            if (File.Exists(records + "-wal")) File.Copy(records + "-wal", copy + "-wal", overwrite: true);
            using (FileStream torn = File.OpenRead(records), file = File.Create(copy))
            {
                file.Write(page);
                CopyOthers(torn, file);
            }

            if (Soundness.HasRecords(copy)) return true;

            Delete(copy);
        }

        return false;
    }

    /// <summary>Copies all pages but the first. Those that the disk refuses are left empty, so only what they held is lost.</summary>
    public static void CopyOthers(Stream torn, Stream copy)
    {
        for (long place = Size; place < torn.Length; place += Size)
        {
            byte[] page = new byte[Size];
            try
            {
                torn.Position = place;
                torn.ReadAtLeast(page, Size, throwOnEndOfStream: false);
            }
            catch (IOException)
            {
                // Then the next one.
            }

            copy.Write(page);
        }
    }

    public static void Delete(string copy)
    {
        foreach (string part in (string[])["", "-wal", "-shm"]) File.Delete(copy + part);
    }

    // A file has grown step by step or, after some other trouble, was written anew in one go.
    private static byte[][] MakePages(string scratch)
    {
        string rewritten = scratch + ".new";
        using (SqliteConnection empty = Soundness.Open(scratch))
        {
            Schema.Upgrade(empty);
            empty.CopyInto(rewritten);
        }

        byte[][] pages = [Read(scratch), Read(rewritten)];
        File.Delete(rewritten);
        return pages;
    }

    private static byte[] Read(string file)
    {
        byte[] page = File.ReadAllBytes(file)[..Size];

        // The page also counts all pages. With another number of changes that is taken for out of date, and the file's length counts.
        const int Changes = 24;
        page[Changes]++;
        return page;
    }
}
