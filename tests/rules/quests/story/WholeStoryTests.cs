using Xunit.Abstractions;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

public sealed class WholeStoryTests(ITestOutputHelper output)
{
    private const int MaxRuns = 40;

    [Fact]
    public async Task All_quests_can_be_completed_and_all_their_paths_can_be_reached()
    {
        byte[] published = await File.ReadAllBytesAsync(Path.Combine(AppContext.BaseDirectory, "GameData", "QuestProject.pb"));
        var guide = new StoryGuide(QuestData.Project.Parser.ParseFrom(published));

        for (int run = 0; run < 2 || run < MaxRuns && guide.Untried.Count > 0; run++)
        {
            Game game = await Game.StartAsync(run % 2 == 0 ? World.Stuff : World.Town, seed: 1000 * run);

            await new StoryPlayer(game, guide, new Random(run)).PlayAsync();

            Assert.Empty(game.Player.Quests
                .Where(quest => quest.Info.State != QuestStateEnum.Complete && !StoryGuide.EndlessQuests.Contains(quest.ID))
                .Select(quest => $"{quest.ID} stays at node {quest.Current}"));
            output.WriteLine($"After run {run}, {guide.Untried.Count} paths are untested");
        }

        Assert.Empty(guide.Untried);
    }
}
