using System.Diagnostics;
using Cinderlot.Engine.Platform;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Starts the real program with damaged, deleted or moved files. The player must keep the same money, heroes and timers.</summary>
public sealed class DamagedFilesTests : IDisposable
{
    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(2);

    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("cinderlot-play-");

    private string policyVersion = "";

    private string RecordsFile => Path.Combine(data.FullName, "backend", "records.db");

    private string PreferencesFile => Path.Combine(data.FullName, "preferences.json");

    private string LogFile => Path.Combine(data.FullName, "game.log");

    public void Dispose() => data.Delete(recursive: true);

    /// <param name="damage">What has happened to the player's files.</param>
    /// <param name="daysAhead">By how many days the host's clock was moved forward before the player last played.</param>
    [Theory]
    [InlineData("preferences deleted", 7)]
    [InlineData("preferences halved", 20 * 365)]
    [InlineData("records deleted", 0.1)]
    [InlineData("records brought to a device with a key of its own", 0)]
    [InlineData("a bad sector in the record", 0)]
    public void Damaged_or_deleted_records_and_preferences_are_restored_at_the_next_start(string damage, double daysAhead)
    {
        Town before = Play(daysAhead);
        switch (damage)
        {
            case "preferences deleted": File.Delete(PreferencesFile); break;
            case "preferences halved": File.WriteAllBytes(PreferencesFile, File.ReadAllBytes(PreferencesFile)[..100]); break;
            case "records deleted": File.Delete(RecordsFile); break;
            case "records brought to a device with a key of its own": ChangeKey(); break;
            default: ClearSectorOfRecord(); break;
        }

        Start(() => { });

        before.AssertSame(ReadTown());
    }

    [Fact]
    public void Files_that_are_deleted_while_the_game_is_running_are_restored_at_the_next_start()
    {
        if (OperatingSystem.IsWindows()) return; // the test deletes open files, which Windows does not allow
        Town before = Play(daysAhead: 0);

        Start(() =>
        {
            File.Delete(RecordsFile);
            File.Delete(PreferencesFile);
        });
        Start(() => { });

        before.AssertSame(ReadTown());
    }

    [Fact]
    public void If_the_saved_records_are_missing_the_player_sees_a_message_and_can_continue_once_they_are_restored()
    {
        Town before = Play(daysAhead: 0);
        string folder = Path.GetDirectoryName(RecordsFile)!, away = folder + "-away";
        Directory.Move(folder, away);
        Start(() => { }, until: "Shows the notice records_missing_lost");

        Directory.Delete(folder, recursive: true);
        Directory.Move(away, folder);
        Start(() => { });

        before.AssertSame(ReadTown());
    }

    [Fact]
    public void No_player_data_is_lost_if_the_folder_with_the_records_is_unavailable_for_a_few_seconds()
    {
        if (OperatingSystem.IsWindows()) return; // Windows does not move folders that are in use
        Town before = Play(daysAhead: 0);
        string folder = Path.GetDirectoryName(RecordsFile)!, away = folder + "-away";

        Start(() =>
        {
            Directory.Move(folder, away);
            Thread.Sleep(TimeSpan.FromSeconds(5));
            Directory.Move(away, folder);
        });

        before.AssertSame(ReadTown());
    }

