namespace Brassfold.Cinderlot.Model.Quests.Tests;

/// <summary>
/// Creates a quest from a short description such as "root > a -battle_lost> b, a > exit". The name of a node is its type, with or without a
/// number. Nodes with other names, such as "a", are simple nodes.
/// </summary>
public sealed class QuestSketch
{
    private static readonly Dictionary<string, NodeTypeEnum> Kinds = new()
    {
        ["root"] = NodeTypeEnum.Root,
        ["exit"] = NodeTypeEnum.Exit,
        ["talk"] = NodeTypeEnum.Menu,
        ["items"] = NodeTypeEnum.AddItems,
        ["goto"] = NodeTypeEnum.GotoLocation,
        ["battle"] = NodeTypeEnum.Battle,
        ["fight"] = NodeTypeEnum.BattleGen,
        ["stats"] = NodeTypeEnum.EnemyStats,
        ["building"] = NodeTypeEnum.UnlockBuilding,
        ["land"] = NodeTypeEnum.UnlockLocation,
        ["spawn"] = NodeTypeEnum.AddSpawn,
        ["despawn"] = NodeTypeEnum.RemoveSpawn,
    };

    private readonly IHolder holder;

    public QuestSketch(string paths) : this(paths, new Holder())
    {
    }

    /// <summary>Creates the quest in a project that does not contain a quest yet.</summary>
    public QuestSketch(string paths, IHolder holder)
    {
        this.holder = holder;
        holder.LoadEvent(localID: 10, id: 0, "downtown_entered", EventTypeEnum.Action, idRequired: false);
        holder.LoadQuest(localID: 1, id: 0);
        Add(paths);
    }

    public IHolder Holder => holder;

    public IQuest Quest => holder.Quests[0];

    public void Add(string paths)
    {
        foreach (string path in paths.Split(", "))
        {
            string[] words = path.Split(' ');
            Find(words[0]);
            for (int index = 2; index < words.Length; index += 2)
                Join(Find(words[index - 2]), words[index - 1].Trim('-', '>'), Find(words[index]));
        }
    }

    /// <summary>Returns the node with this name, and creates it if necessary.</summary>
    public INode Find(string name)
    {
        if (Quest.Nodes.FirstOrDefault(node => node.Name.Value == name) is { } known) return known;

        Quest.CreateNode(Kinds.GetValueOrDefault(name.TrimEnd('1', '2'), NodeTypeEnum.Elementary));
        INode node = Quest.Nodes[^1];
        node.Name.Set(name);
        if (node is not IRootNode) node.Stage.Set(10 * node.LocalID);
        if (node is IRemoveSpawnNode despawn) despawn.SetEntityID($"{Find("spawn").LocalID}");
        return node;
    }

    public T Find<T>(string name) where T : INode => (T)Find(name);

    private void Join(INode from, string eventName, INode to)
    {
        if (from is IMenuNode menu) menu.CreateOption();
        else from.CreateTransition();

        ITransition transition = from.Transitions[^1];
        transition.Close(to);
        if (eventName == "") return;

        // The transition of a dialogue option already waits for the selection of this option. The event is therefore a condition for the
        // visibility of the option.
        IOption? option = (from as IMenuNode)?.Options[^1];
        if (option is null) transition.CreateCondition();
        else option.CreateVisibilityCondition();
        (option?.VisibilityConditions ?? transition.Conditions)[^1].SetEvent(holder.Events.Single(each => each.Name.Value == eventName));
    }
}
