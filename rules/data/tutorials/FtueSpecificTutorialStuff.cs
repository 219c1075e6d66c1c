namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tutorial of a group, for the players of one test track.</summary>
public sealed class FtueSpecificTutorialStuff : BaseItem
{
    [Indexed]
    [RefersTo<ABTestingMap>(nameof(ABTestingMap.TestingGroupId))]
    public string FtueTrack { get; init; } = "";

    [RefersTo<TutorialStagesStuff>(nameof(TutorialStagesStuff.Type))]
    public TutorialEnum Tutorial { get; init; }
    public TutorialGroupEnum TutorialGroup { get; init; }
}
