namespace Data.Quests.Builder;

/// <summary>Contains the canvas positions of the quests and their nodes.</summary>
public sealed class Editor
{
    public List<Quest> Quests { get; set; } = [];
}
