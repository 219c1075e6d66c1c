using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>A transition of a quest in the real story.</summary>
internal sealed record StoryTransition(QuestData.Quest Quest, QuestData.Node Node, QuestData.Transition Transition)
{
    /// <summary>The first condition of the transition, or null if it has none.</summary>
    public QuestData.Condition? Cause => Transition.Conditions.FirstOrDefault();

    /// <summary>The dialogue option that leads to this transition, or null.</summary>
    public QuestData.Option? Option => Node.Options.FirstOrDefault(option => option.TransitionID == Transition.LocalID);

    public bool IsTriggeredBy(IdInfo fact) => Cause?.EventID == fact.LocalID;

    /// <summary>
    /// Whether this transition only helps new players who enter the town before their first victory or have too few coins for a recruit.
    /// </summary>
    public bool IsRescue => (Quest.LocalID, Node.LocalID, Transition.TargetNodeID) is (655, 8, 18) or (655, 27, 32);

    public override string ToString() => $"{Quest.Name}: node {Node.LocalID} to {Transition.TargetNodeID} {Cause?.EntityID}";
}

/// <summary>Records which transitions the simulated players have used, and leads each player to the unused ones.</summary>
internal sealed class StoryGuide
{
    /// <summary>The repeatable quest after the end of the story.</summary>
    public const uint LampRound = 4600;

    /// <summary>The quests that never end. Quest 995 does not end, because a tutorial can only start while it is active.</summary>
    public static readonly uint[] EndlessQuests = [995, LampRound];

    private readonly ILookup<(uint Quest, uint Node), StoryTransition> transitions;
    private readonly HashSet<StoryTransition> untried;

    public StoryGuide(QuestData.Project story)
    {
        IEnumerable<StoryTransition> written =
            from quest in story.Quests
            from node in quest.Nodes
            from transition in node.Transitions
            select new StoryTransition(quest, node, transition);
        StoryTransition[] all = [.. written.Where(transition => !transition.IsRescue)];
        transitions = all.ToLookup(transition => (transition.Quest.LocalID, transition.Node.LocalID));

        // Leaves out transitions that the test cannot observe or choose. Players leave some root nodes during the first login, and quest
        // stages are reached automatically.
        IEnumerable<StoryTransition> choices =
            all.Where(transition => transition is { Cause: not null, Node.Type: not (int)NodeTypeEnum.Root });
        untried = new(choices.Where(transition => !transition.IsTriggeredBy(EventID.QuestHasStage)), ReferenceEqualityComparer.Instance);
    }

    public IReadOnlySet<StoryTransition> Untried => untried;

    public IEnumerable<StoryTransition> GetTransitions(uint quest, uint node) => transitions[(quest, node)];

    /// <summary>Returns all requirements of one type in the dialogue options that follow from this transition.</summary>
    public IEnumerable<QuestData.Condition> GetConditions(StoryTransition start, IdInfo fact) => GetNext(start).SelectMany(front => front)
        .SelectMany(transition => transition.Option?.AvailabilityConditions ?? [])
        .Where(demand => demand.EventID == fact.LocalID);

    public void MarkAsUsed(Lib.Model.Quests.QuestMove move) => untried.Remove(GetTransitions(move.QuestID, move.From.ID)
        .First(transition => transition.Transition.TargetNodeID == move.To.ID
            && (move.Transition is null || transition.Transition.LocalID == move.Transition.ID)));

    /// <summary>Returns the number of steps to the next useful transition, or the largest integer if there is none.</summary>
    public int GetDistanceToUntried(StoryTransition start) =>
        GetNext(start).Index().Where(front => front.Item.Any(IsUseful)).Select(front => front.Index).FirstOrDefault(int.MaxValue);

    /// <summary>Returns the transition itself, then the transitions one step later, and so on.</summary>
    private IEnumerable<StoryTransition[]> GetNext(StoryTransition start)
    {
        HashSet<uint> seen = [start.Node.LocalID];
        for (StoryTransition[] front = [start]; front.Length > 0;)
        {
            yield return front;
            IEnumerable<uint> nodes = front.Select(transition => transition.Transition.TargetNodeID).Where(seen.Add);
            front = [.. nodes.SelectMany(node => GetTransitions(start.Quest.LocalID, node))];
        }
    }

    /// <summary>Whether the transition is unused or gives an item that later unlocks an unused dialogue option.</summary>
    private bool IsUseful(StoryTransition transition) => untried.Contains(transition)
        || transition.Node.Type == (int)NodeTypeEnum.GiveItems && untried
            .SelectMany(later => later.Option?.VisibilityConditions ?? [])
            .Any(condition => transition.Node.Entities.Any(item => item.Key == condition.EntityID));
}
