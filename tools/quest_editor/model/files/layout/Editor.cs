namespace Data.Quests.Builder;

/// <summary>Where the quests and their nodes lie on the canvas.</summary>
public sealed class Editor
{
    public List<Quest> Quests { get; set; } = [];
}
