namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

/// <summary>Tests that an element cannot be deleted while others refer to it, and that the error message lists these references.</summary>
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
    public void An_event_cannot_be_deleted_while_a_transition_or_an_option_uses_it()
    {
        var quest = new QuestSketch("root -downtown_entered> talk -downtown_entered> exit", editor.Holder);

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
    public void A_quest_cannot_be_deleted_while_a_condition_checks_its_stage()
    {
        var quest = new QuestSketch("root -quest_with_id_has_stage> exit", editor.Holder);
        ICondition stage = quest.Find("root").Transitions[0].Conditions[0];

        stage.SetEntityID("1");
        editor.Selector.Delete(1);
        AssertRefused("Quest \"New quest\"", "[1] New quest => [1] root");

        stage.SetEntityID("01"); // local ids have no leading zeros, so "01" refers to no quest
        editor.Selector.Delete(1);
        Assert.Empty(editor.Selector.All);
        Assert.Null(editor.Selector.Selected.Value);
    }

    [Fact]
    public void A_quest_cannot_be_deleted_while_another_quest_waits_for_its_activation()
    {
        editor.Holder.LoadEvent(EventID.QuestActivated.LocalID, id: 0, "quest_activated", EventTypeEnum.Action, idRequired: true);
        var quest = new QuestSketch("root -quest_activated> exit", editor.Holder);
        ICondition taken = quest.Find("root").Transitions[0].Conditions[0];
        editor.Selector.Create();
        ushort other = editor.Holder.Quests[1].LocalID;

        taken.SetEntityID($"{other}");
        editor.Selector.Delete(other);
        AssertRefused("Quest \"New quest\"", "[1] New quest => [1] root");

        taken.SetEntityID("1"); // a quest that waits for its own activation can be deleted
        editor.Selector.Delete(1);
        Assert.Equal([other], editor.Selector.All.Select(each => each.Target.LocalID));
    }

    [Fact]
    public void An_AddSpawn_node_cannot_be_deleted_while_a_RemoveSpawn_node_refers_to_it()
    {
        var quest = new QuestSketch("spawn > exit, despawn > exit", editor.Holder);
        quest.Find("despawn").Name.Set(null);

        editor.Editor.DeleteNode(quest.Find("spawn").LocalID);

        AssertRefused("AddSpawnNode with id 1", "[3] RemoveSpawn");
    }

    [Fact]
    public void A_node_that_only_refers_to_itself_can_be_deleted()
    {
        var quest = new QuestSketch("root > exit, a > a", editor.Holder);

        editor.Editor.DeleteNode(quest.Find("a").LocalID);

        Assert.Equal(2, editor.Editor.Nodes.Count);
    }

    [Theory]
    [InlineData(false, " Use \"Set legacy\" instead.")]
    [InlineData(true, "")]
    public void A_released_node_cannot_be_deleted(bool isLegacy, string advice)
    {
        var quest = new QuestSketch("root > exit, a -downtown_entered> exit", editor.Holder);
        editor.Selector.Release();
        quest.Find("a").Legacy.Set(isLegacy);

        editor.Editor.DeleteNode(quest.Find("a").LocalID);

        Assert.Equal(
            $"ElementaryNode with id 3 cannot be removed. It is released, so players can be at this node.{advice}", editor.CloseError());
        Assert.Equal(3, editor.Editor.Nodes.Count);
    }

    [Theory]
    [InlineData(false, "root wait")]
    [InlineData(true, "root")] // players cannot reach a hidden quest
    public void The_Release_command_locks_only_nodes_with_conditions_in_quests_that_are_not_hidden(bool isHidden, string released)
    {
        var quest = new QuestSketch("root > pass > wait -downtown_entered> exit, wait > pass", editor.Holder);
        quest.Find("root").ReadOnly.Set(true);
        quest.Quest.Hidden.Set(isHidden);

        editor.Selector.Release();

        Assert.Equal(released.Split(' '), quest.Quest.Nodes.Where(node => node.ReadOnly.Value).Select(node => node.Name.Value));
    }

    private void AssertRefused(string element, params string[] references) => Assert.Equal(
        string.Join("\r\n", [$"{element} cannot be removed. There are {references.Length} external references on it", .. references]),
        editor.CloseError());
}
