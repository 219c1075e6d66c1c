namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TestingFtue4"/>
public interface ITestingFtue4 : ITestingGroupBase
{
    /// <summary>Whether the player is in one of the two groups for the new tutorial. Part of the public API.</summary>
    bool IsNewTutorial { get; }

    /// <summary>Whether the player is in one of the two groups for earlier offers. Part of the public API.</summary>
    bool IsNewOffers { get; }
}

/// <summary>The A/B test of different tutorials and earlier offers.</summary>
public sealed class TestingFtue4(IEnumerable<ABTarget> targets, Random random) : TestingGroupsBase("ftue_4", targets, random), ITestingFtue4
{
    public bool IsNewTutorial => TrackID is "test_tutor_new_later_offer" or "test_tutor_new_early_offer";

    public bool IsNewOffers => TrackID is "test_tutor_slow_early_offer" or "test_tutor_new_early_offer";
}
