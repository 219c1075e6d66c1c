namespace Data.Quests.Builder;

/// <summary>Contains the scroll position and the node positions of each quest's canvas.</summary>
public sealed class Editor
{
    public List<Quest> Quests { get; set; } = [];
}
