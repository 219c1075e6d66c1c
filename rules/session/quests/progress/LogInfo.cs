using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The text keys of a quest's entry in the log.</summary>
public sealed record LogInfo(string Title, string Description, string Location)
{
    /// <summary>A later entry replaces only the texts that it has.</summary>
    public static LogInfo? Fill(LogInfo? target, LogInfo? other) => target is null || other is null
        ? target ?? other
        : new(Later(target.Title, other.Title), Later(target.Description, other.Description), Later(target.Location, other.Location));

    /// <summary>The entry with which a quest begins; null for one that a later node enters.</summary>
    public static LogInfo? FirstOf(Graph.IQuest quest) =>
        quest.AppearInLog ? new(quest.TitleKey, quest.DescriptionKey, quest.LocationKey) : null;

    /// <summary>What the player reads. Only a text that the story no longer contains is replaced by another.</summary>
    public LogInfo? ToldBy(Graph.IQuest quest)
    {
        LogInfo? first = FirstOf(quest);
        LogInfo?[] written = [first, .. quest.Values.OfType<Graph.ChangeQuestLogNode>().Select(node => node.Entry)];

        // The title may come from one node and the description from another.
        LogInfo? sameTitle = Array.Find(written, entry => entry?.Title == Title);
        LogInfo? sameDescription = Array.Find(written, entry => entry?.Description == Description);
        return Fill(first, sameDescription ?? sameTitle) is { } other
            ? new(sameTitle is null ? other.Title : Title, sameDescription is null ? other.Description : Description, Location)
            : null;
    }

    private static string Later(string earlier, string later) => string.IsNullOrEmpty(later) ? earlier : later;
}
