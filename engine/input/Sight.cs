using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine;

/// <summary>Looks at a stage as a person does: at what is shown, and at what a press would reach.</summary>
public static class Sight
{
    /// <summary>The components of this kind in all scenes, shown or not.</summary>
    public static IEnumerable<T> Views<T>(this Stage stage) where T : Component =>
        stage.Scenes.Loaded.Prepend(stage.FirstScene).SelectMany(scene => scene.GetAll<T>());

    /// <summary>Those that are shown. What is put away, most of the game, is not even searched.</summary>
    public static List<T> ShownViews<T>(this Stage stage) where T : Component =>
    [
        .. stage.Scenes.Loaded.Prepend(stage.FirstScene)
            .SelectMany(scene => scene.Roots.Where(root => root.Active))
            .SelectMany(root => root.GetAllInChildren<T>())
            .Where(view => view.IsShown()),
    ];

    public static bool IsShown(this Component view) => view.Owner.ActiveInHierarchy && Canvas.Shows(view.Transform);

    /// <summary>All texts that are shown, the topmost last.</summary>
    public static IEnumerable<TextLabel> Labels(this Stage stage) =>
        stage.ShownViews<TextLabel>().Where(label => label.Text != "");

    /// <summary>
    /// All words and small pictures that can be seen and are not dimmed: what nothing should lie over.
    /// Their boxes are pixels from the lower left.
    /// </summary>
    /// <param name="except">Tells what to look through, such as a window that is closing.</param>
    public static List<(Graphic Graphic, Rect Box)> FindDetails(this Stage stage, Predicate<Graphic>? except = null)
    {
        Display display = stage.Display;
        List<(Graphic Graphic, Rect Box)> details = [];
        display.List.Refresh();
        foreach (ref readonly DrawItem item in display.List.Items)
        {
            if (!item.IsVisible || item.Drawable is not Graphic graphic || except?.Invoke(graphic) == true) continue;

            if (item.Tint.A > 0.5f)
            {
                Rect cover = ToScreen(SKRect.Intersect(item.Matrix.Map(graphic.SolidBox), item.Clip.Box));
                details.RemoveAll(detail => cover.Contains(detail.Box.Center));
            }

            Rect box = ToScreen(item.Bounds);
            if (graphic is TextLabel || IsSmall(box)) details.Add((graphic, box));
        }

        return details;

        // Lines and whole panels have room for more.
        bool IsSmall(Rect box) =>
            box.Height > display.Height / 160f && box.Height < display.Height / 8f && box.Width < display.Width * 0.99f;

        Rect ToScreen(SKRect box) => new(box.Left, display.Height - box.Bottom, box.Width, box.Height);
    }

    /// <summary>Whether a press on its middle would reach what it belongs to, and not a window or a lesson above it.</summary>
    /// <remarks>A button that lies over its own words or picture is their neighbour, and belongs to them.</remarks>
    public static bool IsInReach(this Component target) =>
        target.Stage.Input.HitTest(target.ScreenPoint()) is { } top && FindPressed(top.Transform) is { } pressed
        && (pressed == FindPressed(target.Transform) || IsWithin(pressed.Transform, target.Transform.Parent ?? target.Transform));

    /// <summary>The object that a press on this one is for.</summary>
    public static SceneObject? FindPressed(Transform? part)
    {
        while (part is not null && !part.Owner.Components.Any(TakesPresses)) part = part.Parent;
        return part?.Owner;
    }

    private static bool TakesPresses(Component component) =>
        component is Behaviour { ActiveAndEnabled: true } and (IPointerClickHandler or IPointerDownHandler);

    private static bool IsWithin(Transform part, Transform whole)
    {
        for (Transform? each = part; each is not null; each = each.Parent)
            if (each == whole) return true;
        return false;
    }
}
