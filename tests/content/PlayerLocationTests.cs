using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.ContentCompiler;
using Data;

namespace Cinderlot.Content.Tests;

/// <summary>
/// Tests that the content compiler knows the location of the player at each step of a quest, even if a node can be reached in two ways.
/// </summary>
public sealed class PlayerLocationTests
{
    /// <param name="steps">
    /// The steps of a quest in the format of <see cref="QuestScript"/>. If a dialogue has a second option, that option skips the next step.
    /// </param>
    [Theory]
    [InlineData("on enter:yard; talk go; open field; goto field 1,1", false)]
    [InlineData("on enter:yard; talk go; open all; goto field 1,1", false)]
    [InlineData("on enter:yard; talk go; open garden; goto field 1,1", true)]
    [InlineData("on enter:yard; talk go run; open field; goto field 1,1", true)]
    [InlineData("open field; on enter:yard; talk go run; log told; goto field 1,1", false)]
    [InlineData("on enter:yard; talk go; log told; goto field 1,1; open field", true)]
    [InlineData("on enter:field; talk go; log told; goto field 1,1", false)] // the player is already in the field
    [InlineData("on reach:bell; talk go; log told; goto field 1,1", false)]
    [InlineData("monsters squad field 1,1; on win; goto field 1,1", false)]
    [InlineData("on reach:gong; talk go; log told; goto field 1,1", true)] // the yard also has a gong, so the player may be there
    [InlineData("on enter:field; on town; on enter:yard; talk go; log told; goto field 1,1", true)]
    [InlineData("on enter:field; talk go run; log told; on enter:yard; goto field 1,1", true)]
    [InlineData("open field; on enter:yard; talk go; lock field; goto field 1,1", true)]
    public void A_quest_that_could_move_the_player_to_a_locked_location_is_detected(string steps, bool isRefused)
    {
        PlayerLocation playerLocation = Read(steps, out Quest quest);

        Assert.Equal(isRefused, playerLocation.CanBeRejected(quest.Nodes.Single(node => node.Kind == NodeTypeEnum.GotoLocation)));
    }

    [Theory]
    [InlineData("on reach:bell; talk go run; log told; on enter:yard; ambush 1", "field yard")]
    [InlineData("on enter:yard; on enter:field; talk go; fight squad; on win; ambush 1", "field")]
    [InlineData("monsters squad field 1,1; on win; ambush 1", "field")]
    [InlineData("on enter:yard; goto field 1,1; talk go; log told; ambush 1", "field")]
    [InlineData("on enter:yard; on town; on reach:gong; talk go; log told; ambush 1", "")]
    public void The_quest_check_determines_in_which_locations_the_player_can_be_when_a_battle_starts(string steps, string locations)
    {
        PlayerLocation playerLocation = Read(steps, out Quest quest);

        Node battle = quest.Nodes.Single(node => node.Kind == NodeTypeEnum.BattleGen);
        Assert.Equal(locations, string.Join(' ', playerLocation.LocationsAt(battle).Order()));
    }

    private static PlayerLocation Read(string steps, out Quest quest)
    {
        Project project = QuestScript.Project(
            $"{steps}; exit", "chip bell field 1,1; chip gong field 1,2; chip gong yard 1,1; exit");
        quest = project.Quests[0];
        foreach (Transition second in quest.Nodes.Where(node => node.Options.Count > 1).Select(dialogue => dialogue.Transitions[1]))
            second.TargetNodeID++;
        return new PlayerLocation(project, new QuestGraph(quest));
    }
}
