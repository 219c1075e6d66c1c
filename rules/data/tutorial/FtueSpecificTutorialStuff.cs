namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tutorial that only players in one group of an A/B test get.</summary>
public sealed class FtueSpecificTutorialStuff : BaseItem
{
    [Indexed]
    [RefersTo<ABTestingMap>(nameof(ABTestingMap.TestingGroupId))]
    public string FtueTrack { get; init; } = "";

    [RefersTo<TutorialStagesStuff>(nameof(TutorialStagesStuff.Type))]
    public TutorialEnum Tutorial { get; init; }
    public TutorialGroupEnum TutorialGroup { get; init; }
}
