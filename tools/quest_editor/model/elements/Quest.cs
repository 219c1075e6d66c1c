/*
 * Holds the texts and flags of one quest as observable items that callers set directly. The node
 * list is exposed read-only and changes through CreateNode, LoadNode and DeleteNode, with
 * NodeFactory building the nodes. A new quest appears in the log, is not hidden and has no
 * localization keys.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents a quest as designers edit it: its texts in the quest log and its graph of nodes.</summary>
public interface IQuest : IElement
{
    ModelItem<string> Name { get; }
    ModelItem<bool> AppearInLog { get; }

    /// <summary>Whether the game ignores this quest because it is unfinished.</summary>
    ModelItem<bool> Hidden { get; }

    ModelItem<string?> TitleKey { get; }
    ModelItem<string?> DescriptionKey { get; }
    ModelItem<string?> LocationKey { get; }
    IReadOnlyModelItemList<INode> Nodes { get; }

    void CreateNode(NodeTypeEnum nodeType);
    void LoadNode(NodeTypeEnum nodeType, ushort localID, int id);
    void DeleteNode(ushort localID);
}

public sealed class Quest(IdInfo ids) : Element(ids), IQuest
{
    /// <summary>
    /// Each quest has its own source, so node ids need to be unique only within the quest.
    /// </summary>
    private readonly UID uid = new(useRandom: false);
    private readonly ModelItemList<INode> nodes = [];

    public ModelItem<string> Name { get; } = new("New quest");
    public ModelItem<bool> AppearInLog { get; } = new(true);
    public ModelItem<bool> Hidden { get; } = new(false);
    public ModelItem<string?> TitleKey { get; } = new(null);
    public ModelItem<string?> DescriptionKey { get; } = new(null);
    public ModelItem<string?> LocationKey { get; } = new(null);
    public IReadOnlyModelItemList<INode> Nodes => nodes;

    public void CreateNode(NodeTypeEnum nodeType) => nodes.Add(NodeFactory.Create(nodeType, uid));

    public void LoadNode(NodeTypeEnum nodeType, ushort localID, int id) => nodes.Add(NodeFactory.Load(nodeType, localID, id, uid));

    /// <summary>
    /// Single throws if no node or more than one has this id, and then nothing is removed.
    /// </summary>
    public void DeleteNode(ushort localID) => nodes.Remove(nodes.Single(node => node.LocalID == localID));
}
