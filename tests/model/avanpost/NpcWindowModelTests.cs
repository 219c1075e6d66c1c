using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Client;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Avanpost;

public sealed class NpcWindowModelTests
{
    [Theory]
    [InlineData(QuestStateEnum.Active, QuestStateEnum.Unavailable, "before 1")]
    [InlineData(QuestStateEnum.Active, QuestStateEnum.Active, "before 1 2")]
    [InlineData(QuestStateEnum.Complete, QuestStateEnum.Available, "after 2")]
    public void Somebody_who_changes_between_two_quests_stands_at_the_outpost_once(QuestStateEnum first, QuestStateEnum second, string shown)
    {
        var people = new NpcWindowModel(Substitute.For<INestedStateMachine>(), Substitute.For<IClient>());
        people.SetStartData([new("nance", "before", "", "name"), new("nance_horn", "after", "", "name")],
            [new("nance", "", 1, ""), new("nance_horn", "", 2, "")]);

        people.UpdateQuests([new QuestState(2, second, Notification: false), new QuestState(1, first, Notification: false)]);

        Assert.Equal([shown],
            from person in people.Npcs
            let offered = person.Quests.Where(quest => quest.IsOffered).Select(quest => quest.Id).ToArray()
            where offered.Length > 0
            select $"{person.IconKey} {string.Join(' ', offered)}");
    }
}
