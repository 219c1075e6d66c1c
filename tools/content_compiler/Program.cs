namespace Cinderlot.ContentCompiler;

/// <summary>Compiles the content folder into the folder with the game files for the host.</summary>
internal static class Program
{
    private static async Task<int> Main(string[] args)
    {
        if (args is not [string contentFolder, string outputFolder])
        {
            Console.Error.WriteLine("Usage: Cinderlot.ContentCompiler <content folder> <output folder>");
            return 2;
        }

        try
        {
            return await CompileAsync(contentFolder, outputFolder);
        }
        catch (IOException error)
        {
            // The message contains the name of the file, so the position is only the folder.
            Console.Error.WriteLine(new Mistake(contentFolder, 1, error.Message));
            return 1;
        }
    }

    private static async Task<int> CompileAsync(string contentFolder, string outputFolder)
    {
        List<Mistake> mistakes = [];
        var files = GameFiles.Compile(contentFolder, mistakes);
        if (files.Generated.Count > 0) mistakes.AddRange(await ServerChecker.CheckAsync(files));
        try
        {
            if (!mistakes.Exists(mistake => !mistake.IsWarning)) mistakes.AddRange(TextChecker.Check(files));
        }
        catch (MistakeException error)
        {
            mistakes.Add(error.Mistake with { IsWarning = true }); // the game can read some files that the check cannot read
        }

        foreach (Mistake mistake in CurveTracer.Trace(mistakes, files.Generated).Distinct()) Console.Error.WriteLine(mistake);
        if (mistakes.Exists(mistake => !mistake.IsWarning)) return 1;

        files.AddSeal();
        files.WriteTo(outputFolder);
        return 0;
    }
}
