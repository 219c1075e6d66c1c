using System.Text.RegularExpressions;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Looks at a stage and acts on it as a player would: by what can be read.</summary>
public static class Screens
{
    /// <summary>The views of this kind in all scenes, shown or not.</summary>
    public static IEnumerable<T> Views<T>(this Stage stage) where T : Component =>
        stage.Scenes.Loaded.Prepend(stage.FirstScene).SelectMany(scene => scene.GetAll<T>());

    public static bool IsShown(this Component view) =>
        view.Owner.ActiveInHierarchy && view.Get<Canvas>()?.Enabled != false && view.Transform.Parent?.IsShown() != false;

    public static IEnumerable<TextLabel> Labels(this Stage stage) =>
        stage.Views<TextLabel>().Where(label => label.Text != "" && label.IsShown());

    public static string[] Texts(this Stage stage) => [.. stage.Labels().Select(label => label.Text)];

    /// <summary>What can be read on a view, without tags.</summary>
    public static string[] Words(this Component view) =>
    [
        .. view.GetAllInChildren<TextLabel>()
            .Where(label => label.IsShown())
            .Select(label => Regex.Replace(label.Text, "<[^>]*>", "").Trim())
            .Where(text => text != ""),
    ];

    /// <summary>Taps the topmost label with the text of this key, and lets windows open and close.</summary>
    public static void Tap(this Stage stage, string key)
    {
        string text = stage.Container.Resolve<ILocalization>().GetText(key);
        TextLabel[] labels = [.. stage.Labels().Where(each => each.Text == text)];
        TextLabel? label = labels.LastOrDefault(stage.TakesTaps) ?? labels.LastOrDefault();
        Assert.True(label is not null, $"\"{text}\" is not among: {string.Join(" | ", stage.Texts())}");

        stage.Click(label);
        stage.RunFor(0.2);
    }

    /// <summary>Whether a tap on the label reaches what it stands on, and not a window above it.</summary>
    private static bool TakesTaps(this Stage stage, TextLabel label)
    {
        Transform? top = stage.Input.HitTest(label.ScreenPoint())?.Transform;
        for (Transform? each = label.Transform; each is not null; each = each.Parent)
            if (each == top) return true;
        return false;
    }

    /// <summary>Saves the screen under artifacts/pictures, and fails if a text is cut short or shows its key.</summary>
    public static void Picture(this Stage stage, string name)
    {
        stage.RunFor(0.2);
        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures"));
        stage.Display.SavePicture(Path.Combine(folder.FullName, $"{name}.png"));

        Assert.Empty(stage.Labels().Where(label => label.IsCut || label.Text is ['#', .., '#']).Select(label => label.Text));
    }
}
