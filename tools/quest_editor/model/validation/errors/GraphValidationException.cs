namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in the graph of a quest. If paths were checked, the message also lists them.</summary>
public sealed class GraphValidationException(IQuest quest, INode? node, string message, string? paths = null)
    : NodeValidationException(quest, node, message)
{
    public override string GetString() => paths is null ? base.GetString() : $"{base.GetString()}\r\n\r\n{paths}";
}
