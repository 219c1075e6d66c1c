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
    public void A_damaged_file_is_put_aside()
    {
        File.WriteAllText(PreferencesFile, "{ \"credentials\": ");

        Assert.False(new Preferences(PreferencesFile).HasKey("credentials"));
        Assert.Equal("{ \"credentials\": ", File.ReadAllText(PreferencesFile + ".damaged"));
    }
}
