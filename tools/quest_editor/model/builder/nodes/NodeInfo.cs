namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>A node as the search sees it.</summary>
public sealed class NodeInfo(INode node)
{
    public INode Node => node;

    /// <summary>All that a search can name: number, stage, name and kind, in small letters.</summary>
    public string FilterKey { get; } =
        $"{node.Target.LocalID} {node.Stage.Value} {node.Name.Value} {node.Target.NodeType}".ToLowerInvariant();
}
