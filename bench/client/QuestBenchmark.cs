using System.Reflection;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Builder;
using Brassfold.Cinderlot.Model.Quests.Validation;
using Cinderlot.Engine.Platform;
using Holder = Brassfold.Cinderlot.Model.Quests.Holder;
using INode = Brassfold.Cinderlot.Model.Quests.INode;
using IQuest = Brassfold.Cinderlot.Model.Quests.IQuest;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures how long story designers wait until the quest editor has loaded all quests, and until it has validated a very large quest.
/// </summary>
internal static class QuestBenchmark
{
    public static void Run()
    {
        string quests = typeof(QuestBenchmark).Assembly
            .GetCustomAttributes<AssemblyMetadataAttribute>().Single(data => data.Key == "Quests").Value!;
        Timing.Measure("the story opened in the quest editor", 10, () => Open(quests));

        Holder large = CreateQuest(nodes: 1000);
        Timing.Measure("a quest of 1,000 nodes checked", 10, () => Qvalidator.Validate(large, npcKeys: null));
    }

    private static void Open(string folder)
    {
        using var stage = new Stage(new() { Device = new HeadlessDevice { PersistentDataPath = folder } });
        stage.Start(firstScene: null, new BuilderModelInstaller());
        Task opening = stage.Container.Resolve<ISelector>().LoadAsync();
        while (!opening.IsCompleted) stage.Step();
        opening.GetAwaiter().GetResult();
    }

    /// <summary>Creates a quest in which each node has one transition to the next node and one to the exit.</summary>
    private static Holder CreateQuest(int nodes)
    {
        var holder = new Holder();
        holder.LoadQuest(localID: 1, id: 0);
        IQuest quest = holder.Quests[0];
        quest.CreateNode(NodeTypeEnum.Exit);
        quest.CreateNode(NodeTypeEnum.Root);
        while (quest.Nodes.Count < nodes)
        {
            INode last = quest.Nodes[^1];
            quest.CreateNode(NodeTypeEnum.Elementary);
            AddTransition(last, quest.Nodes[^1]);
            AddTransition(last, quest.Nodes[0]);
        }

        AddTransition(quest.Nodes[^1], quest.Nodes[0]);
        return holder;
    }

    private static void AddTransition(INode from, INode to)
    {
        from.CreateTransition();
        from.Transitions[^1].Close(to);
    }
}
