namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>The project that is being edited. What would break a reference is refused, and the designer learns why.</summary>
public interface IHolder : Quests.IHolder
{
    void CreateEvent(string? name, EventTypeEnum eventType, bool idRequired);

    /// <summary>Removes the event unless conditions wait for it.</summary>
    void DeleteEvent(ushort eventID);

    void CreateQuest();

    /// <summary>Removes the quest unless conditions ask for its stage.</summary>
    void DeleteQuest(ushort questID);

    bool CanDeleteQuest(ushort questID);

    /// <summary>Validates the project and writes it, whatever was found.</summary>
    void Save();

    /// <summary>Marks the nodes of all visible quests on which players may stand from now on.</summary>
    void Release();

    /// <summary>The nodes of the quest that a release would mark.</summary>
    IEnumerable<Quests.INode> FindUnreleased(Quests.IQuest quest);

    void Validate();
}
