using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    private string PreferencesFile => Path.Combine(folder.FullName, "preferences.json");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void Values_are_saved_with_their_types_when_the_game_quits()
    {
        using (var stage = new Stage(new() { Preferences = new Preferences(PreferencesFile) }))
        {
            stage.Preferences.SetInt("quest", 7);
            stage.Preferences.SetFloat("scroll", float.NaN);
            stage.Preferences.SetString("name", "Нэнс");
            Assert.False(File.Exists(PreferencesFile));
        }

        var read = new Preferences(PreferencesFile);
        Assert.Equal((7, float.NaN, "Нэнс"), (read.GetInt("quest"), read.GetFloat("scroll"), read.GetString("name")));
        Assert.Equal("none", read.GetString("quest", "none"));
    }

    [Fact]
    public void A_running_game_saves_changed_preferences_at_most_once_per_second()
    {
        using var stage = new Stage(new() { Preferences = new Preferences(PreferencesFile) });
        stage.Start();

        stage.Preferences.SetInt("quest", 1);
        stage.Step(0.1);
        WaitFor(1);

        stage.Preferences.SetInt("quest", 2);
        stage.Step(0.5);
        Thread.Sleep(100);
        Assert.Equal(1, ReadQuest());
        stage.Step(0.5);
        WaitFor(2);

        void WaitFor(int quest) => WaitUntil(() => ReadQuest() == quest);

        int ReadQuest() => new Preferences(PreferencesFile).GetInt("quest");
    }

    [Fact]
    public void A_running_game_repeats_a_failed_save_until_it_succeeds()
    {
        using var log = new StringWriter();
        using var stage = new Stage(new() { Preferences = new Preferences(PreferencesFile), LogOutput = log });
        stage.Start();
        DirectoryInfo inTheWay = Directory.CreateDirectory(PreferencesFile + ".new");
        stage.Preferences.SetInt("quest", 1);
        stage.Step(1);
        WaitUntil(() => log.GetStringBuilder().Length > 0);
        inTheWay.Delete();

        WaitUntil(() =>
        {
            stage.Step(1);
            return File.Exists(PreferencesFile);
        });
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{ \"credentials\": ")]
    [InlineData("\0\0\0")]
    public void A_missing_or_damaged_preferences_file_is_restored_from_its_copy(string? left)
    {
        SaveKey();
        File.Delete(PreferencesFile);
        if (left is not null) Damage(PreferencesFile, left);

        var read = new Preferences(PreferencesFile);
        Assert.Equal("key", read.GetString("credentials"));
        read.Flush();
        File.Delete(PreferencesFile + ".copy");

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
        Assert.Equal(left, File.Exists(PreferencesFile + ".damaged") ? File.ReadAllText(PreferencesFile + ".damaged") : null);
    }

    /// <param name="held">The suffix of the file that another program has locked.</param>
    /// <param name="damaged">The suffix of the file that is damaged.</param>
    [Theory]
    [InlineData("", ".copy")]
    [InlineData(".copy", "")]
    public void If_the_preferences_file_is_locked_its_values_are_available_again_at_the_next_start(string held, string damaged)
    {
        SaveKey();
        Damage(PreferencesFile + damaged, "{");
        using (Lock(PreferencesFile + held))
        {
            var unread = new Preferences(PreferencesFile);
            Assert.IsType<IOException>(unread.Obstacle);
            unread.SetInt("quest", 1);
            unread.Flush();
        }

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_preferences_file_that_stays_unreadable_is_quarantined()
    {
        if (OperatingSystem.IsWindows()) return; // Windows cannot move a locked file
        SaveKey();
        File.Delete(PreferencesFile);
        using FileStream copy = Lock(PreferencesFile + ".copy");
        CreateMarker(TimeProvider.System.GetUtcNow().UtcDateTime.AddMinutes(-2));

        var begun = new Preferences(PreferencesFile);
        Assert.Null(begun.Obstacle);
        begun.SetInt("quest", 1);
        begun.Flush();

        Assert.Equal(1, new Preferences(PreferencesFile).GetInt("quest"));
        Assert.True(File.Exists(PreferencesFile + ".copy.damaged"));
        Assert.False(File.Exists(UnreadableFileMarker.PathBeside(PreferencesFile)));
    }

    /// <param name="ago">How long ago an earlier start of the game failed to read the files. The clock may have been wrong then.</param>
    /// <param name="isDamage">Whether the files now count as damaged.</param>
    /// <param name="isForgotten">Whether the earlier failure is ignored because it is too old or lies in the future.</param>
    [Theory]
    [InlineData("00:02:00", true, false)]
    [InlineData("00:00:30", false, false)] // a temporary error can last for half a minute
    [InlineData("14.00:00:00", false, true)]
    [InlineData("-14.00:00:00", false, true)]
    public void Unreadable_preferences_files_count_as_damaged_only_if_an_earlier_start_failed_to_read_them_too(
        string ago, bool isDamage, bool isForgotten)
    {
        DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime, then = now - TimeSpan.Parse(ago);
        CreateMarker(then);

        Assert.Equal(isDamage, UnreadableFileMarker.IsOld(PreferencesFile));
        DateTime marked = File.GetLastWriteTimeUtc(UnreadableFileMarker.PathBeside(PreferencesFile));
        Assert.Equal(isForgotten ? now : then, marked, precision: TimeSpan.FromSeconds(20));
    }

    [Fact]
    public void A_preferences_file_that_is_locked_only_for_a_moment_can_be_read()
    {
        SaveKey();
        File.Delete(PreferencesFile + ".copy");
        FileStream scanner = Lock(PreferencesFile);
        using var end = new Timer(_ => scanner.Dispose(), null, dueTime: 200, Timeout.Infinite);

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_preferences_file_that_another_program_is_writing_is_read_as_soon_as_it_is_complete()
    {
        SaveKey();
        File.Delete(PreferencesFile + ".copy");
        byte[] whole = File.ReadAllBytes(PreferencesFile);
        using var file = new FileStream(PreferencesFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));

        file.SetLength(9);
        using var end = new Timer(_ => RandomAccess.Write(file.SafeFileHandle, whole, 0), null, dueTime: 200, Timeout.Infinite);
        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_read_only_preferences_file_can_still_be_overwritten()
    {
        SaveKey();
        File.SetAttributes(PreferencesFile, FileAttributes.ReadOnly);
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "new key");
        kept.Flush();

        Assert.Equal("new key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_preferences_file_that_is_deleted_while_the_game_runs_is_written_again()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
        folder.Delete(recursive: true);

        kept.Flush();

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_changed_preference_is_saved_even_while_a_backup_program_reads_the_file()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
        kept.SetString("credentials", "new key");

        // Windows does not replace a file while another program has it open.
        FileStream backup = File.OpenRead(PreferencesFile);
        using var end = new Timer(_ => backup.Dispose(), null, dueTime: 200, Timeout.Infinite);
        kept.Flush();

        Assert.Equal("new key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    private static void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(1)));

    private static FileStream Lock(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);

    /// <summary>
    /// Replaces the content of the file. Also makes the file look older, so that the game does not take it for a file that another program
    /// is still writing.
    /// </summary>
    private static void Damage(string file, string left)
    {
        File.WriteAllText(file, left);
        File.SetLastWriteTimeUtc(file, TimeProvider.System.GetUtcNow().UtcDateTime.AddMinutes(-1));
    }

    private void CreateMarker(DateTime time)
    {
        File.WriteAllText(UnreadableFileMarker.PathBeside(PreferencesFile), "");
        File.SetLastWriteTimeUtc(UnreadableFileMarker.PathBeside(PreferencesFile), time);
    }

    private void SaveKey()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
    }
}
