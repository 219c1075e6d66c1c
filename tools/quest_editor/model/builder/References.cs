using System.Globalization;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Finds the nodes that refer to an element, and describes them for the error message.</summary>
internal static class References
{
    /// <summary>Finds the other nodes with a transition to this node, and those that remove its map objects.</summary>
    public static string[] ToNode(Quests.IQuest quest, ushort id)
    {
        string spawn = Name(id);
        return
        [
            .. from node in quest.Nodes
               where node.LocalID != id
               where node.Transitions.Any(transition => transition.TargetNode.Value?.LocalID == id)
                   || (node is Quests.IRemoveSpawnNode remove && remove.EntityID.Value == spawn)
               select Describe(node),
        ];
    }

    public static string[] ToEvent(IEnumerable<Quests.IQuest> quests, ushort id) =>
        Find(quests, (_, condition) => condition.EventID.Value == id);

    /// <summary>Finds nodes that check the stage of this quest, and nodes of other quests that wait for its activation.</summary>
    public static string[] ToQuest(IEnumerable<Quests.IQuest> quests, ushort id)
    {
        string entity = Name(id);
        return Find(quests, (quest, condition) => condition.EntityID.Value == entity
            && (condition.EventID.Value == EventID.QuestHasStage.LocalID
                || (condition.EventID.Value == EventID.QuestActivated.LocalID && quest.LocalID != id)));
    }

    public static string DescribeRefusal(string element, string[] references) =>
        $"{element} cannot be removed. There are {references.Length} external references on it\r\n{string.Join("\r\n", references)}";

    private static string[] Find(IEnumerable<Quests.IQuest> quests, Func<Quests.IQuest, ICondition, bool> refers) =>
    [
        .. from quest in quests
           from node in quest.Nodes
           where GetConditions(node).Any(condition => refers(quest, condition))
           select $"[{quest.LocalID}] {quest.Name} => {Describe(node)}",
    ];

    private static IEnumerable<ICondition> GetConditions(Quests.INode node)
    {
        IEnumerable<ICondition> conditions = node.Transitions.SelectMany(transition => transition.Conditions);
        return node is Quests.IMenuNode menu
            ? conditions.Concat(menu.Options.SelectMany(option => option.AvailabilityConditions.Concat(option.VisibilityConditions)))
            : conditions;
    }

    private static string Describe(Quests.INode node) =>
        $"[{node.LocalID}] {(string.IsNullOrEmpty(node.Name.Value) ? node.NodeType : node.Name.Value)}";

    /// <summary>The id as text, as in the <c>EntityID</c> of conditions and nodes.</summary>
    private static string Name(ushort id) => id.ToString(CultureInfo.InvariantCulture);
}
