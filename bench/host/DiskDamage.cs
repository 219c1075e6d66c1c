namespace Cinderlot.Bench.Host;

/// <summary>Damages a random database file of the host, as a bad disk would.</summary>
internal static class DiskDamage
{
    private const int Sector = 512;

    /// <returns>The name of the file and what has happened to it.</returns>
    public static string Apply(string folder)
    {
        // Deletes the quarantined files, because the host no longer uses them, so damaging them would test nothing.
        string[] quarantined = [.. Directory.GetFiles(folder, "*.damaged-*"), .. Directory.GetFiles(folder, "*.replaced-*")];
        foreach (string file in quarantined) File.Delete(file);

        FileInfo[] files = [.. new DirectoryInfo(folder).EnumerateFiles("records.db*").Where(file => file.Length > 0)];
        if (files.Length == 0) return "there is no file to damage yet";

        FileInfo chosen = files[Random.Shared.Next(files.Length)];
        return $"{chosen.Name} {Apply(chosen)}";
    }

    private static string Apply(FileInfo chosen)
    {
        int kind = Random.Shared.Next(5);
        if (kind == 0)
        {
            chosen.Delete();
            return "was deleted";
        }

        using FileStream file = chosen.Open(FileMode.Open);
        long position = ChooseOffset(file.Length);
        switch (kind)
        {
            case 1:
                file.SetLength(0);
                return "was emptied";
            case 2:
                file.SetLength(position);
                return $"was truncated to {position} bytes";
            case 3:
                position -= position % Sector;
                file.Position = position;
                file.Write(new byte[Math.Min(Sector, file.Length - position)]);
                return $"has lost the sector at {position}";
            default:
                file.Position = position;
                int value = file.ReadByte();
                file.Position = position;
                file.WriteByte((byte)(value ^ (1 << Random.Shared.Next(8))));
                return $"has a flipped bit at {position}";
        }
    }

    // At least half of the positions are near the beginning, because a damaged header can make a whole file or journal unreadable.
    private static long ChooseOffset(long length) =>
        Random.Shared.NextInt64(Random.Shared.Next(2) == 0 ? length : Math.Min(length, 8 * Sector));
}
