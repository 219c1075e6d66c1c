namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One of the first recruits in the tavern.</summary>
public sealed class TutorialFirstRecruits : BaseItem
{
    public string AppearanceKey { get; init; } = "";
}
