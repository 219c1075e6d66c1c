namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A side quest, with the character who gives it and the location in which it takes place.</summary>
public sealed class NPCQuest : BaseItem
{
    [Indexed]
    [RefersTo<NPCKeys>]
    public string Npc { get; init; } = "";

    [RefersTo<DungeonsTable>]
    public string Location { get; init; } = "";

    /// <summary>The number that identifies the quest in the quest editor.</summary>
    public int QuestId { get; init; }

    public string WelcomeMessageKey { get; init; } = "";
}
