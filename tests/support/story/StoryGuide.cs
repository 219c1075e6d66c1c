using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

/// <summary>A way out of a node of the authored story.</summary>
internal sealed record Way(QuestData.Quest Quest, QuestData.Node Node, QuestData.Transition Transition)
{
    /// <summary>What opens the way; null when nothing has to happen.</summary>
    public QuestData.Condition? Cause => Transition.Conditions.FirstOrDefault();

    /// <summary>The answer that stands for the way, when it leaves a dialogue.</summary>
    public QuestData.Option? Answer => Node.Options.FirstOrDefault(option => option.TransitionID == Transition.LocalID);

    public bool OpensOn(IdInfo fact) => Cause?.EventID == fact.LocalID;

    /// <summary>The way only saves a beginner who has flown out of the tutorial or squandered his coins.</summary>
    public bool IsRescue => (Quest.LocalID, Node.LocalID, Transition.TargetNodeID) is (655, 8, 18) or (655, 27, 32);

    public override string ToString() => $"{Quest.Name}: node {Node.LocalID} to {Transition.TargetNodeID} {Cause?.EntityID}";
}

/// <summary>Remembers which ways of the story have been gone in all plays, and steers each play towards the others.</summary>
internal sealed class StoryGuide
{
    /// <summary>The quest for whoever has finished the story. It goes round and round.</summary>
    public const uint LampRound = 4600;

    /// <summary>These never end. The doctor's does not, since the client needs its stage for good.</summary>
    public static readonly uint[] Endless = [995, LampRound];

    private readonly ILookup<(uint Quest, uint Node), Way> ways;
    private readonly HashSet<Way> untried;

    public StoryGuide(QuestData.Project story)
    {
        IEnumerable<Way> written =
            from quest in story.Quests from node in quest.Nodes from way in node.Transitions select new Way(quest, node, way);
        Way[] all = [.. written.Where(way => !way.IsRescue)];
        ways = all.ToLookup(way => (way.Quest.LocalID, way.Node.LocalID));

        // Roots are left during the first login, before anybody can watch, and stages come by themselves.
        IEnumerable<Way> choices = all.Where(way => way is { Cause: not null, Node.Type: not (int)NodeTypeEnum.Root });
        untried = new(choices.Where(way => !way.OpensOn(EventID.QuestHasStage)), ReferenceEqualityComparer.Instance);
    }

    public IReadOnlySet<Way> Untried => untried;

    public IEnumerable<Way> WaysOutOf(uint quest, uint node) => ways[(quest, node)];

    /// <summary>All that the answers from a way onward demand of one kind.</summary>
    public IEnumerable<QuestData.Condition> DemandsFrom(Way start, IdInfo fact) => Onward(start).SelectMany(front => front)
        .SelectMany(way => way.Answer?.AvailabilityConditions ?? [])
        .Where(demand => demand.EventID == fact.LocalID);

    public void Note(Lib.Model.Quests.QuestMove move) => untried.Remove(WaysOutOf(move.QuestID, move.From.ID)
        .First(way => way.Transition.TargetNodeID == move.To.ID && (move.Way is null || way.Transition.LocalID == move.Way.ID)));

    /// <summary>How many steps lie between a way and one that is worth going; the largest number if none lies behind it.</summary>
    public int DistanceToNews(Way start) =>
        Onward(start).Index().Where(front => front.Item.Any(IsWorthGoing)).Select(front => front.Index).FirstOrDefault(int.MaxValue);

    /// <summary>The way itself, then the ways one step behind it, and so on.</summary>
    private IEnumerable<Way[]> Onward(Way start)
    {
        HashSet<uint> seen = [start.Node.LocalID];
        for (Way[] front = [start]; front.Length > 0;)
        {
            yield return front;
            IEnumerable<uint> nodes = front.Select(way => way.Transition.TargetNodeID).Where(seen.Add);
            front = [.. nodes.SelectMany(node => WaysOutOf(start.Quest.LocalID, node))];
        }
    }

    /// <summary>It is untried, or hands out a keepsake without which an untried answer of a later quest stays hidden.</summary>
    private bool IsWorthGoing(Way way) => untried.Contains(way) || way.Node.Type == (int)NodeTypeEnum.GiveItems && untried
        .SelectMany(later => later.Answer?.VisibilityConditions ?? [])
        .Any(keepsake => way.Node.Entities.Any(gift => gift.Key == keepsake.EntityID));
}
