namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Changes the quest log entry of its quest.</summary>
public interface IChangeQuestlogNode : INode
{
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<string?> QuestName { get; }
    IReadOnlyModelItem<string?> QuestDescription { get; }

    void SetLocationID(string? id);
    void SetQuestName(string? key);
    void SetQuestDescription(string? key);
}

public sealed class ChangeQuestlogNode(Quests.IChangeQuestlogNode target) : Node(target), IChangeQuestlogNode
{
    public IReadOnlyModelItem<string?> LocationID => target.EntityID;
    public IReadOnlyModelItem<string?> QuestName => target.EntityKey;
    public IReadOnlyModelItem<string?> QuestDescription => target.EntityDescription;

    public void SetLocationID(string? id) => target.EntityID.Set(id);

    public void SetQuestName(string? key) => target.EntityKey.Set(key);

    public void SetQuestDescription(string? key) => target.EntityDescription.Set(key);
}
