using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class FootballTests
{
    private const int Football = 1691;
    private const string Pitch = "chip_ball_pitch";

    [Fact]
    public async Task The_player_can_leave_the_football_quest_before_its_battle_and_start_the_battle_later()
    {
        global::Data.Project story = World.Story;
        global::Data.Quest football = story.Quests.Single(quest => quest.LocalID == Football);
        // Removes the condition that makes this quest wait for another quest.
        football.Nodes.Single(node => node.LocalID == 1).Transitions[0].Conditions.Clear();
        story.Quests.Clear();
        story.Quests.Add(football);
        Game game = await Game.StartAsync(World.WithStory(story, ("ABTesting.csv", World.StartInTown)));
        IQuest quest = game.Player.Quests.Find(Football)!;
        await AnswerAsync("20_answer_2");

        game.Set(ResourceEnum.Fuel, 300);
        await game.CallAsync(
            Calls.GoOnMap, new Msg.GoOnMapRequest("location_craterlake", 0, game.Player.Heroes.Take(4).Select(hero => hero.Id)));
        await ReachAsync("chip_bell");
        await AnswerAsync("50_answer_1", "51_answer_1", "60_answer_2", "71_answer_1");
        await ReachAsync(Pitch);
        await AnswerAsync("81_answer_3");
        Assert.False(quest.Info.IsActive);

        await ReachAsync(Pitch);
        await AnswerAsync("81_answer_2");
        Assert.NotNull(quest.Info.Battle);

        async Task AnswerAsync(params string[] answers)
        {
            foreach (string answer in answers) await game.CallAsync(Calls.SetQuestDialogueOption, $"quest_{Football}_{answer}");
        }

        Task ReachAsync(string chipKey)
        {
            MapInfo map = game.Player.Map.MapInfo!;
            map.PlayerPosition = map.Quests.Single(chip => chip.Key == chipKey).Position;
            return game.CallAsync(Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest(chipKey, 0));
        }
    }
}
