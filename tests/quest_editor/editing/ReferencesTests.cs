namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

/// <summary>What somebody refers to cannot be deleted, and the error window names him.</summary>
public sealed class ReferencesTests : IDisposable
{
    private const ushort DowntownEntered = 10;

    private readonly ProjectFolder folder = new();
    private readonly TestEditor editor;

    public ReferencesTests() => editor = folder.StartEditor();

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void An_event_stays_while_a_way_or_an_answer_waits_for_it()
    {
        var quest = new Sketch("root -downtown_entered> talk -downtown_entered> exit", editor.Holder);

        editor.Holder.DeleteEvent(DowntownEntered);
        AssertRefused("Event \"downtown_entered\"", "[1] New quest => [1] root", "[1] New quest => [2] talk");

        editor.Editor.DeleteNode(quest.Find("exit").LocalID);
        AssertRefused("ExitNode with id 3", "[2] talk");

        quest.Find("root").DeleteTransition(1);
        quest.Find<IMenuNode>("talk").Options.Clear();
        editor.Holder.DeleteEvent(DowntownEntered);
        Assert.DoesNotContain(editor.Holder.Events, each => each.LocalID == DowntownEntered);
    }

    [Fact]
    public void A_quest_stays_while_somebody_asks_for_its_stage()
    {
        var quest = new Sketch("root -quest_with_id_has_stage> exit", editor.Holder);
        ICondition stage = quest.Find("root").Transitions[0].Conditions[0];

        stage.SetEntityID("1");
        editor.Selector.Delete(1);
        AssertRefused("Quest \"New quest\"", "[1] New quest => [1] root");

        stage.SetEntityID("01"); // not how the game writes a number
        editor.Selector.Delete(1);
        Assert.Empty(editor.Selector.All);
        Assert.Null(editor.Selector.Selected.Value);
    }

    [Fact]
    public void A_quest_stays_while_another_waits_until_it_is_taken_on()
    {
        editor.Holder.LoadEvent(EventID.QuestActivated.LocalID, id: 0, "quest_activated", EventTypeEnum.Action, idRequired: true);
        var quest = new Sketch("root -quest_activated> exit", editor.Holder);
        ICondition taken = quest.Find("root").Transitions[0].Conditions[0];
        editor.Selector.Create();
        ushort other = editor.Holder.Quests[1].LocalID;

        taken.SetEntityID($"{other}");
        editor.Selector.Delete(other);
        AssertRefused("Quest \"New quest\"", "[1] New quest => [1] root");

        taken.SetEntityID("1"); // most quests wait for themselves
        editor.Selector.Delete(1);
        Assert.Equal([other], editor.Selector.All.Select(each => each.Target.LocalID));
    }

    [Fact]
    public void A_spawn_stays_while_a_node_takes_it_away()
    {
        var quest = new Sketch("spawn > exit, despawn > exit", editor.Holder);
        quest.Find("despawn").Name.Set(null);

        editor.Editor.DeleteNode(quest.Find("spawn").LocalID);

        AssertRefused("AddSpawnNode with id 1", "[3] RemoveSpawn");
    }

    [Fact]
    public void A_node_that_only_leads_to_itself_is_free_to_go()
    {
        var quest = new Sketch("root > exit, a > a", editor.Holder);

        editor.Editor.DeleteNode(quest.Find("a").LocalID);

        Assert.Equal(2, editor.Editor.Nodes.Count);
    }

    [Fact]
    public void A_released_node_stays_for_those_who_stand_on_it()
    {
        var quest = new Sketch("root > exit, a -downtown_entered> exit", editor.Holder);
        editor.Selector.Release();

        editor.Editor.DeleteNode(quest.Find("a").LocalID);

        Assert.StartsWith("ElementaryNode with id 3 cannot be removed. It is released", editor.CloseError());
        Assert.Equal(3, editor.Editor.Nodes.Count);
    }

    [Theory]
    [InlineData(false, "root wait")]
    [InlineData(true, "root")] // nobody can play it yet
    public void Only_nodes_on_which_players_can_stand_are_released(bool isHidden, string released)
    {
        var quest = new Sketch("root > pass > wait -downtown_entered> exit, wait > pass", editor.Holder);
        quest.Find("root").ReadOnly.Set(true);
        quest.Quest.Hidden.Set(isHidden);

        editor.Selector.Release();

        Assert.Equal(released.Split(' '), quest.Quest.Nodes.Where(node => node.ReadOnly.Value).Select(node => node.Name.Value));
    }

    private void AssertRefused(string element, params string[] references) => Assert.Equal(
        string.Join("\r\n", [$"{element} cannot be removed. There are {references.Length} external references on it", .. references]),
        editor.CloseError());
}
