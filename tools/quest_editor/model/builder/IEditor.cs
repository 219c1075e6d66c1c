namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>The quest that is open: what the panels show of it, and what they and the sheet can do with it.</summary>
/// <remarks>It keeps its last quest until another is opened. All that changes a quest needs one.</remarks>
public interface IEditor : IPositionable, IEventsProvider, IErrorHandler
{
    event Action<IQuest> OnQuestLoaded;

    /// <summary>Raised when the sheet has been moved to a node.</summary>
    event Action<ushort> OnNodeFocused;

    IReadOnlyModelItem<ushort> Id { get; }
    IReadOnlyModelItem<string?> Name { get; }
    IReadOnlyModelItem<bool> AppearInLog { get; }
    IReadOnlyModelItem<string?> TitleKey { get; }
    IReadOnlyModelItem<string?> DescriptionKey { get; }
    IReadOnlyModelItem<string?> LocationKey { get; }
    IReadOnlyModelItemList<INode> Nodes { get; }

    void LoadQuest(IQuest quest);

    void SetName(string? name);
    void SetAppearInLog(bool appear);
    void SetTitleKey(string? key);
    void SetDescriptionKey(string? key);
    void SetLocationKey(string? key);

    void CreateNode(NodeTypeEnum type);

    /// <summary>Deletes a node that nothing refers to and that no player can stand on; otherwise says why not.</summary>
    void DeleteNode(ushort nodeID);

    void FocusNode(ushort nodeId);

    /// <summary>Looks for the nodes that have all these words in their id, stage, name or kind, and shows the first.</summary>
    void OnSearchChange(string search);

    void SearchButtonNext();
    void SearchButtonPrew();

    void ShowValidationErrors();
    void ShowValidationWarnings();
}
