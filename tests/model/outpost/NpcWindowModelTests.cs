using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Client;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Outpost;

public sealed class NpcWindowModelTests
{
    [Fact]
    public void An_NPC_with_several_quests_is_listed_only_once()
    {
        var npcs = new NpcWindowModel(Substitute.For<INestedStateMachine>(), Substitute.For<IClient>());
        npcs.SetStartData(
            [new("a", "", "", "name"), new("b", "", "", "other"), new("c", "", "", "name")],
            [new("b", "", 3, ""), new("a", "", 5, ""), new("a", "", 7, ""), new("c", "", 9, "")]);

        foreach (int[] reported in (int[][])[[7, 3], [9, 5, 7]])
            npcs.UpdateQuests(reported.Select(quest => new QuestState(quest, QuestStateEnum.Available, Notification: false)));

        Assert.Equal(["a 7 5", "b 3", "c 9"], npcs.Npcs.Cast<NpcModel>().Select(npc =>
            $"{npc.Id} {string.Join(' ', npc.Quests.Select(quest => quest.Id))}"));
    }
}
