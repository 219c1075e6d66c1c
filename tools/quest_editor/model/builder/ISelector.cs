namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>The project: its quests, those that are open in tabs, and the one that is being edited.</summary>
public interface ISelector
{
    IReadOnlyModelItem<string?> Filter { get; }
    IReadOnlyModelItem<IQuest?> Selected { get; }
    IReadOnlyModelItemList<IQuest> All { get; }
    IReadOnlyModelItemList<IQuest> Active { get; }

    /// <summary>Adds a quest and opens it.</summary>
    void Create();

    /// <summary>Deletes the quest, unless conditions refer to it.</summary>
    void Delete(ushort questID);

    /// <summary>Opens the quest in the editor.</summary>
    void Select(ushort questID);

    /// <summary>Returns to the list of quests.</summary>
    void Unselect();

    /// <summary>Gives the quest a tab.</summary>
    void SetActive(ushort questID);

    /// <summary>Closes the quest's tab.</summary>
    void SetInactive(ushort questID);

    /// <summary>Validates the project and writes it, whatever was found.</summary>
    void Save();

    /// <summary>Marks the nodes of all visible quests on which players may stand from now on.</summary>
    void Release();

    /// <summary>Returns to what was last saved. If that cannot be read, nothing changes and the designer learns why.</summary>
    void Load();

    Task LoadAsync();
    void Validate();

    void QuestValidationErrors(ushort questID);
    void QuestValidationWarnings(ushort questID);

    void OnFilterChange(string? filter);
}
