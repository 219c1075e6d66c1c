using System.Numerics;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Tests;

/// <summary>
/// Provides a started stage with the game's content, files that the test adds, and the messages that the stage logs.
/// </summary>
internal sealed class TestStage : IDisposable
{
    // Players have such folder names, too. Code that treats the path as a URL would read %41 as "A".
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("Игры #1 %41 ");

    public TestStage(params (string Path, string Text)[] files) : this(null, files) { }

    public TestStage(string? packageFolder, params (string Path, string Text)[] files)
    {
        foreach ((string path, string text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder.FullName, path))!);
            File.WriteAllText(Path.Combine(folder.FullName, path), text);
        }

        Stage =
            new Stage(new() { Content = new([ContentLibrary.GameFolder, folder.FullName], [typeof(TestStage).Assembly], packageFolder) });
        Stage.Logger.Received += (condition, _, _) => LogMessages.Add(condition);
        Stage.Start();
    }

    public Stage Stage { get; }
    public List<string> LogMessages { get; } = [];

    public SceneObject this[string name] =>
        Stage.Scenes.Loaded.Append(Stage.FirstScene).SelectMany(scene => scene.Roots).SelectMany(root => root.Subtree())
            .First(each => each.Name == name);

    public static TestStage WithLayout(string layout, params (string Path, string Text)[] others)
    {
        var test = new TestStage([("layouts/Test.xml", layout), .. others]);
        test.Stage.Resources.Open("Test");
        test.Stage.RunFrames();
        return test;
    }

    public static TestStage WithKitScene(string? packageFolder = null)
    {
        var test = new TestStage(packageFolder);
        test.Stage.Scenes.LoadAsync("KitScene");
        test.Stage.RunFrames();
        return test;
    }

    /// <summary>Converts layout coordinates to a point on the screen.</summary>
    public static Vector2 At(float x, float y) => new(x, 1920 - y);

    public T Get<T>(string name) where T : class =>
        this[name].Get<T>() ?? throw new InvalidOperationException($"{name} has no {typeof(T).Name}");

    /// <summary>Gets the rectangle of an object in the format of a layout: "left top width height".</summary>
    public string BoxOf(string name)
    {
        var rect = Get<RectTransform>(name);
        Vector2 corner = rect.ScreenPoint(0, 1);
        Vector2 opposite = rect.ScreenPoint(1, 0);
        float[] box = [corner.X, 1920 - corner.Y, opposite.X - corner.X, corner.Y - opposite.Y];
        return string.Join(' ', box.Select(length => (int)MathF.Round(length)));
    }

    public SKColor PixelAt(int x, int y)
    {
        Stage.Display.Render();
        return Stage.Display.Frame.GetPixel(x, y);
    }

    public void Dispose()
    {
        Stage.Dispose();
        folder.Delete(recursive: true);
        Assert.Empty(LogMessages);
    }
}

/// <summary>Replaces the client's class of this name, which the close button of the shared windows uses.</summary>
internal sealed class LocalizedTooltip : Behaviour
{
    public string Key { get; set; } = "";
}

/// <summary>Replaces the client's class of this name, which the titles of the shared windows use.</summary>
internal sealed class WindowTitle : Behaviour;
