using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>One step of a quest from node to node, worded for whoever reads the log.</summary>
/// <param name="Way">The transition that was open; null when chance decided.</param>
public sealed record QuestMove(ushort QuestID, INode From, INode To, ITransition? Way)
{
    public override string ToString() =>
        $"quest {QuestID} left {Name(From)} for {Name(To)} {Way?.ToString() ?? "by chance"}: {To.GetInfo()}";

    private static string Name(INode node) => $"{node.GetType().Name} {node.ID}";
}
