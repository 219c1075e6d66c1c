namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Who gives a side quest, and where.</summary>
public sealed class NPCQuest : BaseItem
{
    [Indexed]
    [RefersTo<NPCKeys>]
    public string Npc { get; init; } = "";

    [RefersTo<DungeonsTable>]
    public string Location { get; init; } = "";

    /// <summary>The quest's number, as the quest editor shows it.</summary>
    public int QuestId { get; init; }

    public string WelcomeMessageKey { get; init; } = "";
}
