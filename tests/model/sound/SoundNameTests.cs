using System.IO.Enumeration;
using System.Text.RegularExpressions;

namespace Cinderlot.Client.Model.Tests.Sound;

public sealed partial class SoundNameTests
{
    private static readonly string[] Patterns =
    [
        .. File.ReadLines(Path.Combine(ContentLibrary.GameFolder, "sound", "events.txt"))
            .Where(line => line != "" && !line.StartsWith('#') && !line.StartsWith("family "))
            .Select(line => line.Split(' ')[0]),
    ];

    /// <summary>A misspelt sound name causes no error in the game, only silence and a warning in the log.</summary>
    [Fact]
    public void Every_sound_that_the_code_or_a_layout_refers_to_exists()
    {
        string[] named =
        [
            .. NamesIn(typeof(AllSounds)),
            .. Directory.EnumerateFiles(Path.Combine(ContentLibrary.GameFolder, "layouts"), "*.xml", SearchOption.AllDirectories)
                .SelectMany(layout => SoundAttribute().Matches(File.ReadAllText(layout)))
                .Select(match => match.Groups[1].Value),
            .. Enum.GetValues<RarityEnum>().Where(rarity => rarity != RarityEnum.None).Select(rarity => $"play_reveal_{rarity}".ToLower()),
        ];

        Assert.DoesNotContain(named, name => !Patterns.Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, name)));
    }

    private static IEnumerable<string> NamesIn(Type table) =>
        table.GetFields().Select(field => (string)field.GetRawConstantValue()!).Concat(table.GetNestedTypes().SelectMany(NamesIn));

    [GeneratedRegex("""\.sound="(\w+)""")]
    private static partial Regex SoundAttribute();
}
