using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Rules.Story;

namespace Brassfold.Cinderlot.Tests.Rules.Developer;

public sealed class ForcedQuestTests
{
    [Fact]
    public async Task The_developer_panel_jumps_to_the_selected_quest_node_even_if_another_node_has_the_same_stage()
    {
        Game game = await Game.StartAsync(World.Town, developerTools: true);
        var quests = await game.CallAsync(Calls.GetQuests);
        Msg.TNodeResponse[] same = [.. quests.Quests.Single(listed => listed.ID == 1484).Nodes.Where(node => node.Stage == 80)];
        Assert.Equal(["UnlockBuilding", "ChangeQuestLog"], same.Select(node => node.NodeType));

        await game.CallAsync(Calls.ForceQuest, new Msg.TQuestRequest(1484, same[1].ID));

        Msg.Quest news = game.Pushed(Pushes.UpdateQuests).Quests.Single(news => news.ID == 1484);
        Assert.Equal("quest_1484_log_80", news.Log.Description);
        Assert.True(game.Player.Downtown.Buildings[BuildingType.Shop].Locked);
    }

    [Fact]
    public async Task Other_quests_react_if_a_developer_jumps_to_a_later_stage_of_a_quest()
    {
        Game game = await StartAsync("on town; talk yes; exit", "on stage:1>=20; log heard");

        await game.CallAsync(Calls.ForceQuest, new Msg.TQuestRequest(1, 2));

        var news = game.Pushed(Pushes.UpdateQuests).Quests;
        Assert.Equal(("line", "heard"), (news[0].Dialogue.Key, news[1].Log.Description));
        await game.CallAsync(Calls.SetQuestDialogueOption, "yes");
        Assert.Equal((int)QuestStateEnum.Complete, game.Pushed(Pushes.UpdateQuests).Quests.Single().State);
    }

    [Theory]
    [InlineData("fight squad")]
    [InlineData("goto location_craterlake 1,2")]
    public async Task In_town_a_developer_cannot_jump_to_a_quest_node_that_needs_a_car_on_the_map(string step)
    {
        Game game = await StartAsync($"on town; {step}; exit");

        await game.CallAsync(Calls.ForceQuest, new Msg.TQuestRequest(1, 2));

        Assert.Empty(game.PushNames);
        Assert.Equal(0, game.Player.Quests.Find(1)!.Current);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 3)]
    public async Task A_developer_can_jump_to_a_quest_step_that_takes_items_even_if_the_player_has_none(int held, int left)
    {
        const string plate = "material_plate_common";
        Game game = await StartAsync($"on town; take {plate}=2 Soft=2; exit");
        if (held > 0) await game.CallAsync(Calls.CreateItem, new Msg.TCreateItemMessage(plate, (int)ItemEnum.CraftItem, held));
        game.Set(CurrencyEnum.Soft, held);

        await game.CallAsync(Calls.ForceQuest, new Msg.TQuestRequest(1, 2));

        Assert.Equal((left, left), (game.Held(plate), game.Balance(CurrencyEnum.Soft)));
        Assert.Equal((int)QuestStateEnum.Complete, game.Pushed(Pushes.UpdateQuests).Quests.Single().State);
    }

    /// <summary>
    /// If an error occurs when the player enters the town, the connection is closed. The player could then never play again, because each
    /// further login would enter the town, too.
    /// </summary>
    [Fact]
    public async Task After_a_developer_has_skipped_quest_steps_the_player_can_still_enter_the_town()
    {
        foreach (global::Data.Quest quest in World.Story.Quests)
        {
            uint[] taking = [.. quest.Nodes.Where(node => node.Type == (int)NodeTypeEnum.ConsumeItems).Select(node => node.LocalID)];
            foreach (global::Data.Node node in quest.Nodes.Where(node => node.Transitions.Any(next => taking.Contains(next.TargetNodeID))))
            {
                Game game = await Game.StartAsync(World.Town, developerTools: true);
                await game.CallAsync(Calls.ForceQuest, new Msg.TQuestRequest((int)quest.LocalID, (int)node.LocalID));
                await game.CallAsync(Calls.SetQuestDowntownEntry);
            }
        }
    }

    private static Task<Game> StartAsync(params string[] scripts) => Game.StartAsync(
        World.WithStory(QuestScript.Project(scripts), ("ABTesting.csv", World.StartInTown)), developerTools: true);
}
