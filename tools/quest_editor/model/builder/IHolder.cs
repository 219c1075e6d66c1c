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

    /// <summary>Validates the project and writes it, whatever was found.</summary>
    void Save();

    /// <summary>Marks the nodes of all visible quests as known to players, who may stand on any of them from now on.</summary>
    void Release();

    void Validate();
}
