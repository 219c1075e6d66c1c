using System.Globalization;
using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Converts the records of a quest project into the quest model.</summary>
/// <remarks>
/// In old projects, elements have an ID but no LocalID, and other elements refer to them by ID. The next save gives each element a LocalID.
/// </remarks>
public sealed class ProjectReader
{
    private readonly IHolder holder;

    private ProjectReader(IHolder holder) => this.holder = holder;

    public static void Read(QuestData.Project project, IHolder holder)
    {
        var reader = new ProjectReader(holder);
        foreach (QuestData.Event @event in project.Events)
            AddPositionToErrors($"event {@event.LocalID} \"{@event.Name}\"", () => reader.Read(@event));
        foreach (QuestData.Quest quest in project.Quests)
            AddPositionToErrors($"quest {quest.LocalID} \"{quest.Name}\"", () => reader.Read(quest));
    }

    private void Read(QuestData.Event record)
    {
        holder.LoadEvent((ushort)record.LocalID, record.ID, record.Name, (EventTypeEnum)record.Type, record.IdRequired);

        // After a merge, two events can have the same id. If the editor accepted them, a condition with this event could be saved, but not
        // loaded again.
        Find(holder.Events, record.LocalID, record.ID);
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

        // Old versions of the editor saved an empty node if a quest had no root node.
        QuestData.Node[] nodes = [.. record.Nodes.Where(node => !node.Equals(new QuestData.Node()))];

        // Load all nodes first, because transitions refer to them.
        foreach (QuestData.Node node in nodes) quest.LoadNode((NodeTypeEnum)node.Type, (ushort)node.LocalID, node.ID);
        foreach (QuestData.Node node in nodes)
            AddPositionToErrors($"node {node.LocalID} \"{node.Name}\"", () => Read(node, quest));

        if (record.LocalID != 0) return;
        foreach (QuestData.Node node in nodes.Where(node => node.Type == (int)NodeTypeEnum.RemoveSpawn && node.EntityID != ""))
            ReplaceOldReference(node, quest);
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
        if (record.TargetNodeID != 0) transition.Close(FindReferenced(quest.Nodes, record.LocalID, record.TargetNodeID));

        foreach (QuestData.Condition condition in record.Conditions)
        {
            transition.LoadCondition((ushort)condition.LocalID, condition.ID);
            Read(condition, Find(transition.Conditions, condition.LocalID, condition.ID));
        }
    }

    private static void ReadWeights(QuestData.Node record, IRandomNode node)
    {
        // Some old projects contain the same weight twice in a row. The second one is skipped.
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
            Read(condition, option.AvailabilityConditions[^1]);
        }
        foreach (QuestData.Condition condition in record.VisibilityConditions)
        {
            option.LoadVisibilityCondition((ushort)condition.LocalID, condition.ID);
            Read(condition, option.VisibilityConditions[^1]);
        }
    }

    private void Read(QuestData.Condition record, ICondition condition)
    {
        if (record.EventID == 0) return;

        if (record.EventID == EventID.BattleEnded.ID)
        {
            // In old projects, victory and defeat were one event, and the type of the condition distinguished them.
            condition.SetEvent(record.Type == (int)ConditionTypeEnum.True ? EventFactory.BattleWin : EventFactory.BattleLost);
            condition.SetValue(0);
            return;
        }

        condition.SetEvent(FindReferenced(holder.Events, record.LocalID, record.EventID));
        condition.SetEntityID(record.EntityID);
        condition.SetConditionType((ConditionTypeEnum)record.Type);
        condition.SetValue(record.Value);
    }

    /// <summary>
    /// In old projects, the <c>EntityID</c> of a remove-spawn node is the ID of another node. It is replaced by that node's local id.
    /// </summary>
    private static void ReplaceOldReference(QuestData.Node record, IQuest quest)
    {
        if (!int.TryParse(record.EntityID, CultureInfo.InvariantCulture, out int id))
            throw new InvalidDataException($"Cannot cast '{record.EntityID}' to int");

        var node = (INodeWithEntityID)Find(quest.Nodes, record.LocalID, record.ID);
        node.SetEntityID($"{Find(quest.Nodes, localID: 0, id).LocalID}");
    }

    /// <summary>Finds the element that was created from a record.</summary>
    private static T Find<T>(IEnumerable<T> elements, uint localID, int id) where T : IElement =>
        FindReferenced(elements, localID, localID != 0 ? localID : (uint)id);

    /// <summary>Finds the element to which a record refers. If the record has a local id, the reference is a local id, too.</summary>
    private static T FindReferenced<T>(IEnumerable<T> elements, uint ownLocalID, uint reference) where T : IElement
    {
        T[] found = [.. elements.Where(element => ownLocalID != 0 ? element.LocalID == (ushort)reference : element.ID == (int)reference)];
        return found is [var element]
            ? element
            : throw new InvalidOperationException($"{found.Length} elements of the type {typeof(T).Name[1..]} have the id {reference}");
    }

    /// <summary>Adds the position in the project to the message of an exception.</summary>
    private static void AddPositionToErrors(string place, Action read)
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
