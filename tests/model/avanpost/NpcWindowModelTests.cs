/*
 * Checks how quest updates place people in the window: a person appears with their first quest and
 * later quests are appended.
 */
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Client;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Avanpost;

public sealed class NpcWindowModelTests
{
    [Fact]
    public void People_stand_in_the_order_in_which_their_quests_were_told_and_one_for_each_key()
    {
        // The first update brings in a with quest 7 and b with quest 3. The second adds c with 9
        // and appends 5 to a; quest 7 is neither moved nor repeated, and b keeps quest 3 although
        // it is not mentioned again.
        var people = new NpcWindowModel(Substitute.For<INestedStateMachine>(), Substitute.For<IClient>());
        people.SetStartData(
            [new("a", "", "", "name"), new("b", "", "", "other"), new("c", "", "", "name")],
            [new("b", "", 3, ""), new("a", "", 5, ""), new("a", "", 7, ""), new("c", "", 9, "")]);

        foreach (int[] told in (int[][])[[7, 3], [9, 5, 7]])
            people.UpdateQuests(told.Select(quest => new QuestState(quest, QuestStateEnum.Available, Notification: false)));

        Assert.Equal(["a 7 5", "b 3", "c 9"], people.Npcs.Cast<NpcModel>().Select(person =>
            $"{person.Id} {string.Join(' ', person.Quests.Select(quest => quest.Id))}"));
    }
}
