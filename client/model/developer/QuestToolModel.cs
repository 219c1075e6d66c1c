using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Developer;

public interface IQuestToolModel : IToolModel
{
    IReadOnlyList<TQuest> Quests { get; }

    void Send(int quest, int node);
}

/// <summary>Moves a quest to a selected node.</summary>
public sealed class QuestToolModel(ToolBox box, IClient client) : ToolModel(box), IQuestToolModel
{
    public IReadOnlyList<TQuest> Quests { get; private set; } = [];

    public void Send(int quest, int node) => client.Session.ForceQuest(quest, node);

    protected override void OnOpened() => Await(client.Session.GetQuestsAsync(), quests => Quests = quests);
}
