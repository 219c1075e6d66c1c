using System.Globalization;

namespace Cinderlot.Host.Records;

/// <summary>Keeps a file of records beside them when another takes its place.</summary>
internal static class Aside
{
    public static string NameFor(string file, string fate) =>
        $"{file}.{fate}-{DateTime.Now.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";

    /// <summary>Afterwards neither the file nor a journal is in the place.</summary>
    public static void Move(string file, string name)
    {
        foreach (string part in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(file + part)) HeldFile.Change(() => File.Move(file + part, name + part, overwrite: true));

            // Who cannot look is told that there is none. But the database would apply a journal to whatever comes to lie beside it.
            File.Delete(file + part);
        }
    }
}
