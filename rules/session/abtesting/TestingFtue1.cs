namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TestingFtue1"/>
public interface ITestingFtue1 : ITestingGroupBase
{
    bool IsTutorialFtueNew { get; }

    void SetNewVariant();
}

/// <summary>The A/B test in which new players start either on the map or in the town.</summary>
public sealed class TestingFtue1(IEnumerable<ABTarget> targets, Random random)
    : TestingGroupsBase("tutorial_ftue", targets, random), ITestingFtue1
{
    private const string NewStart = "tutorial_ftue_new";

    public bool IsTutorialFtueNew => TrackID == NewStart;

    public void SetNewVariant() => Assign(NewStart);
}
