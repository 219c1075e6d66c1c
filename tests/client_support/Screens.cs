using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Reads and clicks the controls of a stage by their visible texts, as a player would.</summary>
public static class Screens
{
    private static readonly ConcurrentDictionary<string, string> PictureOwners = [];

    public static string[] Texts(this Stage stage) => [.. stage.Labels().Select(label => label.Text)];

    /// <summary>The visible texts of a view, without tags.</summary>
    public static string[] Words(this Component view) =>
    [
        .. view.GetAllInChildren<TextLabel>()
            .Where(label => label.IsShown())
            .Select(label => Regex.Replace(label.Text, "<(?!\u2060)[^>]*>", "").Replace("\u2060", "").Trim())
            .Where(text => text != ""),
    ];

    /// <summary>Returns the font size at which a text is drawn, in pixels, after it was shrunk to fit and its window was scaled.</summary>
    public static float PixelSize(this TextLabel label) =>
        label.FittedFontSize * Vector2.Distance(label.ScreenPoint(y: 0), label.ScreenPoint(y: 1)) / label.RectTransform.Rect.Height;

    /// <summary>Clicks the topmost label with the text of this key, and runs for 0.3 seconds, so that windows can open or close.</summary>
    public static void Tap(this Stage stage, string key)
    {
        string text = stage.Container.Resolve<ILocalization>().GetText(key);
        TextLabel[] labels = [.. stage.Labels().Where(each => each.Text == text)];
        TextLabel? label = labels.LastOrDefault(label => label.IsInReach()) ?? labels.LastOrDefault();
        Assert.True(label is not null, $"\"{text}\" is not among: {string.Join(" | ", stage.Texts())}");

        // Waits first, because this button ignores a click shortly after the previous one, or shortly after the server has responded to
        // that one.
        if (label.GetInParents<Button>() is { OncePerDoubleClick: true }) stage.RunFor(0.3);
        stage.Click(label);
        stage.RunFor(0.3);
    }

    /// <summary>Saves a screenshot to artifacts/pictures. Fails if a text is cut off or shows its key.</summary>
    /// <param name="name">A unique name. Test classes run in parallel, and two of them must not write the same file.</param>
    public static void Picture(this Stage stage, string name, [CallerFilePath] string test = "")
    {
        Assert.Equal(test, PictureOwners.GetOrAdd(name, test));
        stage.RunFor(0.2);
        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures"));
        stage.Display.SavePicture(Path.Combine(folder.FullName, $"{name}.png"));

        Assert.Empty(stage.Labels().Where(label => label.IsCut || Regex.IsMatch(label.Text, @"#\w+#")).Select(label => label.Text));
    }
}
