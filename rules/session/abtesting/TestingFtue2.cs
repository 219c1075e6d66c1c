namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TestingFtue2"/>
public interface ITestingFtue2 : ITestingGroupBase
{
    TutorialFtue GetTutorialFtue2();

    void SetOldVariant();
}

/// <summary>
/// The A/B test of a tutorial overlay without shading, and of leaving the tavern at the end of the long tutorial about recruits.
/// </summary>
public sealed class TestingFtue2(IEnumerable<ABTarget> targets, Random random)
    : TestingGroupsBase("tutorial_ftue_2", targets, random), ITestingFtue2
{
    public TutorialFtue GetTutorialFtue2() => Enum.TryParse(TrackID, out TutorialFtue style) ? style : TutorialFtue.old_ftue;

    public void SetOldVariant() => Assign(nameof(TutorialFtue.old_ftue));
}