    [Fact]
    public void If_another_program_locks_the_preferences_the_player_sees_a_message_and_the_file_stays_unchanged()
    {
        Town before = Play(daysAhead: 0);
        string kept = File.ReadAllText(PreferencesFile);
        using (Hold(PreferencesFile))
        using (Hold(PreferencesFile + ".copy"))
        using (Process game = Launch())
        {
            Assert.Contains("Another program is holding the saved game", game.StandardError.ReadToEnd());
            Assert.True(game.WaitForExit(Timeout));
            Assert.Equal(1, game.ExitCode);
        }

        Assert.Contains("Preferences cannot be read", File.ReadAllText(LogFile));
        Assert.Equal(kept, File.ReadAllText(PreferencesFile));
        Start(() => { });
        before.AssertSame(ReadTown());

        static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);
    }

    [Theory]
    [InlineData("credentials")]
    [InlineData("guest_credentials")]
    public void The_game_does_not_create_a_new_account_key_at_its_start_if_the_player_has_logged_out(string key)
    {
        Play(daysAhead: 0);
        var device = new Preferences(PreferencesFile);
        device.DeleteKey("credentials");
        device.SetString(key, """{"Id":0,"Token":null}""");
        device.Flush();

        Start(() => { }, until: "SwitchAccountEntryState");

        Assert.Equal("""{"Id":0,"Token":null}""", new Preferences(PreferencesFile).GetString(key));
    }

    /// <param name="hasFailedOnce">
    /// Whether the game was already started once after the loss. That start has created new preferences without an account key.
    /// </param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_has_lost_the_account_key_and_its_copy_gets_a_new_key_for_the_same_town(bool hasFailedOnce)
    {
        Town before = Play(daysAhead: 0);
        File.Delete(PreferencesFile);
        File.Delete(PreferencesFile + ".copy");
        if (hasFailedOnce) File.WriteAllText(PreferencesFile, """{ "pub_timer_summ": { "Float": 1 } }""");
        Start(() => { }, until: "Shows the notice key_lost_message");

        // Accepts the privacy policy, as the player could have done during the last start.
        var device = new Preferences(PreferencesFile);
        device.SetString("privacy_policy_version", policyVersion);
        device.Flush();
        Start(() => { });

        before.AssertSame(ReadTown());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_brings_records_from_another_device_also_gets_a_key_for_their_guest_account(bool hasLoggedOut)
    {
        long guest;
        using (var host = new TestHost(TestWorld.Town, settings => settings.Data = Path.GetDirectoryName(RecordsFile)!))
        {
            guest = host.AddClient().LogIn().PlayerId;
            host.Clock.Advance(TimeSpan.FromMinutes(1));
            TestClient last = host.AddClient().LogIn();
            last.Await(last.Session.BindService(isOverwrite: false, PlayerServiceType.ServiceTypeGoogleplay, null, "a key"));
        }

        var device = new Preferences(PreferencesFile);
        device.SetString("credentials", hasLoggedOut ? """{"Id":0,"Token":null}""" : """{"Id":1,"Token":"another town's"}""");
        device.SetString("guest_credentials", $$"""{"Id":{{guest}},"Token":"another guest's"}""");
        device.Flush();
        Start(() => { }, until: "Shows the notice key_lost_message");

        string key = new Preferences(PreferencesFile).GetString("guest_credentials");
        Assert.StartsWith($$"""{"Id":{{guest}},""", key);
        Assert.DoesNotContain("another guest", key);
    }

    /// <summary>
    /// Creates a player on a host after moving its clock forward by this number of days, and stores the player's key on the device.
    /// </summary>
    private Town Play(double daysAhead)
    {
        using (var host = new TestHost(TestWorld.Town, settings => settings.Data = Path.GetDirectoryName(RecordsFile)!))
        {
            host.Clock.Advance(TimeSpan.FromDays(daysAhead));
            DateTime now = host.Clock.GetUtcNow().UtcDateTime;
            TestClient player = host.AddClient().LogIn(seed => seed.Veteran().FillTavern(3)
                .Injure(TimeSpan.FromHours(5), host.Clock).Send("car", 0, CarState.Pushing, now.AddHours(3)));
            var device = new Preferences(PreferencesFile);
            foreach (string key in (string[])["credentials", "privacy_policy_version"])
                device.SetString(key, player.Preferences.GetString(key));
            device.Flush();
            policyVersion = device.GetString("privacy_policy_version");
        }

        return ReadTown();
    }

    private void ChangeKey()
    {
        var device = new Preferences(PreferencesFile);
        device.SetString("credentials", """{"Id":1,"Token":"another town's"}""");
        device.Flush();
    }

    private void ClearSectorOfRecord()
    {
        byte[] records = File.ReadAllBytes(RecordsFile);
        byte[] sector = ReadRecord().Data.AsSpan(8000, 16).ToArray();
        records.AsSpan(records.AsSpan().IndexOf(sector), 512).Clear();
        File.WriteAllBytes(RecordsFile, records);
    }

    /// <summary>Starts the program, runs an action as soon as the log contains a text, and then closes the program normally.</summary>
    private void Start(Action inTown, string until = "DowntownState was reached")
    {
        File.Delete(LogFile);
        using Process game = Launch();
        game.ErrorDataReceived += (_, line) => Console.Error.WriteLine(line.Data);
        game.BeginErrorReadLine();
        ProgramLog.Await(game, LogFile, until);
        inTown();
        if (!game.CloseMainWindow()) game.Signal("TERM"); // closes the window on Windows, and sends a signal on other systems
        Assert.True(game.WaitForExit(Timeout));
        Assert.Equal(0, game.ExitCode);
    }

    private Process Launch()
    {
        string[] start = [Path.Combine(AppContext.BaseDirectory, "Cinderlot.dll"), "--data", data.FullName, "--seconds", "300"];
        Process game = Process.Start(new ProcessStartInfo("dotnet", start)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                // On Windows, the window is needed to close the program.
                ["SDL_VIDEODRIVER"] = OperatingSystem.IsWindows() ? null : "offscreen",
                ["SDL_AUDIODRIVER"] = "dummy",
            },
        })!;
        game.OutputDataReceived += (_, _) => { };
        game.BeginOutputReadLine();
        return game;
    }

    private (byte[] Data, DateTime Saved) ReadRecord()
    {
        using var records = new SqliteConnection($"Data Source={RecordsFile};Mode=ReadOnly;Pooling=false");
        records.Open();
        using var query = new SqliteCommand("SELECT data, last_update FROM player", records);
        using SqliteDataReader row = query.ExecuteReader();
        Assert.True(row.Read());
        var found = ((byte[])row[0], new DateTime(row.GetInt64(1)));
        Assert.False(row.Read(), "The game has created a second player");
        return found;
    }

    private Town ReadTown()
    {
        (byte[] data, DateTime saved) = ReadRecord();
        SavedPlayer record = SavedPlayer.Parser.ParseFrom(data);
        return new Town(
            string.Join(' ', record.Currencies.OrderBy(entry => entry.Key)),
            string.Join(' ', record.Heroes.Concat(record.Hospital.HeroesHealing.Select(patient => patient.Hero)).Select(hero => hero.Name)),
            new DateTime(record.Garage.Cars[0].ReturningTime) - saved,
            new DateTime(record.Hospital.HeroesHealing[0].HealTimer.LastTime) - saved);
    }

    private sealed record Town(string Money, string Heroes, TimeSpan UntilCarReturns, TimeSpan SinceInjury)
    {
        public void AssertSame(Town later)
        {
            Assert.Equal((Money, Heroes), (later.Money, later.Heroes));
            Assert.InRange(UntilCarReturns - later.UntilCarReturns, TimeSpan.Zero, 2 * Timeout);
            Assert.InRange(SinceInjury - later.SinceInjury, TimeSpan.Zero, 2 * Timeout);
        }
    }
}
