namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// Saves the last texts of a dialogue on this device. After a login, the server only sends the text that waits for the player's choice,
/// which may be hard to understand without the previous ones.
/// </summary>
internal static class DialogueHistory
{
    /// <summary>The maximum number of saved texts: a question, the player's choice and the response to it.</summary>
    private const int Lines = 3;

    public static void Save(IEnumerable<IQuestMenuNote> dialogue) => PlayerPrefsWrapper.SetLastDialogue(
        [.. from line in dialogue.OfType<INpcQuestMenuNote>().TakeLast(Lines)
            select new DialogueLine(line.ReplicKey.Value, line.NpcId.Value, line.NpcIcon.Value, line.HasNpcIcon.Value)]);

    /// <summary>
    /// Deletes the saved texts at the end of a dialogue. Otherwise they would appear in a new dialogue that starts with the last of them.
    /// </summary>
    public static void Clear() => PlayerPrefsWrapper.SetLastDialogue([]);

    public static IEnumerable<NpcQuestMenuNote> FindEarlierNotes(IQuestMenuNote current)
    {
        NpcQuestMenuNote[] dialogue =
            [.. PlayerPrefsWrapper.GetLastDialogue().Select(line => new NpcQuestMenuNote(line.Key, line.Speaker, line.Icon, line.HasIcon))];
        return dialogue is [.. var before, var last] && last.Equals(current) ? before : [];
    }
}

/// <summary>A text of a dialogue, in the form in which it is saved on this device.</summary>
/// <param name="Key">The key of the text.</param>
/// <param name="Speaker">The key of the speaker's name. Empty if the player speaks.</param>
/// <param name="Icon">The portrait of the character.</param>
/// <param name="HasIcon">Whether the portrait is shown beside the text.</param>
public sealed record DialogueLine(string Key, string Speaker, string Icon, bool HasIcon);
