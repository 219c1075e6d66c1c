namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// Keeps on the device what led to the line that waits for an answer. The server tells only that line to whoever comes back, and alone it
/// may make no sense.
/// </summary>
internal static class TalkMemory
{
    /// <summary>A question, the player's answer, and what came of it.</summary>
    private const int Lines = 3;

    public static void Keep(IEnumerable<IQuestMenuNote> talk) => PlayerPrefsWrapper.SetLastTalk(
        [.. from line in talk.OfType<INpcQuestMenuNote>().TakeLast(Lines)
            select new SpokenLine(line.ReplicKey.Value, line.NpcId.Value, line.NpcIcon.Value, line.HasNpcIcon.Value)]);

    /// <summary>The talk is over. When the same line begins another one, nothing has led to it.</summary>
    public static void Forget() => PlayerPrefsWrapper.SetLastTalk([]);

    public static IEnumerable<NpcQuestMenuNote> FindWhatLedTo(IQuestMenuNote line)
    {
        NpcQuestMenuNote[] talk =
            [.. PlayerPrefsWrapper.GetLastTalk().Select(said => new NpcQuestMenuNote(said.Key, said.Speaker, said.Icon, said.HasIcon))];
        return talk is [.. var before, var last] && last.Equals(line) ? before : [];
    }
}

/// <param name="Key">The text.</param>
/// <param name="Speaker">Empty when the player speaks.</param>
/// <param name="Icon">His portrait.</param>
/// <param name="HasIcon">Whether it stands beside the line.</param>
public sealed record SpokenLine(string Key, string Speaker, string Icon, bool HasIcon);
