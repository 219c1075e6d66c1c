using System.Globalization;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Xunit.Abstractions;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Plays the whole story by clicks, from the first drive to the last night, including every quest.</summary>
/// <remarks>
/// The environment variable <c>STORY_PLAYS</c> sets the number of runs. Each run prefers unused dialogue options and uses another random
/// seed. The runs begin alternately on the map and in town. With this variable, the player logs in again after every fourth step instead of
/// every 17th. Each run prints its diary if you add <c>--logger "console;verbosity=detailed"</c>.
/// </remarks>
[TakesLong]
public sealed class WholeStoryTests(ITestOutputHelper output)
{
    private const int StepsBetweenLogins = 17, StepsBetweenLoginsInLongRuns = 4;

    private static readonly int Plays =
        int.TryParse(Environment.GetEnvironmentVariable("STORY_PLAYS"), CultureInfo.InvariantCulture, out int plays) ? plays : 0;

    [Fact]
    public void Every_quest_can_be_finished_and_each_login_restores_the_same_state()
    {
        byte[] published = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "GameData", "QuestProject.pb"));
        var guide = new StoryGuide(QuestData.Project.Parser.ParseFrom(published));
        for (int play = 0; play < Math.Max(Plays, 1); play++)
        {
            Play(guide, randomSeed: play);
            output.WriteLine($"After run {play}, {guide.Untried.Count} options have not been used");
        }
    }

    private void Play(StoryGuide guide, int randomSeed)
    {
        using var host = new TestHost(randomSeed % 2 == 0 ? TestWorld.Authored : TestWorld.Town, settings => settings.DeveloperTools = true)
        {
            WithScreens = true,
            RandomSeed = randomSeed,
        };
        TestClient game = host.AddClient().LogIn();
        host.Clock.Stop();
        var diary = new Diary(game);
        try
        {
            new Completionist(game, diary, guide, Plays > 0 ? StepsBetweenLoginsInLongRuns : StepsBetweenLogins).Play();
        }
        finally
        {
            output.WriteLine(diary.ToString());
        }

        Assert.Empty(game.OnServer.Quests
            .Where(quest => quest.Info.State != QuestStateEnum.Complete && !StoryGuide.EndlessQuests.Contains(quest.ID))
            .Select(quest => $"{quest.ID} stays at node {quest.Current}"));
    }
}
