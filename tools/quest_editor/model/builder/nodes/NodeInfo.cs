namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Contains the text by which the search finds a node.</summary>
public sealed class NodeInfo(INode node)
{
    public INode Node => node;

    /// <summary>The id, stage, name and type of the node in lower case.</summary>
    public string FilterKey { get; } =
        $"{node.Target.LocalID} {node.Stage.Value} {node.Name.Value} {node.Target.NodeType}".ToLowerInvariant();
}
