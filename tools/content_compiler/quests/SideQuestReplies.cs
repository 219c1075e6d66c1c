using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds the nodes at which a side quest has no reply if the player talks about it at the outpost. The player could not leave that
/// dialogue.
/// </summary>
internal static class SideQuestReplies
{
    /// <param name="storyItems">The quest items that the story gives before this node. The player is assumed to have them.</param>
    public static bool CanLackReply(Node wait, Quest quest, QuestGraph graph, IReadOnlySet<string> storyItems)
    {
        return wait.Transitions.Count > 0
            && wait.Kind is not (NodeTypeEnum.Root or NodeTypeEnum.Random)
            && wait.Kind is not (NodeTypeEnum.Menu or NodeTypeEnum.Battle or NodeTypeEnum.BattleGen)
            && !wait.Transitions.Any(transition => transition.Conditions.All(AllowsProgress));

        // Returns whether a player at the outpost can meet this condition. If the player is on a map and the quest waits for the return to
        // town, the condition counts as met, because the player must return before he can talk to anyone at the outpost. A condition such
        // as "fewer than 5" also counts as met, because there is normally another transition for players who have more.
        bool AllowsProgress(Condition awaited) =>
            awaited.WaitsFor(EventID.QuestActivated) ? awaited.EntityID == $"{quest.LocalID}"
            : awaited.WaitsFor(EventID.DowntownEntered) ? graph.IsAway(wait)
            : !awaited.Action && (awaited.IsMetBy(0) || storyItems.Contains(awaited.EntityID));
    }
}
