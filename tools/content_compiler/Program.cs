namespace Cinderlot.ContentCompiler;

/// <summary>Compiles the content folder into the folder of files that a host serves.</summary>
internal static class Program
{
    private static async Task<int> Main(string[] args)
    {
        if (args is not [string contentFolder, string outputFolder])
        {
            Console.Error.WriteLine("Usage: Cinderlot.ContentCompiler <content folder> <output folder>");
            return 2;
        }

        List<Mistake> mistakes = [.. CurveChecker.Check(contentFolder)];
        var files = GameFiles.Compile(contentFolder, mistakes);
        mistakes.AddRange(await ServerChecker.CheckAsync(files));
        foreach (Mistake mistake in CurveTracer.Trace(mistakes.Distinct(), contentFolder)) Console.Error.WriteLine(mistake);
        if (mistakes.Exists(mistake => !mistake.IsHarmless)) return 1;

        files.PutSeal();
        files.WriteTo(outputFolder);
        return 0;
    }
}
