namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in a quest. The names are copied, so later changes do not affect the message.</summary>
public class QuestValidationException(IQuest quest, string message) : Exception, IValidationInfo
{
    public ushort QuestID { get; } = quest.LocalID;

    public string QuestName { get; } = GetName(quest.Name.Value);

    /// <summary>The error message without its position in the quest.</summary>
    public string InternalMessage => message;

    public override string Message => ToString();

    public override string ToString() => $"{GetType().Name}: {message}\r\n{GetString()}";

    /// <summary>Describes the position of the error in the quest. Derived classes append more details.</summary>
    public virtual string GetString() => $"Quest: {{ Id: {QuestID}, Name: '{QuestName}' }}";

    protected static string GetName(string? name) => string.IsNullOrEmpty(name) ? "Unnamed" : name;
}
