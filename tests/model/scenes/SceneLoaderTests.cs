namespace Cinderlot.Client.Model.Tests.Scenes;

public sealed class SceneLoaderTests
{
    [Theory]
    [InlineData("load load", 1, 2, true)]
    [InlineData("load frame load", 1, 2, true)] // a scene that stands reports too
    [InlineData("load frame unload load", 2, 2, true)] // not the one that is about to vanish
    [InlineData("load unload load", 2, 1, true)]
    [InlineData("load unload", 1, 0, false)]
    [InlineData("unload other", 0, 0, false)]
    public void A_scene_is_loaded_once_until_it_is_told_to_go(string orders, int builds, int reports, bool stands)
    {
        using var stage = new Stage();
        int built = 0;
        int reported = 0;
        stage.Scenes.Define("Town", _ => built++);
        stage.Scenes.Define("Other");
        stage.Start();
        var loader = new SceneLoader(stage.Scenes);
        loader.OnLoadingComplete += () => reported++;

        foreach (string order in orders.Split(' '))
        {
            if (order == "load") loader.Load("Town");
            else if (order == "unload") loader.Unload("Town");
            else if (order == "other") loader.LoadAsync("Other");
            else stage.RunFrames();
        }

        stage.RunFrames(3);
        Assert.Equal((builds, reports, stands), (built, reported, loader.SceneLoaded("Town")));
        Assert.Equal(stands ? 1 : 0, stage.Scenes.Loaded.Count(scene => scene.Name == "Town"));
    }
}
