using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds the waits at which an errand has no answer for whoever asks about it at the outpost and then cannot leave.</summary>
internal static class Errands
{
    /// <param name="keepsakes">What the story has given until then, and nobody else takes.</param>
    public static bool MayBeSilent(Node wait, Quest errand, QuestGraph graph, IReadOnlySet<string> keepsakes)
    {
        return wait.Transitions.Count > 0
            && wait.Kind is not (NodeTypeEnum.Root or NodeTypeEnum.Random)
            && wait.Kind is not (NodeTypeEnum.Menu or NodeTypeEnum.Battle or NodeTypeEnum.BattleGen)
            && !wait.Transitions.Any(way => way.Conditions.All(LetsHimOn));

        // On the way home nobody can ask. After a talk at the outpost he can, since he is still there when it ends.
        // A way for whoever has none of a thing stands beside one for all others.
        bool LetsHimOn(Condition awaited) =>
            awaited.WaitsFor(EventID.QuestActivated) ? awaited.EntityID == $"{errand.LocalID}"
            : awaited.WaitsFor(EventID.DowntownEntered) ? graph.IsAway(wait)
            : !awaited.Action && (awaited.Holds(0) || keepsakes.Contains(awaited.EntityID));
    }
}
