using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The text keys of a quest's entry in the quest log.</summary>
public sealed record LogInfo(string Title, string Description, string Location)
{
    /// <summary>Combines two entries. The later one replaces only the texts that it contains.</summary>
    public static LogInfo? Fill(LogInfo? target, LogInfo? other) => target is null || other is null
        ? target ?? other
        : new(Later(target.Title, other.Title), Later(target.Description, other.Description), Later(target.Location, other.Location));

    /// <summary>The entry at the start of a quest, or null if the quest does not appear in the quest log yet.</summary>
    public static LogInfo? GetInitial(Graph.IQuest quest) =>
        quest.AppearInLog ? new(quest.TitleKey, quest.DescriptionKey, quest.LocationKey) : null;

    /// <summary>Replaces the title and the description if the quest no longer contains them, for example after an update.</summary>
    /// <returns>The entry for the client, or null if there is no replacement.</returns>
    public LogInfo? WithCurrentTexts(Graph.IQuest quest)
    {
        LogInfo? first = GetInitial(quest);
        LogInfo?[] entries = [first, .. quest.Values.OfType<Graph.ChangeQuestLogNode>().Select(node => node.Entry)];

        // The title may come from one node and the description from another, so each of them is searched separately.
        LogInfo? sameTitle = Array.Find(entries, entry => entry?.Title == Title);
        LogInfo? sameDescription = Array.Find(entries, entry => entry?.Description == Description);
        if (Fill(first, sameDescription ?? sameTitle) is not { } replacement) return null;

        return new(
            sameTitle is null ? replacement.Title : Title, sameDescription is null ? replacement.Description : Description, Location);
    }

    private static string Later(string earlier, string later) => string.IsNullOrEmpty(later) ? earlier : later;
}
