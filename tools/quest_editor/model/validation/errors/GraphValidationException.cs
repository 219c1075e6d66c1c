namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A fault in the ways of a quest. It shows every path that was walked, too.</summary>
public sealed class GraphValidationException(IQuest quest, INode? node, string message, string? paths = null)
    : NodeValidationException(quest, node, message)
{
    public override string GetString() => paths is null ? base.GetString() : $"{base.GetString()}\r\n\r\n{paths}";
}
