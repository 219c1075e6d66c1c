using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Tells which things a player has from the story. Nobody else gives or takes them.</summary>
internal sealed class Keepsakes(Project project, KeyCatalogue keys)
{
    private readonly HashSet<string> all = [.. keys.Keepsakes];

    private readonly ILookup<string, Quest> quests = project.Quests.ToLookup(quest => $"{quest.LocalID}");

    /// <summary>What has been given at a stage by the quest itself and, until the stages for which it has waited, by others.</summary>
    public HashSet<string> GivenUntil(Quest quest, int stage)
    {
        var given = new HashSet<string>();
        var seen = new HashSet<(string Quest, float Stage)>();
        var frontier = new Stack<(string Quest, float Stage)>([($"{quest.LocalID}", stage)]);
        while (frontier.TryPop(out var reached))
        {
            if (!seen.Add(reached)) continue;

            Node[] passed = [.. quests[reached.Quest].SelectMany(each => each.Nodes).Where(node => node.Stage <= reached.Stage)];
            bool isPaid = passed.Any(node => node.Kind == NodeTypeEnum.Exit);
            given.UnionWith(
                from node in passed
                where node.Kind == NodeTypeEnum.GiveItems || (node.Kind == NodeTypeEnum.AddItems && isPaid)
                from thing in node.Entities
                select thing.Key);
            foreach (Condition wait in passed.SelectMany(node => node.Transitions).SelectMany(way => way.Conditions))
                if (wait.WaitsFor(EventID.QuestHasStage) && !wait.Holds(0)) frontier.Push((wait.EntityID, wait.Value));
        }

        given.IntersectWith(all);
        return given;
    }
}
