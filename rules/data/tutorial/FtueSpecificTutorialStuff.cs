namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tutorial for the players in one group of an A/B test.</summary>
public sealed class FtueSpecificTutorialStuff : BaseItem
{
    [Indexed]
    [RefersTo<ABTestingMap>(nameof(ABTestingMap.TestingGroupId))]
    public string FtueTrack { get; init; } = "";

    [RefersTo<TutorialStagesStuff>(nameof(TutorialStagesStuff.Type))]
    public TutorialEnum Tutorial { get; init; }
    public TutorialGroupEnum TutorialGroup { get; init; }
}
