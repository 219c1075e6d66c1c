namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A fault in a quest. It keeps what everything was called when the fault was found.</summary>
public class QuestValidationException(IQuest quest, string message) : Exception, IValidationInfo
{
    public ushort QuestID { get; } = quest.LocalID;

    public string QuestName { get; } = GetName(quest.Name.Value);

    /// <summary>What is wrong, without the place.</summary>
    public string InternalMessage => message;

    public override string Message => ToString();

    public override string ToString() => $"{GetType().Name}: {message}\r\n{GetString()}";

    /// <summary>Says where the fault lies. Each deeper place adds its piece.</summary>
    public virtual string GetString() => $"Quest: {{ Id: {QuestID}, Name: '{QuestName}' }}";

    protected static string GetName(string? name) => string.IsNullOrEmpty(name) ? "Unnamed" : name;
}
