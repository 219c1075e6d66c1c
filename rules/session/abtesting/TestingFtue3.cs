namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TestingFtue3"/>
public interface ITestingFtue3 : ITestingGroupBase
{
    bool IsNewBalance { get; }

    /// <summary>Whether the player is in one of the two groups for the new tutorial. Part of the public API.</summary>
    bool IsNewTutorial { get; }

    /// <summary>The suffix of the monster tables that apply to the player's group, or null for the normal tables.</summary>
    string? BalanceSuffix { get; }
}

/// <summary>The A/B test of a new tutorial and a new monster balance, in all four combinations.</summary>
public sealed class TestingFtue3(IEnumerable<ABTarget> targets, Random random)
    : TestingGroupsBase("tutorial_ftue_3", targets, random), ITestingFtue3
{
    public bool IsNewBalance => TrackID is "old_tutor_new_balance" or "new_tutor_new_balance";

    public bool IsNewTutorial => TrackID is "new_tutor_old_balance" or "new_tutor_new_balance";

    public string? BalanceSuffix => IsNewBalance ? TestingId : null;
}
