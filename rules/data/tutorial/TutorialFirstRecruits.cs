namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the recruits that new players find in the tavern during the tutorial.</summary>
public sealed class TutorialFirstRecruits : BaseItem
{
    public string AppearanceKey { get; init; } = "";
}
