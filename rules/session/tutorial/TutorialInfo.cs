namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's progress in one tutorial.</summary>
public sealed class TutorialInfo(TutorialGroupEnum group, TutorialEnum tutorial, int endStage)
{
    public TutorialGroupEnum Group => group;

    public TutorialEnum Tutorial => tutorial;

    /// <summary>
    /// The number of the last stage that the client has reported, plus 1, or 0 before the first report. The server can also set it without
    /// a report, for example to complete the tutorial.
    /// </summary>
    public int Stage { get; internal set; }

    public int EndStage => endStage;

    public bool Completed => Stage >= EndStage;
}
