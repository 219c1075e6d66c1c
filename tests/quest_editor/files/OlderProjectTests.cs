namespace Brassfold.Cinderlot.Model.Quests.Tests.Files;

public sealed class OlderProjectTests
{
    /// <summary>A project without local ids. All references contain the old IDs.</summary>
    private const string OldProject = """
        {
          "Events": [
            { "ID": 828, "Name": "downtown_entered" },
            { "ID": 5000, "Name": "siren_heard", "IdRequired": true }
          ],
          "Quests": [
            {
              "ID": 100000,
              "Name": "Siren",
              "Nodes": [
                {
                  "ID": 11, "Type": 3, "Name": "talk",
                  "Transitions": [
                    { "ID": 21, "TargetNodeID": 12, "Conditions": [{ "ID": 31, "EventID": 100000, "EntityID": "yes" }] },
                    { "ID": 22, "TargetNodeID": 13, "Conditions": [{ "ID": 32, "EventID": 100000, "EntityID": "no" }] }
                  ],
                  "Options": [
                    { "ID": 41, "TransitionID": 22, "Key": "no" },
                    {
                      "ID": 42, "TransitionID": 21, "Key": "yes",
                      "VisibilityConditions": [{ "ID": 33, "EventID": 5000, "EntityID": "hill" }]
                    }
                  ]
                },
                {
                  "ID": 12, "Type": 10, "Name": "fight",
                  "Transitions": [
                    { "ID": 23, "TargetNodeID": 14, "Conditions": [{ "ID": 34, "EventID": 100002 }] },
                    { "ID": 24, "TargetNodeID": 13, "Conditions": [{ "ID": 35, "EventID": 100002, "Type": 1 }] }
                  ]
                },
                {
                  "ID": 13, "Type": 4, "Name": "dice",
                  "Transitions": [{ "ID": 25, "TargetNodeID": 14 }, { "ID": 26, "TargetNodeID": 15 }],
                  "Entities": [
                    { "ID": 51, "Key": "25", "Count": 30 }, { "ID": 51, "Key": "25", "Count": 30 }, { "ID": 52, "Key": "26", "Count": 70 }
                  ]
                },
                { "ID": 14, "Type": 15, "Name": "spawn", "Transitions": [{ "ID": 27, "TargetNodeID": 15 }] },
                { "ID": 15, "Type": 16, "Name": "despawn", "EntityID": "14", "Transitions": [{ "ID": 28, "TargetNodeID": 16 }] },
                { "ID": 16, "Type": 16, "Name": "unset", "Transitions": [{ "ID": 29, "TargetNodeID": 17 }] },
                { "ID": 17, "Type": 22, "Name": "note", "Transitions": [{ "ID": 30, "Conditions": [{ "ID": 36, "EventID": 828 }] }] }
              ]
            }
          ]
        }
        """;

    private static readonly string[] Graph =
    [
        "talk -dialogue_option_with_id_selected yes> fight",
        "talk -dialogue_option_with_id_selected no> dice",
        "fight -battle_win> spawn",
        "fight -battle_lost> dice",
        "dice -> spawn",
        "dice -> despawn",
        "spawn -> despawn",
        "despawn -> unset",
        "unset -> note",
        "note -downtown_entered> ",
    ];

    [Fact]
    public void An_old_project_is_loaded_correctly_and_saved_with_local_ids()
    {
        using var folder = new ProjectFolder { Project = OldProject };
        using (TestEditor editor = folder.StartEditor())
        {
            AssertComplete(editor);
            editor.Save();
        }

        using (TestEditor editor = folder.StartEditor()) AssertComplete(editor);
    }

    private static void AssertComplete(TestEditor editor)
    {
        IQuest quest = Assert.Single(editor.Holder.Quests);
        Assert.Equal(34464, quest.LocalID); // the lower 16 bits of the old ID
        Assert.Equal(Graph, quest.Nodes.SelectMany(node => node.Transitions).Select(Describe));

        IMenuNode dialogue = quest.Nodes.OfType<IMenuNode>().Single();
        Assert.Equal(
            ["no dice", "yes fight"], dialogue.Options.Select(option => $"{option.LongKey} {option.Transition.TargetNode.Value!.Name}"));
        Assert.Equal("siren_heard", dialogue.Options[1].VisibilityConditions[0].EventName.Value);

        IRandomNode dice = quest.Nodes.OfType<IRandomNode>().Single();
        Assert.Equal(
            ["spawn 30", "despawn 70"], dice.Weights.Select(weight => $"{weight.Transition.TargetNode.Value!.Name} {weight.Value}"));

        string spawn = $"{quest.Nodes.OfType<IAddSpawnNode>().Single().LocalID}";
        Assert.Equal([spawn, ""], quest.Nodes.OfType<IRemoveSpawnNode>().Select(node => node.EntityID.Value));
        Assert.Equal(EventID.DowntownEntered.LocalID, editor.Holder.Events.Single(each => each.Name.Value == "downtown_entered").LocalID);
    }

    private static string Describe(ITransition transition)
    {
        IEnumerable<string> conditions = transition.Conditions.Select(condition => $"{condition.EventName} {condition.EntityID}".Trim());
        return $"{transition.ParentNode.Name} -{string.Join(", ", conditions)}> {transition.TargetNode.Value?.Name}";
    }
}
