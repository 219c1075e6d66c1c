using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Avanpost;

public interface INpcWindowModel
{
    IReadOnlyModelItemList<INpcModel> Npcs { get; }
    IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes { get; }
    IReadOnlyModelItem<bool> Notification { get; }

    /// <summary>
    /// The quests from which the player can choose after a character's greeting. Null if no greeting is open or he has already chosen.
    /// </summary>
    IReadOnlyModelItem<IEnumerable<IQuestModel>?> Options { get; }

    void OpenQuestDialogue(string npcKey);

    /// <summary>Starts or continues the quest that the player has chosen after a character's greeting.</summary>
    /// <param name="questID">The quest that the player has chosen.</param>
    /// <param name="key">The key of the text that the player has chosen.</param>
    void SetPlayerQuestActivated(int questID, string key);
}

public interface INpcWindowModelInternal
{
    /// <summary>Resets the characters at login. The quests must be set afterwards.</summary>
    void SetStartData(IEnumerable<NPCKeysStuff> npcKeys, IEnumerable<NpcWindowModel.NPCQuestStuff> npcQuests);

    void UpdateQuests(IEnumerable<IQuestState> quests);
    void ClearDialogueNotes();
    void ClearDialogueNotesIfAnotherQuest(int questId);
}

/// <summary>Manages the characters at the outpost and the greeting that starts a dialogue with one of them.</summary>
public sealed class NpcWindowModel(INestedStateMachine windows, IClient client) : INpcWindowModel, INpcWindowModelInternal
{
    private readonly ModelItemList<IQuestMenuNote> dialogueNotes = [];
    private readonly ModelItemList<NpcModel> npcs = [];
    private readonly ModelItem<bool> notification = new(false);
    private readonly ModelItem<IEnumerable<IQuestModel>?> options = new(null);
    private NPCKeysStuff[] npcKeys = [];
    private NPCQuestStuff[] npcQuests = [];
    private int openedQuestId;

    public IReadOnlyModelItemList<INpcModel> Npcs => npcs;

    public IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes => dialogueNotes;

    public IReadOnlyModelItem<bool> Notification => notification;

    public IReadOnlyModelItem<IEnumerable<IQuestModel>?> Options => options;

    public void SetStartData(IEnumerable<NPCKeysStuff> npcKeys, IEnumerable<NPCQuestStuff> npcQuests)
    {
        this.npcKeys = [.. npcKeys];
        this.npcQuests = [.. npcQuests];

        // Removes the characters of the previous player, because another player may have logged in.
        npcs.ClearCollection();
        notification.Set(false);
    }

    public void UpdateQuests(IEnumerable<IQuestState> quests)
    {
        foreach (IQuestState quest in quests)
            if (Array.Find(npcQuests, row => row.QuestId == quest.ID) is { } given)
                GetOrAddNpc(given.Npc)?.UpdateQuest(quest, given.WelcomeMessage);

        notification.Set(npcs.Any(npc => npc.Notification.Value));
    }

    public void OpenQuestDialogue(string npcKey)
    {
        NpcModel npc = npcs.First(known => known.Id == npcKey);
        dialogueNotes.ClearCollection();
        dialogueNotes.Add(new NpcQuestMenuNote(npc.WelcomeLocaleKey, npc.Name, npc.IconKey, hasNpcIcon: true));
        options.Set([.. npc.Quests.Where(quest => quest.IsOffered)]);
        windows.Event(Fsm.NestedState.QuestDialogueStarted);
    }

    public void SetPlayerQuestActivated(int questID, string key)
    {
        options.Set(null);
        openedQuestId = questID;
        client.Session.SetPlayerQuestActivated(questID);
        dialogueNotes.Add(NoteFactory.CreateNpcQuestMenuNote(key));
    }

    /// <summary>Removes the greeting together with its options.</summary>
    public void ClearDialogueNotes()
    {
        dialogueNotes.ClearCollection();
        options.Set(null);
    }

    /// <summary>
    /// Removes the greeting if it belongs to another quest. If the player has chosen this quest in the greeting, the greeting stays visible
    /// while the quest begins.
    /// </summary>
    public void ClearDialogueNotesIfAnotherQuest(int questId)
    {
        if (questId != openedQuestId) ClearDialogueNotes();
    }

    private NpcModel? GetOrAddNpc(string key)
    {
        if (npcs.FirstOrDefault(known => known.Id == key) is { } npc) return npc;
        if (Array.Find(npcKeys, row => row.Key == key) is not { } keys)
        {
            Log.Warning($"The character \"{key}\" gives a quest, but has no name and no portrait");
            return null;
        }

        npcs.Add(new NpcModel(keys, this));
        return npcs[^1];
    }

    /// <summary>
    /// A table row that assigns a quest to the character who gives it, with the key of the text with which the player asks for the quest.
    /// </summary>
    public sealed record NPCQuestStuff(string Npc, string Location, int QuestId, string WelcomeMessage);
}
