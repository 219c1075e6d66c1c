/*
 * Gives the general entity fields of the target the names that suit a quest log entry, and passes
 * changes straight through to them.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Changes the entry of the quest in the quest log.</summary>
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
    /// <summary>
    /// The names differ from the model: the location is in `EntityID`, the title in `EntityKey` and
    /// the description in `EntityDescription`. The setters below must use the same pairs.
    /// </summary>
    public IReadOnlyModelItem<string?> LocationID => target.EntityID;
    public IReadOnlyModelItem<string?> QuestName => target.EntityKey;
    public IReadOnlyModelItem<string?> QuestDescription => target.EntityDescription;

    public void SetLocationID(string? id) => target.EntityID.Set(id);

    public void SetQuestName(string? key) => target.EntityKey.Set(key);

    public void SetQuestDescription(string? key) => target.EntityDescription.Set(key);
}
