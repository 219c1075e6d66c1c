namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>How far the player has come in one tutorial.</summary>
public sealed class TutorialInfo(TutorialGroupEnum group, TutorialEnum tutorial, int endStage)
{
    public TutorialGroupEnum Group => group;

    public TutorialEnum Tutorial => tutorial;

    /// <summary>One past the last stage that the client reported; 0 before the first report.</summary>
    public int Stage { get; internal set; }

    public int EndStage => endStage;

    public bool Completed => Stage >= EndStage;
}
