using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A move of a quest from one node to the next, with a description for the log.</summary>
/// <param name="Way">The open transition, or null if the node has selected one at random.</param>
public sealed record QuestMove(ushort QuestID, INode From, INode To, ITransition? Way)
{
    public override string ToString() =>
        $"quest {QuestID} left {Name(From)} for {Name(To)} {Way?.ToString() ?? "by chance"}: {To.GetInfo()}";

    private static string Name(INode node) => $"{node.GetType().Name} {node.ID}";
}
