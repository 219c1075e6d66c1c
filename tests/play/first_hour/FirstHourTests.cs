using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Price;
using Cinderlot.Host;
using Xunit.Abstractions;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Plays the real story for an hour, from the first click of a new player until the whole town is unlocked.</summary>
/// <remarks>
/// Each run prints its diary if you add <c>--logger "console;verbosity=detailed"</c>. Two environment variables change a run:
/// <c>FIRST_HOUR_DICE</c> sets the server's random seed. <c>FIRST_HOUR_GROUP</c> puts the player into a group of <c>ABTesting.csv</c>, such
/// as <c>new_ftue_with_shading</c>. Test the tutorials of a group with it before you activate the group in the table.
/// </remarks>
[TakesLong]
public abstract class FirstHourTests(ITestOutputHelper output)
{
    private static readonly int RandomSeed =
        int.TryParse(Environment.GetEnvironmentVariable("FIRST_HOUR_DICE"), out int seed) ? seed : 0;

    private static readonly string? Group = Environment.GetEnvironmentVariable("FIRST_HOUR_GROUP");

    /// <summary>
    /// The tutorials that not every new player sees in the first hour. Some appear only in certain situations or windows, for example when
    /// the tank is empty or when the player edits tactics. Others depend on the player's test group or on where he starts, in town or on
    /// the map. The group "fuelbrewing" has no tutorials.
    /// </summary>
    private static readonly TutorialGroupEnum[] OptionalTutorials =
    [
        TutorialGroupEnum.map, TutorialGroupEnum.hire, TutorialGroupEnum.evac, TutorialGroupEnum.camping, TutorialGroupEnum.fuelbrewing,
        TutorialGroupEnum.itemcraft, TutorialGroupEnum.tactics, TutorialGroupEnum.tactics_priority,
        TutorialGroupEnum.battleanalyzer, TutorialGroupEnum.battleanalyzer_onmap,
    ];

    private void Play(TestClient game)
    {
        game.LogIn();
        game.Host.Clock.Stop();
        int connections = game.Connection.ConnectionAttempts;
        var diary = new Diary(game);
        var verifier = new ActionVerifier();
        try
        {
            new NewPlayer(game, diary, verifier).Play();
        }
        finally
        {
            output.WriteLine(diary.ToString());
        }

        // The client closes the connection when the server rejects a call, so a rejected call would have caused another login.
        Assert.Equal((1, connections), (game.Host.Logins, game.Connection.ConnectionAttempts));
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        Assert.Empty(verifier.UnverifiedActions);
        Assert.Empty(diary.OpenTutorials.Except(OptionalTutorials));

        game.AssertSameAfterLogin();
    }

    public sealed class InTown(ITestOutputHelper output) : FirstHourTests(output)
    {
        [Fact]
        public void A_new_player_who_starts_in_the_town_can_unlock_all_of_its_buildings()
        {
            IStuff tables = Group is null ? TestWorld.Town : TestWorld.InGroup(Group, startsInTown: true);
            using var host = new TestHost(tables) { RandomSeed = RandomSeed, WithScreens = true };

            Play(host.AddClient());
        }
    }

    public sealed class OnTheRoad(ITestOutputHelper output) : FirstHourTests(output)
    {
        [Fact]
        public void A_new_player_who_starts_on_the_map_can_unlock_the_whole_town_even_if_analytics_do_not_work()
        {
            var analytics = new BrokenAnalytics();
            IStuff tables = Group is null ? TestWorld.Authored : TestWorld.InGroup(Group, startsInTown: false);
            using var host = new TestHost(tables, EmptyTheReminders) { RandomSeed = RandomSeed, WithScreens = true };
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
