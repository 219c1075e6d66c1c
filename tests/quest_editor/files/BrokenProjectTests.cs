namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

public sealed class BrokenProjectTests
{
    /// <summary>The project files contain mistakes that can occur, for example when the changes of two designers are merged.</summary>
    [Theory]
    [InlineData("", "QuestProject.json(1): ")]
    [InlineData("{\n\"Quests\": [\n<<<<<<< HEAD",
        "QuestProject.json(3): the file is damaged: '<' is an invalid start of a value. Path: $.Quests[0]")]
    [InlineData("""{ "Events": [{ "LocalID": 15, "Name": "a" }, { "LocalID": 15, "Name": "b" }] }""",
        "event 15 \"b\": 2 elements of the type Event have the id 15")]
    [InlineData("""{ "Quests": [{ "LocalID": 5, "Name": "a" }, { "LocalID": 5, "Name": "b" }] }""",
        "quest 5 \"b\": 2 elements of the type Quest have the id 5")]
    [InlineData("""{ "Quests": [{ "LocalID": 5, "Name": "a", "Nodes": [{ "LocalID": 1 }, { "LocalID": 1, "Name": "b" }] }] }""",
        "quest 5 \"a\": node 1 \"\": 2 elements of the type Node have the id 1")]
    [InlineData("""{ "Quests": [{ "LocalID": 5, "Nodes": [{ "LocalID": 1, "Transitions": [{ "LocalID": 1, "TargetNodeID": 2 }] }] }] }""",
        "quest 5 \"\": node 1 \"\": 0 elements of the type Node have the id 2")]
    [InlineData("""{ "Quests": [{ "LocalID": 5, "Nodes": [{ "Name": "b" }] }] }""", "quest 5 \"\": LocalID is default while ID is default")]
    [InlineData("""{ "Quests": [{ "LocalID": 5, "Nodes": [{ "LocalID": 1, "Type": 23 }] }] }""",
        "quest 5 \"\": Node with name 'Brassfold.Cinderlot.Model.Quests.23Node' not found")]
    public void If_a_project_contains_an_error_its_position_is_reported_and_the_open_project_stays_unchanged(string project, string message)
    {
        using var folder = new ProjectFolder { Project = ProjectFolder.Story };
        using TestEditor editor = folder.StartEditor();
        IQuest[] quests = [.. editor.Holder.Quests];
        folder.Project = project;

        Exception failure = Assert.Throws<InvalidDataException>(() => editor.Run(editor.Selector.LoadAsync()));

        Assert.Contains(message, failure.Message);
        Assert.Equal(quests, editor.Holder.Quests);
    }

    [Fact]
    public void Parts_of_a_node_that_have_the_same_id_after_a_merge_can_be_deleted_separately()
    {
        using var folder = new ProjectFolder
        {
            Project = $$"""
                { "Quests": [{ "LocalID": 5, "Nodes": [
                    { "LocalID": 1, "Type": {{(int)NodeTypeEnum.GiveItems}},
                      "Entities": [{ "LocalID": 1, "Key": "a" }, { "LocalID": 1, "Key": "b" }] },
                    { "LocalID": 2, "Type": {{(int)NodeTypeEnum.AddSpawn}},
                      "Positions": [{ "Index": 1, "X": 1 }, { "Index": 1, "X": 2 }] },
                    { "LocalID": 3, "Type": {{(int)NodeTypeEnum.Random}}, "Transitions": [{ "LocalID": 1 }, { "LocalID": 2 }],
                      "Entities": [{ "LocalID": 3, "Key": "1" }, { "LocalID": 3, "Key": "2" }] },
                    { "LocalID": 4, "Type": {{(int)NodeTypeEnum.Menu}}, "Transitions": [{ "LocalID": 1 }],
                      "Options": [{ "LocalID": 2, "TransitionID": 1,
                                    "AvailabilityConditions": [{ "LocalID": 3 }], "VisibilityConditions": [{ "LocalID": 3 }] }] }
                ] }] }
                """,
        };
        using TestEditor editor = folder.StartEditor();
        IReadOnlyList<Builder.INode> nodes = [.. editor.Selector.All[0].Nodes];
        var items = (Builder.IGiveItemsNode)nodes[0];
        var spawn = (Builder.IAddSpawnNode)nodes[1];
        var dice = (Builder.IRandomNode)nodes[2];
        IOption option = ((Builder.IMenuNode)nodes[3]).Options[0];

        items.DeleteEntity(items.Entities[1].LocalID);
        spawn.DeletePosition(spawn.Positions[1].Index);
        option.DeleteCondition(option.VisibilityConditions[0].LocalID);
        dice.DeleteWeight(dice.Weights[1].LocalID);

        Assert.Equal("a", Assert.Single(items.Entities).Key.Value);
        Assert.Equal(1, Assert.Single(spawn.Positions).X.Value);
        Assert.Equal((1, 0), (option.AvailabilityConditions.Count, option.VisibilityConditions.Count));
        Assert.Equal(1, Assert.Single(dice.Weights).TransitionID);
    }

    [Fact]
    public void Null_values_and_empty_nodes_in_a_project_are_ignored()
    {
        using var folder = new ProjectFolder
        {
            Project = """
                { "Quests": [{ "LocalID": 5, "TitleKey": null, "Nodes": [{ "LocalID": 1, "Type": 1, "Flags": null }, { "Name": "" }] }] }
                """,
            Layout = """{ "Quests": [{ "LocalID": 6 }, { "LocalID": 5, "PositionX": 7, "Nodes": null }] }""",
        };
        using TestEditor editor = folder.StartEditor();

        Assert.IsType<ExitNode>(Assert.Single(editor.Holder.Quests[0].Nodes));
        Assert.Equal(new(7, 0), editor.Selector.All[0].Position.Value);
    }
}
