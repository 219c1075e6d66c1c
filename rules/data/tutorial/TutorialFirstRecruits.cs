namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the first recruits that new players find in the tavern.</summary>
public sealed class TutorialFirstRecruits : BaseItem
{
    public string AppearanceKey { get; init; } = "";
}
