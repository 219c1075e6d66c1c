using System.Globalization;
using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Fills a holder from the records of a quest project.</summary>
/// <remarks>
/// A record without a local id is of the older form: it is known by its ID, and so is all that it refers to. The next save gives it the
/// newer form.
/// </remarks>
public sealed class ProjectReader
{
    private readonly IHolder holder;

    private ProjectReader(IHolder holder) => this.holder = holder;

    public static void Read(QuestData.Project project, IHolder holder)
    {
        var reader = new ProjectReader(holder);
        foreach (QuestData.Event @event in project.Events)
            holder.LoadEvent((ushort)@event.LocalID, @event.ID, @event.Name, (EventTypeEnum)@event.Type, @event.IdRequired);
        foreach (QuestData.Quest quest in project.Quests)
            Locate($"quest {quest.LocalID} \"{quest.Name}\"", () => reader.Read(quest));
    }

    private void Read(QuestData.Quest record)
    {
        holder.LoadQuest((ushort)record.LocalID, record.ID);
        IQuest quest = Find(holder.Quests, record.LocalID, record.ID);
        quest.Name.Set(record.Name);
        quest.AppearInLog.Set(record.AppearInLog);
        quest.Hidden.Set(record.Hidden);
        quest.TitleKey.Set(record.TitleKey);
        quest.DescriptionKey.Set(record.DescriptionKey);
        quest.LocationKey.Set(record.LocationKey);

        // A quest without a root used to be saved with an empty node in its place.
        QuestData.Node[] nodes = [.. record.Nodes.Where(node => !node.Equals(new QuestData.Node()))];

        // First all nodes, then what refers to them.
        foreach (QuestData.Node node in nodes) quest.LoadNode((NodeTypeEnum)node.Type, (ushort)node.LocalID, node.ID);
        foreach (QuestData.Node node in nodes)
            Locate($"node {node.LocalID} \"{node.Name}\"", () => Read(node, quest));

        if (record.LocalID != 0) return;
        foreach (QuestData.Node node in nodes.Where(node => node.Type == (int)NodeTypeEnum.RemoveSpawn && node.EntityID != ""))
            PointAtLocalID(node, quest);
    }

    private void Read(QuestData.Node record, IQuest quest)
    {
        INode node = Find(quest.Nodes, record.LocalID, record.ID);
        node.Stage.Set(record.Stage);
        node.Name.Set(record.Name);
        node.ReadOnly.Set(record.ReadOnly);
        node.Legacy.Set(record.Legacy);

        (node as INodeWithEntityID)?.SetEntityID(record.EntityID);
        (node as INodeWithEntityKey)?.SetEntityKey(record.EntityKey);
        (node as INodeWithEntityDescription)?.SetEntityDescription(record.EntityDescription);
        (node as INodeWithCount)?.SetCount(record.Count);
        if (node is INodeWithFlags withFlags)
        {
            foreach (string flag in record.Flags) withFlags.SetFlag(flag);
        }
        if (node is INodeWithEntities withEntities)
        {
            foreach (QuestData.Entity entity in record.Entities)
                withEntities.LoadEntity((ushort)entity.LocalID, entity.ID, entity.Key, entity.Count);
        }
        if (node is INodeWithPositions withPositions)
        {
            withPositions.PositionsCount.Set(record.PositionsCount);
            foreach (QuestData.Position position in record.Positions) withPositions.LoadPosition(position.Index, position.X, position.Y);
        }

        foreach (QuestData.Transition transition in record.Transitions) Read(transition, node, quest);
        if (node is IRandomNode random) ReadWeights(record, random);
        if (node is IMenuNode menu)
        {
            foreach (QuestData.Option option in record.Options) Read(option, menu);
        }
    }

    private void Read(QuestData.Transition record, INode node, IQuest quest)
    {
        node.LoadTransition((ushort)record.LocalID, record.ID);
        ITransition transition = Find(node.Transitions, record.LocalID, record.ID);
        if (record.TargetNodeID != 0) transition.Close(Refer(quest.Nodes, record.LocalID, record.TargetNodeID));

        foreach (QuestData.Condition condition in record.Conditions)
        {
            transition.LoadCondition((ushort)condition.LocalID, condition.ID);
            Read(condition, transition.Conditions);
        }
    }

