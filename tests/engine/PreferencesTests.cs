using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    private string PreferencesFile => Path.Combine(folder.FullName, "preferences.json");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void Values_reach_the_file_when_the_game_quits_and_keep_their_kind()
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
    public void A_running_game_writes_a_change_by_itself_and_waits_a_second_with_the_next()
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
    public void A_running_game_writes_a_change_that_the_disk_has_refused_as_soon_as_it_can()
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
    public void A_lost_or_damaged_file_is_replaced_by_its_copy_and_put_aside(string? left)
    {
        KeepKey();
        File.Delete(PreferencesFile);
        if (left is not null) Damage(PreferencesFile, left);

        var read = new Preferences(PreferencesFile);
        Assert.Equal("key", read.GetString("credentials"));
        read.Flush();
        File.Delete(PreferencesFile + ".copy");

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
        Assert.Equal(left, File.Exists(PreferencesFile + ".damaged") ? File.ReadAllText(PreferencesFile + ".damaged") : null);
    }

    /// <param name="held">What follows the file's name where another program holds it.</param>
    /// <param name="damaged">The same for the one that is lost.</param>
    [Theory]
    [InlineData("", ".copy")]
    [InlineData(".copy", "")]
    public void What_cannot_be_read_now_is_there_again_at_the_next_start(string held, string damaged)
    {
        KeepKey();
        Damage(PreferencesFile + damaged, "{");
        using (Hold(PreferencesFile + held))
        {
            var unread = new Preferences(PreferencesFile);
            Assert.IsType<IOException>(unread.Obstacle);
            unread.SetInt("quest", 1);
            unread.Flush();
        }

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void What_cannot_be_read_for_long_is_put_aside()
    {
        if (OperatingSystem.IsWindows()) return; // which moves no held file
        KeepKey();
        File.Delete(PreferencesFile);
        using FileStream copy = Hold(PreferencesFile + ".copy");
        Mark(TimeProvider.System.GetUtcNow().UtcDateTime.AddMinutes(-2));

        var begun = new Preferences(PreferencesFile);
        Assert.Null(begun.Obstacle);
        begun.SetInt("quest", 1);
        begun.Flush();

        Assert.Equal(1, new Preferences(PreferencesFile).GetInt("quest"));
        Assert.True(File.Exists(PreferencesFile + ".copy.damaged"));
        Assert.False(File.Exists(UnreadMark.PathBeside(PreferencesFile)));
    }

    /// <param name="ago">When another start could not read them. Its clock may have been wrong.</param>
    /// <param name="isDamage">Whether that is long enough.</param>
    /// <param name="isForgotten">Whether this start counts as the first one.</param>
    [Theory]
    [InlineData("00:02:00", true, false)]
    [InlineData("00:00:30", false, false)] // so whoever tries again and again gets on after a minute
    [InlineData("14.00:00:00", false, true)]
    [InlineData("-14.00:00:00", false, true)]
    public void Only_what_an_earlier_start_of_the_day_could_not_read_either_is_damage(string ago, bool isDamage, bool isForgotten)
    {
        DateTime now = TimeProvider.System.GetUtcNow().UtcDateTime, then = now - TimeSpan.Parse(ago);
        Mark(then);

        Assert.Equal(isDamage, UnreadMark.IsOld(PreferencesFile));
        DateTime marked = File.GetLastWriteTimeUtc(UnreadMark.PathBeside(PreferencesFile));
        Assert.Equal(isForgotten ? now : then, marked, precision: TimeSpan.FromSeconds(20));
    }

    [Fact]
    public void A_failure_that_passes_at_once_is_none()
    {
        KeepKey();
        File.Delete(PreferencesFile + ".copy");
        FileStream scanner = Hold(PreferencesFile);
        using var end = new Timer(_ => scanner.Dispose(), null, dueTime: 200, Timeout.Infinite);

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void What_another_program_has_open_for_writing_is_read_as_soon_as_it_is_whole()
    {
        KeepKey();
        File.Delete(PreferencesFile + ".copy");
        byte[] whole = File.ReadAllBytes(PreferencesFile);
        using var file = new FileStream(PreferencesFile, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));

        file.SetLength(9);
        using var end = new Timer(_ => RandomAccess.Write(file.SafeFileHandle, whole, 0), null, dueTime: 200, Timeout.Infinite);
        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_file_with_the_read_only_mark_is_written_all_the_same()
    {
        KeepKey();
        File.SetAttributes(PreferencesFile, FileAttributes.ReadOnly);
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "new key");
        kept.Flush();

        Assert.Equal("new key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_file_that_is_deleted_under_the_game_is_written_again()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
        folder.Delete(recursive: true);

        kept.Flush();

        Assert.Equal("key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    [Fact]
    public void A_backup_that_reads_the_file_just_now_costs_no_change()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
        kept.SetString("credentials", "new key");

        // On Windows nobody can replace it until then.
        FileStream backup = File.OpenRead(PreferencesFile);
        using var end = new Timer(_ => backup.Dispose(), null, dueTime: 200, Timeout.Infinite);
        kept.Flush();

        Assert.Equal("new key", new Preferences(PreferencesFile).GetString("credentials"));
    }

    private static void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(10)));

    private static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);

    /// <summary>Not just now, or somebody might still be writing it.</summary>
    private static void Damage(string file, string left)
    {
        File.WriteAllText(file, left);
        File.SetLastWriteTimeUtc(file, TimeProvider.System.GetUtcNow().UtcDateTime.AddMinutes(-1));
    }

    private void Mark(DateTime time)
    {
        File.WriteAllText(UnreadMark.PathBeside(PreferencesFile), "");
        File.SetLastWriteTimeUtc(UnreadMark.PathBeside(PreferencesFile), time);
    }

    private void KeepKey()
    {
        var kept = new Preferences(PreferencesFile);
        kept.SetString("credentials", "key");
        kept.Flush();
    }
}
