using Brassfold.Cinderlot.Lib.Storage;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>What players are taught depends on the track to which they were drawn.</summary>
internal static class Tracks
{
    /// <summary>Whoever is taught here gets the older, longer lessons.</summary>
    public static IStuff Long { get; } =
        TestWorld.QuietWith(("FtueSpecificTutorials.csv", table => table.Replace("test_tutor_slow_early_offer", "default")));
}
