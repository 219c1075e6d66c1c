namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's progress in one tutorial.</summary>
public sealed class TutorialInfo(TutorialGroupEnum group, TutorialEnum tutorial, int endStage)
{
    public TutorialGroupEnum Group => group;

    public TutorialEnum Tutorial => tutorial;

    /// <summary>The number of the last stage that the client has reported, plus 1. It is 0 before the first report.</summary>
    public int Stage { get; internal set; }

    public int EndStage => endStage;

    public bool Completed => Stage >= EndStage;
}