    private static void ReadWeights(QuestData.Node record, IRandomNode node)
    {
        // Some older projects have a weight twice in a row.
        int previous = 0;
        foreach (QuestData.Entity weight in record.Entities)
        {
            if (weight.ID != 0 && weight.ID == previous) continue;
            if (weight.ID != 0) previous = weight.ID;

            if (weight.LocalID != 0)
                node.LoadWeight((ushort)weight.LocalID, weight.ID, ushort.Parse(weight.Key, CultureInfo.InvariantCulture), weight.Count);
            else
                node.LoadWeight(localID: 0, weight.ID, int.Parse(weight.Key, CultureInfo.InvariantCulture), weight.Count);
        }
    }

    private void Read(QuestData.Option record, IMenuNode node)
    {
        if (record.LocalID != 0) node.LoadOption((ushort)record.LocalID, record.ID, (ushort)record.TransitionID);
        else node.LoadOption(localID: 0, record.ID, (int)record.TransitionID);

        IOption option = Find(node.Options, record.LocalID, record.ID);
        option.SetLongKey(record.Key);
        option.SetShortKey(record.ShortKey);
        foreach (QuestData.Condition condition in record.AvailabilityConditions)
        {
            option.LoadAvailabilityCondition((ushort)condition.LocalID, condition.ID);
            Read(condition, option.AvailabilityConditions);
        }
        foreach (QuestData.Condition condition in record.VisibilityConditions)
        {
            option.LoadVisibilityCondition((ushort)condition.LocalID, condition.ID);
            Read(condition, option.VisibilityConditions);
        }
    }

    private void Read(QuestData.Condition record, IEnumerable<ICondition> conditions)
    {
        ICondition condition = Find(conditions, record.LocalID, record.ID);
        if (record.EventID == 0) return;

        if (record.EventID == EventID.BattleEnded.ID)
        {
            // Once there was one event for both ends of a battle, and the condition told them apart.
            condition.SetEvent(record.Type == (int)ConditionTypeEnum.True ? EventFactory.BattleWin : EventFactory.BattleLost);
            condition.SetValue(0);
            return;
        }

        condition.SetEvent(Refer(holder.Events, record.LocalID, record.EventID));
        condition.SetEntityID(record.EntityID);
        condition.SetConditionType((ConditionTypeEnum)record.Type);
        condition.SetValue(record.Value);
    }

    /// <summary>A node that removes spawns names the node that made them in a text, which the older form fills with its ID.</summary>
    private static void PointAtLocalID(QuestData.Node record, IQuest quest)
    {
        if (!int.TryParse(record.EntityID, CultureInfo.InvariantCulture, out int id))
            throw new InvalidDataException($"Cannot cast '{record.EntityID}' to int");

        var node = (INodeWithEntityID)Find(quest.Nodes, record.LocalID, record.ID);
        node.SetEntityID($"{Find(quest.Nodes, localID: 0, id).LocalID}");
    }

    /// <summary>The element that a record has just made.</summary>
    private static T Find<T>(IEnumerable<T> elements, uint localID, int id) where T : IElement =>
        Refer(elements, localID, localID != 0 ? localID : (uint)id);

    /// <summary>The element that a record names: by local id if the record has one itself.</summary>
    private static T Refer<T>(IEnumerable<T> elements, uint ownLocalID, uint reference) where T : IElement
    {
        T[] found = [.. elements.Where(element => ownLocalID != 0 ? element.LocalID == (ushort)reference : element.ID == (int)reference)];
        return found is [var element]
            ? element
            : throw new InvalidOperationException($"{found.Length} elements of the kind {typeof(T).Name[1..]} have the id {reference}");
    }

    /// <summary>Tells people where in the project a fault lies.</summary>
    private static void Locate(string place, Action read)
    {
        try
        {
            read();
        }
        catch (Exception failure)
        {
            throw new InvalidDataException($"{place}: {failure.Message}", failure);
        }
    }
}
