/*
 * Turns the model into a new tree of records, which Data writes to the file and later compares
 * with the file's content to notice changes by other programs. Control runs from the project down
 * through quests, nodes and transitions to conditions, with one Write overload for each kind of
 * element. Links to nodes and transitions are written as local ids, as ProjectReader expects of
 * records that have a LocalID themselves.
 */
using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Converts the quest model into the records of a quest project.</summary>
public static class ProjectWriter
{
    /// <summary>
    /// Built-in events are left out because EventFactory provides them. Conditions can still refer
    /// to them by EventID.
    /// </summary>
    public static QuestData.Project Write(IHolder holder) => new()
    {
        Events = { holder.Events.Where(@event => !@event.Buildin).Select(Write) },
        Quests = { holder.Quests.Select(Write) },
    };

    /// <summary>
    /// The sort key is false for ordinary nodes and true for root nodes, and false sorts first.
    /// OrderBy is stable, so Root, A, B is saved as A, B, Root.
    /// </summary>
    public static QuestData.Quest Write(IQuest quest) => new()
    {
        ID = quest.ID,
        LocalID = quest.LocalID,
        Name = quest.Name.Value,
        AppearInLog = quest.AppearInLog.Value,
        Hidden = quest.Hidden.Value,
        TitleKey = quest.TitleKey.Value ?? "",
        DescriptionKey = quest.DescriptionKey.Value ?? "",
        LocationKey = quest.LocationKey.Value ?? "",
        Nodes = { quest.Nodes.OrderBy(node => node.NodeType == NodeTypeEnum.Root).Select(Write) }, // root nodes are saved last
    };

    private static QuestData.Event Write(IEvent @event) => new()
    {
        ID = @event.ID,
        LocalID = @event.LocalID,
        Name = @event.Name.Value,
        Type = (int)@event.Type,
        IdRequired = @event.IdRequired,
    };

    private static QuestData.Node Write(INode node)
    {
        var record = new QuestData.Node
        {
            ID = node.ID,
            LocalID = node.LocalID,
            Stage = node.Stage.Value,
            Name = node.Name.Value ?? "",
            Type = (int)node.NodeType,
            ReadOnly = node.ReadOnly.Value,
            Legacy = node.Legacy.Value,
            Transitions = { node.Transitions.Select(Write) },
        };

        // The checks are independent, because a node can implement several of these interfaces.
        // Fields of interfaces that it lacks keep the default of the record.
        if (node is INodeWithEntityID withID) record.EntityID = withID.GetEntityID() ?? "";
        if (node is INodeWithEntityKey withKey) record.EntityKey = withKey.GetEntityKey() ?? "";
        if (node is INodeWithEntityDescription withDescription) record.EntityDescription = withDescription.GetEntityDescription() ?? "";
        if (node is INodeWithCount withCount) record.Count = withCount.GetCount();
        if (node is INodeWithFlags withFlags) record.Flags.Add(withFlags.GetFlags());
        if (node is INodeWithEntities withEntities) record.Entities.Add(withEntities.Entities.Select(Write));
        // Weights go into the same list as entities. ProjectReader tells them apart by the
        // interface of the node, not by anything in the record.
        if (node is IRandomNode random) record.Entities.Add(random.Weights.Select(Write));
        if (node is IMenuNode menu) record.Options.Add(menu.Options.Select(Write));
        if (node is INodeWithPositions withPositions)
        {
            record.PositionsCount = withPositions.PositionsCount.Value;
            record.Positions.Add(withPositions.Positions.Select(Write));
        }
        return record;
    }

    /// <summary>
    /// A target of 0 means not connected: a link to the node with local id 17 is saved as 17, an
    /// open one as 0, and ProjectReader connects only nonzero targets.
    /// </summary>
    private static QuestData.Transition Write(ITransition transition) => new()
    {
        ID = transition.ID,
        LocalID = transition.LocalID,
        TargetNodeID = transition.TargetNode.Value?.LocalID ?? 0u,
        Conditions = { transition.Conditions.Select(Write) },
    };

    private static QuestData.Condition Write(ICondition condition)
    {
        var record = new QuestData.Condition { ID = condition.ID, LocalID = condition.LocalID };
        // A condition without an event is saved with its ids alone, since ProjectReader stops at
        // an EventID of 0 and ignores the other fields.
        if (condition.EventID.Value == 0) return record;

        record.EventID = condition.EventID.Value;
        record.Action = condition.Type == EventTypeEnum.Action;
        record.EntityID = condition.EntityID.Value ?? "";
        record.Type = (int)condition.ConditionType.Value;
        record.Value = condition.Value.Value ?? 0;
        return record;
    }

    private static QuestData.Entity Write(IEntity entity) => new()
    {
        ID = entity.ID,
        LocalID = entity.LocalID,
        Key = entity.Key.Value,
        Count = entity.Count.Value,
    };

    /// <summary>
    /// Weights have no record type of their own. They are saved as an entity with the transition as its key and the weight as its count.
    /// </summary>
    private static QuestData.Entity Write(IWeight weight) => new()
    {
        ID = weight.ID,
        LocalID = weight.LocalID,
        Key = $"{weight.TransitionID}",
        Count = weight.Value.Value,
    };

    /// <summary>
    /// The option refers to its transition by local id. The two condition lists stay separate,
    /// because ProjectReader loads each through its own method of the option.
    /// </summary>
    private static QuestData.Option Write(IOption option) => new()
    {
        ID = option.ID,
        LocalID = option.LocalID,
        TransitionID = option.TransitionID,
        Key = option.LongKey.Value ?? "",
        ShortKey = option.ShortKey.Value ?? "",
        AvailabilityConditions = { option.AvailabilityConditions.Select(Write) },
        VisibilityConditions = { option.VisibilityConditions.Select(Write) },
    };

    private static QuestData.Position Write(IPosition position) => new()
    {
        Index = position.Index,
        X = position.X.Value,
        Y = position.Y.Value,
    };
}
