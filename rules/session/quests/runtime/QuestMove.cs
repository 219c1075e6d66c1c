using Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>A move of a quest from one node to the next. ToString describes it for the log.</summary>
/// <param name="Transition">The transition whose conditions are met, or null if the node selects a transition at random.</param>
public sealed record QuestMove(ushort QuestID, INode From, INode To, ITransition? Transition)
{
    public override string ToString() =>
        $"quest {QuestID} left {Name(From)} for {Name(To)} {Transition?.ToString() ?? "by chance"}: {To.GetInfo()}";

    private static string Name(INode node) => $"{node.GetType().Name} {node.ID}";
}
