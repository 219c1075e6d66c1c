namespace Brassfold.Cinderlot.Model.Quests;

public interface INpcQuestMenuNote : IQuestMenuNote
{
    IReadOnlyModelItem<string> ReplicKey { get; }

    /// <summary>The key of the speaker's name. Empty if the player speaks.</summary>
    IReadOnlyModelItem<string> NpcId { get; }

    IReadOnlyModelItem<string> NpcIcon { get; }
    IReadOnlyModelItem<bool> HasNpcIcon { get; }
}

/// <summary>A note in a dialogue: a text that a character or the player says.</summary>
public sealed class NpcQuestMenuNote(string replicKey, string npcId, string npcIcon, bool hasNpcIcon) : QuestMenuNote, INpcQuestMenuNote
{
    public IReadOnlyModelItem<string> ReplicKey { get; } = new ModelItem<string>(replicKey);

    public IReadOnlyModelItem<string> NpcId { get; } = new ModelItem<string>(npcId);

    public IReadOnlyModelItem<string> NpcIcon { get; } = new ModelItem<string>(npcIcon);

    public IReadOnlyModelItem<bool> HasNpcIcon { get; } = new ModelItem<bool>(hasNpcIcon);

    protected override bool Repeats(QuestMenuNote note) =>
        note is INpcQuestMenuNote line && line.ReplicKey.Value == ReplicKey.Value && line.NpcId.Value == NpcId.Value;
}
