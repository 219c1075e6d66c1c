namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Edits the project. Changes that would break a reference are rejected with an error message.</summary>
public interface IHolder : Quests.IHolder
{
    void CreateEvent(string? name, EventTypeEnum eventType, bool idRequired);

    /// <summary>Deletes the event, unless a condition uses it.</summary>
    void DeleteEvent(ushort eventID);

    void CreateQuest();

    /// <summary>Deletes the quest, unless a condition checks its stage or another quest waits for its activation.</summary>
    void DeleteQuest(ushort questID);

    bool CanDeleteQuest(ushort questID);

    /// <summary>Validates the project and saves it, even if errors were found.</summary>
    void Save();

    /// <summary>Makes the nodes that wait for a condition read-only. The nodes of hidden quests are not changed.</summary>
    void Release();

    /// <summary>Finds the nodes of this quest that <see cref="Release"/> would make read-only.</summary>
    IEnumerable<Quests.INode> FindUnreleased(Quests.IQuest quest);

    void Validate();
}
