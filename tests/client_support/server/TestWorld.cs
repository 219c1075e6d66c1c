using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Tests.Rules;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The worlds that a test host can run, each loaded once for all tests.</summary>
public static class TestWorld
{
    /// <summary>A new player starts on the map, and the story speaks at once.</summary>
    public static IStuff Authored => World.Stuff;

    /// <summary>As players get it: a new one starts in town, and the story speaks at once.</summary>
    public static IStuff Town => World.Town;

    /// <summary>One of the two worlds above in which every new player is drawn to this group of an A/B test.</summary>
    public static IStuff InGroup(string group, bool startsInTown)
    {
        return World.Edited(("ABTesting.csv", Draw));

        string Draw(string table)
        {
            string test = table.Split('\n').Single(row => row.Contains($",{group},")).Split(',')[0];
            return Regex.Replace(
                startsInTown ? World.StartInTown(table) : table,
                $@"^({test},(\w+)),\d+",
                row => $"{row.Groups[1]},{(row.Groups[2].Value == group ? 1 : 0)}",
                RegexOptions.Multiline);
        }
    }

    /// <summary>New players start in town, and there is no story to interrupt them.</summary>
    public static IStuff Quiet { get; } = QuietWith();

    /// <summary>The quiet world with the text of some tables changed.</summary>
    public static IStuff QuietWith(params (string File, Func<string, string> Edit)[] edits) => WithStory(new(), edits);

    /// <summary>Special offers come at once or in half an hour, and not tomorrow, which brings offers of its own.</summary>
    public static (string File, Func<string, string> Edit) HastyOffers => ("ShopSpecialOffersKeys.csv", table =>
        Regex.Replace(Regex.Replace(table, "manor,[0-9]+", "manor,30"), "(TavernLevelup,3),[0-9]+", "$1,0"));

    public static IStuff WithStory(global::Data.Project story, params (string File, Func<string, string> Edit)[] edits) =>
        World.WithStory(story, [("ABTesting.csv", World.StartInTown), .. edits]);
}
