namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the recruits that the tavern offers first.</summary>
public sealed class TutorialFirstRecruits : BaseItem
{
    public string AppearanceKey { get; init; } = "";
}
