namespace Cinderlot.Bench.Host;

/// <summary>Harms one of the files in which a host keeps its records.</summary>
internal static class BadDisk
{
    private const int Sector = 512;

    /// <returns>What it has done, and to which file.</returns>
    public static string Harm(string folder)
    {
        // What the host has put aside is nobody's record any more, and would fill this disk.
        string[] aside = [.. Directory.GetFiles(folder, "*.damaged-*"), .. Directory.GetFiles(folder, "*.replaced-*")];
        foreach (string file in aside) File.Delete(file);

        FileInfo[] files = [.. new DirectoryInfo(folder).EnumerateFiles("records.db*").Where(file => file.Length > 0)];
        if (files.Length == 0) return "there is nothing to harm yet";

        FileInfo chosen = files[Random.Shared.Next(files.Length)];
        return $"{chosen.Name} {Harm(chosen)}";
    }

    private static string Harm(FileInfo chosen)
    {
        int harm = Random.Shared.Next(5);
        if (harm == 0)
        {
            chosen.Delete();
            return "is gone";
        }

        using FileStream file = chosen.Open(FileMode.Open);
        long place = ChoosePlace(file.Length);
        switch (harm)
        {
            case 1:
                file.SetLength(0);
                return "is empty";
            case 2:
                file.SetLength(place);
                return $"ends after {place} bytes";
            case 3:
                place -= place % Sector;
                file.Position = place;
                file.Write(new byte[Math.Min(Sector, file.Length - place)]);
                return $"has lost the sector at {place}";
            default:
                file.Position = place;
                int value = file.ReadByte();
                file.Position = place;
                file.WriteByte((byte)(value ^ (1 << Random.Shared.Next(8))));
                return $"has a wrong bit at {place}";
        }
    }

    // Half of the time near the beginning, without which no file and no journal can be read.
    private static long ChoosePlace(long length) =>
        Random.Shared.NextInt64(Random.Shared.Next(2) == 0 ? length : Math.Min(length, 8 * Sector));
}
