namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error or a warning in a quest.</summary>
public interface IValidationInfo
{
    ushort QuestID { get; }
    string QuestName { get; }
    string Message { get; }
}

/// <summary>Describes an error or a warning in a node. The editor can scroll to this node.</summary>
public interface INodeValidationInfo : IValidationInfo
{
    ushort NodeID { get; }
}
