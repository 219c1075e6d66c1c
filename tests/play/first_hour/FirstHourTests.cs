using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Price;
using Cinderlot.Host;
using Xunit.Abstractions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The authored story from a new player's first tap until the town is open and an hour has passed.</summary>
/// <remarks>
/// Each run prints its diary: add <c>--logger "console;verbosity=detailed"</c>. A number in the environment variable
/// <c>FIRST_HOUR_DICE</c> gives the server other luck, a group of <c>ABTesting.csv</c> in <c>FIRST_HOUR_GROUP</c> the player other lessons.
/// With a name in <c>FIRST_HOUR_ALBUM</c> the game is played in a real window, and a picture of whatever comes up for the first time is
/// kept under <c>artifacts/pictures/first-hour</c>.
/// </remarks>
[TakesLong]
public abstract class FirstHourTests(ITestOutputHelper output)
{
    private static readonly int Dice = int.TryParse(Environment.GetEnvironmentVariable("FIRST_HOUR_DICE"), out int dice) ? dice : 0;

    private static readonly string? Group = Environment.GetEnvironmentVariable("FIRST_HOUR_GROUP");

    private static readonly string? AlbumName = Environment.GetEnvironmentVariable("FIRST_HOUR_ALBUM");

    /// <summary>One game at a time may have one.</summary>
    private static readonly Lock Window = new();

    /// <summary>Whether these come up in the first hour is a matter of luck, or of the start.</summary>
    private static readonly TutorialGroupEnum[] LessonsOffTheWay =
    [
        TutorialGroupEnum.map, TutorialGroupEnum.hire, TutorialGroupEnum.evac, TutorialGroupEnum.camping, TutorialGroupEnum.fuelbrewing,
        TutorialGroupEnum.itemcraft, TutorialGroupEnum.tactics, TutorialGroupEnum.tactics_priority,
        TutorialGroupEnum.battleanalyzer, TutorialGroupEnum.battleanalyzer_onmap,
    ];

    private void Play(TestClient game)
    {
        using Lock.Scope turn = AlbumName is null ? default : Window.EnterScope();
        game.LogIn();
        game.Host.Clock.Stop();
        int connections = game.Line.Connections;
        var diary = new Diary(game);
        var witness = new Witness();
        try
        {
            using Album? album = AlbumName is { } name ? new Album(game.Stage, name) : null;
            new Newcomer(game, diary, witness, album).Play();
        }
        finally
        {
            output.WriteLine(diary.ToString());
        }

        // The server hangs up on whatever it refuses.
        Assert.Equal((1, connections), (game.Host.Logins, game.Line.Connections));
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        Assert.Empty(witness.Unproven);
        Assert.Empty(diary.LessonsToCome.Except(LessonsOffTheWay));

        game.AssertSameAfterLogin();
    }

    public sealed class InTown(ITestOutputHelper output) : FirstHourTests(output)
    {
        [Fact]
        public void A_player_who_starts_in_town_opens_all_of_it()
        {
            IStuff world = Group is null ? TestWorld.Town : TestWorld.InGroup(Group, startsInTown: true);
            using var host = new TestHost(world) { Dice = Dice, WithScreens = true };

            Play(host.AddClient());
        }
    }

    public sealed class OnTheRoad(ITestOutputHelper output) : FirstHourTests(output)
    {
        [Fact]
        public void So_does_one_who_starts_on_the_road_with_broken_analytics_reminders_and_markers()
        {
            var analytics = new BrokenAnalytics();
            IStuff world = Group is null ? TestWorld.Authored : TestWorld.InGroup(Group, startsInTown: false);
            using var host = new TestHost(world, EmptyTheReminders) { Dice = Dice, WithScreens = true };
            TestClient game = host.AddClient(Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics)));
            game.Preferences.SetString("new_notification", "{ damaged");

            Play(game);

            Assert.Contains("TutorialStageFinished", analytics.Events);
            Assert.DoesNotContain("notification_comeback", game.Get<ILocalization>().GetKeys());
        }

        private static void EmptyTheReminders(HostSettings settings)
        {
            string served = Directory.CreateDirectory(Path.Combine(settings.Data, "served")).FullName;
            foreach (string file in Directory.GetFiles(settings.GameFiles)) File.Copy(file, Path.Combine(served, Path.GetFileName(file)));
            settings.GameFiles = served;

            string texts = Path.Combine(served, "LocalizationUI.csv");
            File.WriteAllText(texts, Regex.Replace(File.ReadAllText(texts), @"^(notification_\w+),.*$", "$1,,", RegexOptions.Multiline));
        }
    }
}
