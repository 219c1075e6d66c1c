namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A finding that may well be meant so.</summary>
public sealed class GraphValidationWarning(GraphValidationException finding) : INodeValidationInfo
{
    public ushort QuestID => finding.QuestID;

    public string QuestName => finding.QuestName;

    public ushort NodeID => finding.NodeID;

    public string Message => $"{nameof(GraphValidationWarning)}: {finding.InternalMessage}\r\n{finding.GetString()}";
}
