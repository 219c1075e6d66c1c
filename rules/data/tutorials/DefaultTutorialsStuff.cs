namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tutorial of a group, for players whose test track has none of its own there.</summary>
public sealed class DefaultTutorialsStuff : BaseItem
{
    [Indexed]
    [RefersTo<TutorialStagesStuff>(nameof(TutorialStagesStuff.Type))]
    public TutorialEnum Type { get; init; }

    public TutorialGroupEnum Group { get; init; }
}
