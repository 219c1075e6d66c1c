namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Something that the validator has found in a quest.</summary>
public interface IValidationInfo
{
    ushort QuestID { get; }
    string QuestName { get; }
    string Message { get; }
}

/// <summary>A finding to which the editor can lead the designer.</summary>
public interface INodeValidationInfo : IValidationInfo
{
    ushort NodeID { get; }
}
