namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes a finding that can be intended and is therefore only a warning.</summary>
public sealed class GraphValidationWarning(GraphValidationException finding) : INodeValidationInfo
{
    public ushort QuestID => finding.QuestID;

    public string QuestName => finding.QuestName;

    public ushort NodeID => finding.NodeID;

    public string Message => $"{nameof(GraphValidationWarning)}: {finding.InternalMessage}\r\n{finding.GetString()}";
}
