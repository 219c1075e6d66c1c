using System.Diagnostics;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Tests.Play;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Play;

/// <summary>Contains a copy of the files from which the game's content is built, and can start a host with it.</summary>
internal sealed class GameContent : IDisposable
{
    private readonly DirectoryInfo copy = Directory.CreateTempSubdirectory("content-");

    /// <param name="original">The content folder of the repository.</param>
    public GameContent(string original)
    {
        foreach (string folder in (string[])["tables", "curves", "texts", "locations", "art/maps", "quests"])
        {
            string source = Path.Combine(original, folder);
            foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
            {
                var target = new FileInfo(Path.Combine(copy.FullName, folder, Path.GetRelativePath(source, file)));
                target.Directory!.Create();
                File.Copy(file, target.FullName);
            }
        }
    }

    /// <summary>The data folder of the quest editor.</summary>
    public string Quests => PathOf("quests");

    private string GameFiles => PathOf("GameData");

    public string PathOf(string file) => Path.Combine(copy.FullName, file);

    /// <summary>Builds the game's content and starts a host with it.</summary>
    public TestHost Play()
    {
        string compiler = Path.Combine(AppContext.BaseDirectory, "Cinderlot.ContentCompiler.dll");
        using Process run =
            Process.Start(new ProcessStartInfo("dotnet", [compiler, copy.FullName, GameFiles]) { RedirectStandardError = true })!;
        string mistakes = run.StandardError.ReadToEnd();
        run.WaitForExit();
        Assert.True(run.ExitCode == 0, mistakes);

        IStuff tables = StuffCatalogue.LoadAsync(MemoryStorage.Load(GameFiles)).GetAwaiter().GetResult();
        return new TestHost(tables, settings => settings.GameFiles = GameFiles);
    }

    public void Dispose() => copy.Delete(recursive: true);
}
