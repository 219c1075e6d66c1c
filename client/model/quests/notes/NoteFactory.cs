namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The texts and the portrait of a character in the story.</summary>
public sealed record NPCKeysStuff(string Key, string IconKey, string WelcomeMessage, string LocalizationKey);

/// <summary>Creates the notes for the texts in a dialogue, with the name and the portrait of the speaker.</summary>
public sealed class NoteFactory
{
    private NPCKeysStuff[] npcKeys = [];

    /// <summary>Creates the note for a text that the player says. It contains neither a name nor a portrait.</summary>
    public static NpcQuestMenuNote CreateNpcQuestMenuNote(string optionID) => new(optionID, "", "", hasNpcIcon: false);

    public void SetNpcKeys(IEnumerable<NPCKeysStuff> rows) => npcKeys = [.. rows];

    public NpcQuestMenuNote CreateNpcQuestMenuNote(Msg.Dialogue dialogue)
    {
        NPCKeysStuff? npc = Array.Find(npcKeys, row => row.Key == dialogue.ID);
        string icon = dialogue.HasIcon && npc is not null ? npc.IconKey : "";
        return new NpcQuestMenuNote(dialogue.Key, npc?.LocalizationKey ?? dialogue.ID, icon, dialogue.HasIcon);
    }
}
