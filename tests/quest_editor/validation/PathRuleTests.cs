using Brassfold.Cinderlot.Model.Quests.Validation;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Validation;

public class PathRuleTests
{
    private const string Absent = "'BattleNode' without guaranted presence in the location";
    private const string None = "No nodes folowing the rules were found";
    private const string Some = "Nodes folowing the rules were found but not in all paths";
    private const string Broken = "Node breaking the rules was found";

    [Theory]

    // At least one path from each node must lead to the end. If a path forks and a branch leads back, a missing end is not detected.
    [InlineData("a > b > exit", "a", "Deadend node", null)]
    [InlineData("a > b", "b", "Deadend node", None)]
    [InlineData("a > b", "a", "Deadend node", None)] // a node that leads only to a dead end counts as a dead end, too
    [InlineData("a > b > c > b", "c", "Deadend node", None)]
    [InlineData("a > exit, a > b", "a", "Deadend node", null)]
    [InlineData("a > b > a, b > c", "a", "Deadend node", null)]
    [InlineData("a > b > a", "a", "Deadend node", None)]

    // No path may lead back to the root, but a path must lead from the root to every other node.
    [InlineData("root > exit", "root", "Transitions into 'RootNode'", null)]
    [InlineData("root > a > root", "root", "Transitions into 'RootNode'", None)]
    [InlineData("root > a > root, root > b > root", "root", "Transitions into 'RootNode'", Broken)]
    [InlineData("root > a > root", "a", "Unreachable node", null)]
    [InlineData("root > exit, a > b > a", "b", "Unreachable node", None)]

    // The player must be in the location on all paths.
    [InlineData("root > goto > battle", "battle", Absent, null)]
    [InlineData("root > battle", "battle", Absent, None)]
    [InlineData("root > goto > c > battle, root > a > c", "battle", Absent, Some)]
    [InlineData("root > goto1 > c > battle, root > goto2 > c", "battle", Absent, null)]
    [InlineData("root > goto > a -downtown_entered> battle", "battle", Absent, None)]
    [InlineData("root > talk -location_entered> battle", "battle", Absent, null)]
    [InlineData("root > goto > battle -battle_lost> talk > battle", "battle", Absent, Some)]
    [InlineData("root > goto > battle -battle_lost> a -location_entered> battle", "battle", Absent, null)]

    // A loop must not hide a path on which the player is not in the location, regardless of the order of the nodes.
    [InlineData("a > b > a, root > b > battle", "battle", Absent, None)]
    [InlineData("goto > battle, a > b > c > a > battle, c > goto, root > b", "battle", Absent, Some)]

    // The added objects must be removed on all paths.
    [InlineData("spawn > a > despawn1, spawn > b > despawn2", "spawn", "No despawn node added for node with id: 1", null)]
    [InlineData("spawn > a > despawn, spawn > b", "spawn", "No despawn node added for node with id: 1", Some)]
    [InlineData("spawn > a > c > despawn, spawn > b > c", "spawn", "No despawn node added for node with id: 1", null)]
    public void Quests_with_missing_or_misplaced_nodes_on_a_path_are_reported(string paths, string node, string fault, string? reason)
    {
        var sketch = new QuestSketch(paths);

        Findings findings = Qvalidator.Validate(sketch.Holder, npcKeys: null);

        IValidationInfo[] found =
        [
            .. findings.Errors.OfType<INodeValidationInfo>().Concat(findings.Warnings)
                .Where(info => info.NodeID == sketch.Find(node).LocalID && info.Message.Contains($": {fault}\r\n")),
        ];
        if (reason is null) Assert.Empty(found);
        else Assert.Contains($"Graph: {{ Status: Invalid, Reason: \"{reason}\", Rules:", Assert.Single(found).Message);
    }

    [Fact]
    public void A_quest_path_that_leads_back_to_the_root_node_is_reported_exactly_once()
    {
        var sketch = new QuestSketch("root > a > b > exit, b > root");

        Findings findings = Qvalidator.Validate(sketch.Holder, npcKeys: null);

        Assert.Equal(sketch.Find("root").LocalID, Assert.Single(findings.Errors.OfType<GraphValidationException>()).NodeID);
    }

    [Fact]
    public void The_error_for_a_quest_node_that_is_not_reachable_as_required_lists_all_paths_to_the_node()
    {
        var sketch = new QuestSketch("root > goto > c > battle, root > a > c, c > a");

        Findings findings = Qvalidator.Validate(sketch.Holder, npcKeys: null);

        const string Expected = """
            GraphValidationException: 'BattleNode' without guaranted presence in the location
            Quest: { Id: 1, Name: 'New quest' }, BattleNode: { Id: 4, Stage: 40, Name: 'battle' }

            Graph: { Status: Invalid, Reason: "Nodes folowing the rules were found but not in all paths", Rules:
              Rule: { Condition: "[GotoLocationNode] SHOULD be BEFORE the target node" },
              Rule: { Condition: "[event 'location_entered' with any 'EntityID'] SHOULD be BEFORE the target node" },
              Rule: { Condition: "[event 'interactive_with_id_reached' with any 'EntityID'] SHOULD be BEFORE the target node" },
              Rule: { Condition: "[event 'battle_win'] SHOULD be BEFORE the target node" },
              Rule: { Condition: "[event 'downtown_entered'] should NOT be BEFORE the target node" },
              Rule: { Condition: "[event 'battle_lost'] should NOT be BEFORE the target node" } }

            Path Tree: { Node: { Id: 4, Stage: 40 }, Type: INTO, Graph: {
              Path: (Stage: 40) <- (Stage: 30) <- [?]Forks:
                [!]Path: [!](Stage: 20) <- (Stage: 0) <- Root;
                Path: (Stage: 50) <- [?]Forks:
                  Path: (Stage: 0) <- Root;
                  [!]Path: (Stage: 30) <- [!]Loop: [!](Stage: 20), [*](Stage: 50)
            }
            """;
        Assert.Equal(
            Expected.ReplaceLineEndings("\r\n")
                .Replace("[!]", "<color=green>[!]</color>")
                .Replace("[?]", "<color=red>[?]</color>")
                .Replace("[*]", "<color=white>[*]</color>"),
            findings.Errors.OfType<GraphValidationException>().Single(error => error.InternalMessage == Absent).Message);
    }
}
