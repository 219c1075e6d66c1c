namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Manages the quests of the project, the open tabs and the selected quest.</summary>
public interface ISelector
{
    IReadOnlyModelItem<string?> Filter { get; }
    IReadOnlyModelItem<IQuest?> Selected { get; }
    IReadOnlyModelItemList<IQuest> All { get; }
    IReadOnlyModelItemList<IQuest> Active { get; }

    /// <summary>Creates a quest and opens it.</summary>
    void Create();

    /// <summary>Deletes the quest, unless a condition checks its stage or another quest waits for its activation.</summary>
    void Delete(ushort questID);

    /// <summary>Opens the quest in the editor.</summary>
    void Select(ushort questID);

    /// <summary>Returns to the list of quests.</summary>
    void Unselect();

    /// <summary>Opens a tab for the quest.</summary>
    void SetActive(ushort questID);

    /// <summary>Closes the quest's tab.</summary>
    void SetInactive(ushort questID);

    /// <summary>Validates the project and saves it, even if errors were found.</summary>
    void Save();

    /// <summary>Makes the nodes that wait for a condition read-only. The nodes of hidden quests are not changed.</summary>
    void Release();

    /// <summary>Restores the last saved project. If its files cannot be read, an error is shown and nothing changes.</summary>
    void Load();

    Task LoadAsync();
    void Validate();

    void QuestValidationErrors(ushort questID);
    void QuestValidationWarnings(ushort questID);

    void OnFilterChange(string? filter);
}
