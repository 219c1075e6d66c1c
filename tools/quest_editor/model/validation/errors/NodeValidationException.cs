namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in a node, with the type, id, stage and name of the node.</summary>
public class NodeValidationException(IQuest quest, INode? node, string message)
    : QuestValidationException(quest, message), INodeValidationInfo
{
    private readonly string? place = node is null
        ? null
        : $", {node.NodeType}Node: {{ Id: {node.LocalID}, Stage: {node.Stage}, Name: '{GetName(node.Name.Value)}' }}";

    public ushort NodeID { get; } = node?.LocalID ?? 0;

    public override string GetString() => base.GetString() + place;
}
