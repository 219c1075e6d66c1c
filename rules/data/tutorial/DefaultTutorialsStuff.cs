namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// A tutorial for all players. It is replaced if the player's test group has its own tutorials in the same <see cref="Group"/>.
/// </summary>
public sealed class DefaultTutorialsStuff : BaseItem
{
    [Indexed]
    [RefersTo<TutorialStagesStuff>(nameof(TutorialStagesStuff.Type))]
    public TutorialEnum Type { get; init; }

    public TutorialGroupEnum Group { get; init; }
}
