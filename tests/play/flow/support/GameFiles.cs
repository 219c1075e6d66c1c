using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.Host;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>The game files for a host: the released files, with changes such as a designer would make.</summary>
internal sealed class GameFiles
{
    private readonly Action<string>[] changes;

    private GameFiles(params Action<string>[] changes) => this.changes = changes;

    /// <summary>The released game files, except that new players start in town.</summary>
    public static GameFiles Town { get; } = new GameFiles()
        .With("ABTesting.csv", "tutorial_ftue_new,1", "tutorial_ftue_new,0")
        .With("ABTesting.csv", "tutorial_ftue_town,0", "tutorial_ftue_town,1");

    /// <summary>Like <see cref="Town"/>, but without a story, and without monsters on the plains.</summary>
    public static GameFiles WithoutStory { get; } =
        Town.WithStory().With("Dungeons.csv", $@"{MapActions.Plains},\d+,\d+,\d+", $"{MapActions.Plains},0,0,0");

    public GameFiles WithStory(params string[] quests) =>
        new([.. changes, folder => File.WriteAllBytes(Path.Combine(folder, "QuestProject.pb"), QuestScript.Project(quests).ToByteArray())]);

    public GameFiles With(string table, string pattern, string replacement)
    {
        return new([.. changes, Edit]);

        void Edit(string folder)
        {
            string file = Path.Combine(folder, table);
            string text = File.ReadAllText(file);
            Assert.Matches(pattern, text);
            File.WriteAllText(file, Regex.Replace(text, pattern, replacement));
        }
    }

    public void WriteTo(string folder)
    {
        foreach (FileInfo file in new DirectoryInfo(new HostSettings().GameFiles).EnumerateFiles())
            file.CopyTo(Path.Combine(folder, file.Name), overwrite: true);
        foreach (Action<string> change in changes) change(folder);
    }
}
