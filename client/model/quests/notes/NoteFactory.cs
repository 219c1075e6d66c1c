namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>How a person of the story is named and shown.</summary>
public sealed record NPCKeysStuff(string Key, string IconKey, string WelcomeMessage, string LocalizationKey);

/// <summary>Makes the spoken lines of a talk, with the speaker's name and portrait.</summary>
public sealed class NoteFactory
{
    private NPCKeysStuff[] npcKeys = [];

    /// <summary>The line of the player, who has neither name nor portrait.</summary>
    public static NpcQuestMenuNote CreateNpcQuestMenuNote(string optionID) => new(optionID, "", "", hasNpcIcon: false);

    public void SetNpcKeys(IEnumerable<NPCKeysStuff> rows) => npcKeys = [.. rows];

    public NpcQuestMenuNote CreateNpcQuestMenuNote(Msg.Dialogue dialogue)
    {
        NPCKeysStuff? npc = Array.Find(npcKeys, row => row.Key == dialogue.ID);
        string icon = dialogue.HasIcon && npc is not null ? npc.IconKey : "";
        return new NpcQuestMenuNote(dialogue.Key, npc?.LocalizationKey ?? dialogue.ID, icon, dialogue.HasIcon);
    }
}
