namespace Cinderlot.Curves;

/// <summary>Rewrites the generated tables of a content folder from its curves.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        string contentFolder = args.FirstOrDefault() ?? "content";
        try
        {
            foreach (var (path, table) in GeneratedTables.Make(contentFolder))
            {
                if (table.IsWrittenTo(path)) continue;

                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.WriteAllText(path, table.Text);
                Console.WriteLine($"wrote {path}");
            }
            return 0;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
