using Brassfold.Cinderlot.Lib.Storage;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>What players are taught depends on the track to which they were drawn.</summary>
internal static class Tracks
{
    /// <summary>Whoever is taught here gets the older, longer lessons.</summary>
    public static IStuff Long { get; } = For("test_tutor_slow_early_offer");

    /// <summary>Here the short lessons also lead to the first hire and to the first job.</summary>
    public static IStuff Guided { get; } = For("test_tutor_new_later_offer");

    private static IStuff For(string track) =>
        TestWorld.QuietWith(("FtueSpecificTutorials.csv", table => table.Replace(track, "default")));
}
