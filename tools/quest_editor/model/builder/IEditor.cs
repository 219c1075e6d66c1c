namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Provides the open quest to the panels and the canvas, and changes it for them.</summary>
/// <remarks>
/// The quest stays open until another one is opened. Methods that change the quest throw if none is open, except
/// <see cref="IPositionable.UpdatePosition"/>.
/// </remarks>
public interface IEditor : IPositionable, IEventsProvider, IErrorHandler
{
    event Action<IQuest> OnQuestLoaded;

    /// <summary>Raised after the canvas has scrolled to a node.</summary>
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

    /// <summary>Deletes the node. If other nodes refer to it or players can be at it, an error is shown instead.</summary>
    void DeleteNode(ushort nodeID);

    void FocusNode(ushort nodeId);

    /// <summary>Finds nodes whose id, stage, name and type contain all words of the search text, and scrolls to the first one.</summary>
    void OnSearchChange(string search);

    void SearchButtonNext();
    void SearchButtonPrew();

    void ShowValidationErrors();
    void ShowValidationWarnings();
}
