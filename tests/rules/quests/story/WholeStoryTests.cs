using Xunit.Abstractions;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class WholeStoryTests(ITestOutputHelper output)
{
    private const int MostPlays = 40;

    [Fact]
    public async Task Both_starts_lead_to_the_end_of_every_quest_and_every_way_on_the_road_can_be_gone()
    {
        byte[] published = await File.ReadAllBytesAsync(Path.Combine(AppContext.BaseDirectory, "GameData", "QuestProject.pb"));
        var guide = new StoryGuide(QuestData.Project.Parser.ParseFrom(published));

        for (int play = 0; play < 2 || play < MostPlays && guide.Untried.Count > 0; play++)
        {
            Game game = await Game.StartAsync(play % 2 == 0 ? World.Stuff : World.Town, seed: 1000 * play);

            await new StoryPlayer(game, guide, new Random(play)).PlayAsync();

            Assert.Empty(game.Player.Quests
                .Where(quest => quest.Info.State != QuestStateEnum.Complete && !StoryGuide.Endless.Contains(quest.ID))
                .Select(quest => $"{quest.ID} stays at node {quest.Current}"));
            output.WriteLine($"After play {play}, {guide.Untried.Count} ways are untried");
        }

        Assert.Empty(guide.Untried);
    }
}
