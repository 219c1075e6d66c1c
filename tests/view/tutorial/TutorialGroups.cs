using Brassfold.Cinderlot.Lib.Storage;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>The game tables for groups of the A/B test that get different tutorials.</summary>
internal static class TutorialGroups
{
    /// <summary>The tables for the group with the longer tutorials.</summary>
    public static IStuff Long { get; } = For("test_tutor_slow_early_offer");

    /// <summary>
    /// The tables for a group whose short tutorials also guide the player through hiring a hero and selecting a mission.
    /// </summary>
    public static IStuff Guided { get; } = For("test_tutor_new_later_offer");

    private static IStuff For(string testGroup) =>
        TestWorld.EditedWithoutStory(("FtueSpecificTutorials.csv", table => table.Replace(testGroup, "default")));
}
