namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The text keys of a quest's entry in the log.</summary>
public sealed class LogInfo(string title, string description, string location)
{
    public string Title { get; private set; } = title;
    public string Description { get; private set; } = description;
    public string Location { get; private set; } = location;
}
