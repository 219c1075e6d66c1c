using System.Globalization;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Xunit.Abstractions;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The authored story by clicks, from the first drive to the last night, with every quest on the way.</summary>
/// <remarks>
/// With a number in the environment variable <c>STORY_PLAYS</c> it is played so often, each time by other answers, from the other start and
/// with other dice, and the player signs in again after nearly everything he does. Each play prints its diary: add
/// <c>--logger "console;verbosity=detailed"</c>.
/// </remarks>
[TakesLong]
public sealed class WholeStoryTests(ITestOutputHelper output)
{
    private const int MomentsBetweenLogins = 17, MomentsBetweenLoginsWhenAsked = 4;

    private static readonly int Plays =
        int.TryParse(Environment.GetEnvironmentVariable("STORY_PLAYS"), CultureInfo.InvariantCulture, out int plays) ? plays : 0;

    [Fact]
    public void Every_quest_is_finished_and_each_login_brings_back_what_was_there()
    {
        byte[] published = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "GameData", "QuestProject.pb"));
        var guide = new StoryGuide(QuestData.Project.Parser.ParseFrom(published));
        for (int play = 0; play < Math.Max(Plays, 1); play++)
        {
            Play(guide, dice: play);
            output.WriteLine($"After play {play}, {guide.Untried.Count} ways are untried");
        }
    }

    private void Play(StoryGuide guide, int dice)
    {
        using var host = new TestHost(dice % 2 == 0 ? TestWorld.Authored : TestWorld.Town, settings => settings.DeveloperTools = true)
        {
            WithScreens = true,
            Dice = dice,
        };
        TestClient game = host.AddClient().LogIn();
        host.Clock.Stop();
        var diary = new Diary(game);
        try
        {
            new Completionist(game, diary, guide, Plays > 0 ? MomentsBetweenLoginsWhenAsked : MomentsBetweenLogins).Play();
        }
        finally
        {
            output.WriteLine(diary.ToString());
        }

        Assert.Empty(game.OnServer.Quests
            .Where(quest => quest.Info.State != QuestStateEnum.Complete && !StoryGuide.Endless.Contains(quest.ID))
            .Select(quest => $"{quest.ID} stays at node {quest.Current}"));
    }
}
