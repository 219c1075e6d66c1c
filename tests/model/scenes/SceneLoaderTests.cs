namespace Cinderlot.Client.Model.Tests.Scenes;

public sealed class SceneLoaderTests
{
    [Theory]
    [InlineData("load load", 1, 2, true)]
    [InlineData("load frame load", 1, 2, true)] // Loading a loaded scene also reports completion.
    [InlineData("load frame unload load", 2, 2, true)] // A scene that is being unloaded cannot be reused.
    [InlineData("load unload load", 2, 1, true)]
    [InlineData("load unload", 1, 0, false)]
    [InlineData("unload other", 0, 0, false)]
    [InlineData("fail frame load", 2, 1, true)] // After an error, the scene can be loaded again.
    [InlineData("fail unload frame load", 2, 1, true)]
    public void A_scene_that_is_already_loaded_is_not_loaded_again(string steps, int builds, int reports, bool isLoaded)
    {
        using var stage = new Stage();
        int built = 0;
        int reported = 0;
        int failures = 0;
        stage.Scenes.Define("Town", _ =>
        {
            if (built++ < failures) throw new IOException("Another program has locked a file");
        });
        stage.Scenes.Define("Other");
        stage.Start();
        var loader = new SceneLoader(stage.Scenes);
        loader.OnLoadingComplete += () => reported++;

        foreach (string step in steps.Split(' '))
        {
            if (step == "fail") failures++;
            if (step is "load" or "fail") loader.Load("Town");
            else if (step == "unload") loader.Unload("Town");
            else if (step == "other") loader.LoadAsync("Other");
            else stage.RunFrames();
        }

        stage.RunFrames(3);
        Assert.Equal((builds, reports, isLoaded), (built, reported, loader.SceneLoaded("Town")));
        Assert.Equal(isLoaded ? 1 : 0, stage.Scenes.Loaded.Count(scene => scene.Name == "Town"));
    }
}
