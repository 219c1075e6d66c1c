using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds the errands that nobody offers, and those whose talk at the outpost would hold a player without an answer.</summary>
internal sealed class Errands(KeyCatalogue keys)
{
    public IEnumerable<string> Check(Quest quest, Node node, QuestGraph graph)
    {
        bool isOffered = keys["NPCQuest.QuestId"].Contains($"{quest.LocalID}");
        if (isOffered && IsWait(node) && !EndsBeforeAnybodyAsks(node, graph) && !HasAnswer(node, quest, graph))
        {
            yield return "whoever asks about the errand at the outpost meanwhile gets no answer and cannot leave the talk: "
                + $"let one of its ways wait for nothing but quest_activated {quest.LocalID}";
        }

        bool isAskedFor = quest.Nodes.SelectMany(wait => wait.AllConditions).Any(awaited => IsAsking(awaited, quest));
        if (!isOffered && isAskedFor && node.Kind == NodeTypeEnum.Root)
            yield return $"it waits for quest_activated {quest.LocalID}, but nobody offers it: NPCQuest.csv has no row for it";
    }

    private static bool IsWait(Node node) =>
        node.Kind is not (NodeTypeEnum.Root or NodeTypeEnum.Menu or NodeTypeEnum.Random or NodeTypeEnum.Battle or NodeTypeEnum.BattleGen)
        && node.Transitions.Count > 0
        && node.Transitions.All(way => way.Conditions.Count > 0);

    /// <summary>On the way home nobody can ask. After a talk at the outpost he can, since he is still there when it ends.</summary>
    private static bool EndsBeforeAnybodyAsks(Node wait, QuestGraph graph) =>
        graph.IsAway(wait) && wait.Transitions.Any(way => way.Conditions.All(awaited => awaited.WaitsFor(EventID.DowntownEntered)));

    private static bool HasAnswer(Node wait, Quest quest, QuestGraph graph)
    {
        Entity[] justGiven =
        [
            .. QuestGraph.Flood([wait], step => graph.Before(step).Where(before => !IsWait(before)))
                .Select(id => graph.Find(id)!).Where(step => step.Kind == NodeTypeEnum.GiveItems).SelectMany(step => step.Entities),
        ];
        Condition[][] demands = [.. wait.Transitions.Select(way => way.Conditions.Where(awaited => !IsMet(awaited)).ToArray())];
        return demands.Any(ofWay => ofWay is [])
            || IsOneMet(demands.Where(ofWay => ofWay is [{ Action: false }]).Select(ofWay => ofWay[0]));

        bool IsMet(Condition awaited) =>
            IsAsking(awaited, quest)
            || (awaited.WaitsFor(EventID.PlayerHasItem)
                && justGiven.Any(gift => gift.Key == awaited.EntityID && awaited.Holds(gift.Count)));
    }

    private static bool IsAsking(Condition awaited, Quest quest) =>
        awaited.WaitsFor(EventID.QuestActivated) && awaited.EntityID == $"{quest.LocalID}";

    /// <summary>Whether the player meets one of the demands whatever he has, as with "has it" and "has it not".</summary>
    private static bool IsOneMet(IEnumerable<Condition> demands) =>
        demands.GroupBy(demand => (demand.EventID, demand.EntityID))
            .Any(ofThing => ofThing.SelectMany(demand => demand.Turns).All(number => ofThing.Any(demand => demand.Holds(number))));
}
