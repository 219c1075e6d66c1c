using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Tests.Rules;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The game tables with which a test host can run. Those in static properties are loaded only once for all tests.</summary>
public static class TestWorld
{
    /// <summary>The game tables as designers edit them: new players start on the map, and the story begins immediately.</summary>
    public static IStuff Authored => World.Stuff;

    /// <summary>The same tables, except that new players start in town.</summary>
    public static IStuff Town => World.Town;

    /// <summary>Returns the game tables with all new players in this group of an A/B test.</summary>
    public static IStuff InGroup(string group, bool startsInTown)
    {
        return World.Edited(("ABTesting.csv", SetWeights));

        string SetWeights(string table)
        {
            string test = table.Split('\n').Single(row => row.Contains($",{group},")).Split(',')[0];
            return Regex.Replace(
                startsInTown ? World.StartInTown(table) : table,
                $@"^({test},(\w+)),\d+",
                row => $"{row.Groups[1]},{(row.Groups[2].Value == group ? 1 : 0)}",
                RegexOptions.Multiline);
        }
    }

    /// <summary>New players start in town, and there is no story that could interrupt them.</summary>
    public static IStuff WithoutStory { get; } = EditedWithoutStory();

    /// <summary>The tables without a story, with changes to some files.</summary>
    public static IStuff EditedWithoutStory(params (string File, Func<string, string> Edit)[] edits) => WithStory(new(), edits);

    /// <summary>
    /// A table change that shortens the delay of special offers from a day to 0 or 30 minutes. The offer for tavern level 3 appears
    /// immediately, and the offers after the manor tutorials appear after half an hour.
    /// </summary>
    public static (string File, Func<string, string> Edit) ImmediateOffers => ("ShopSpecialOffersKeys.csv", table =>
        Regex.Replace(Regex.Replace(table, "manor,[0-9]+", "manor,30"), "(TavernLevelup,3),[0-9]+", "$1,0"));

    public static IStuff WithStory(global::Data.Project story, params (string File, Func<string, string> Edit)[] edits) =>
        World.WithStory(story, [("ABTesting.csv", World.StartInTown), .. edits]);
}
