using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine;

/// <summary>Finds objects of a stage, for example those that a player can see or press.</summary>
public static class VisibleObjects
{
    /// <summary>Returns all components of a type in all scenes, including hidden ones.</summary>
    public static IEnumerable<T> Views<T>(this Stage stage) where T : Component =>
        stage.Scenes.Loaded.Prepend(stage.FirstScene).SelectMany(scene => scene.GetAll<T>());

    /// <summary>
    /// Returns the components of a type on active objects and enabled canvases, even if they are scrolled out of sight. Inactive objects
    /// are not searched, which saves time.
    /// </summary>
    public static List<T> ShownViews<T>(this Stage stage) where T : Component =>
    [
        .. stage.Scenes.Loaded.Prepend(stage.FirstScene)
            .SelectMany(scene => scene.Roots.Where(root => root.Active))
            .SelectMany(root => root.GetAllInChildren<T>())
            .Where(view => view.IsShown()),
    ];

    public static bool IsShown(this Component view) => view.Owner.ActiveInHierarchy && Canvas.Shows(view.Transform);

    /// <summary>Returns the texts among the <see cref="ShownViews{T}"/> that are not empty, in the order of the tree.</summary>
    public static IEnumerable<TextLabel> Labels(this Stage stage) =>
        stage.ShownViews<TextLabel>().Where(label => label.Text != "");

    /// <summary>
    /// Returns all visible texts and small images, so that currency counters can avoid them, and toasts the window titles. Excludes those
    /// behind an image that is more than half opaque. The boxes are in pixels from the lower left.
    /// </summary>
    /// <param name="except">Selects objects to ignore, for example those of a window that is closing.</param>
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

        // Returns false for lines and large panels, because currency counters may cover them.
        bool IsSmall(Rect box) =>
            box.Height > display.Height / 160f && box.Height < display.Height / 8f && box.Width < display.Width * 0.99f;

        Rect ToScreen(SKRect box) => new(box.Left, display.Height - box.Bottom, box.Width, box.Height);
    }

    /// <summary>
    /// Whether a press on the component's centre would reach the control to which the component belongs, and not a window or a tutorial
    /// above it.
    /// </summary>
    /// <remarks>
    /// A text or image can be covered by a button that is its sibling. In this case, the component belongs to this button.
    /// </remarks>
    public static bool IsInReach(this Component target) =>
        target.Stage.Input.HitTest(target.ScreenPoint()) is { } top && FindPressed(top.Transform) is { } pressed
        && (pressed == FindPressed(target.Transform) || IsWithin(pressed.Transform, target.Transform.Parent ?? target.Transform));

    /// <summary>
    /// Returns the nearest object that handles clicks or presses. The search begins with the given object and continues with its parents.
    /// </summary>
    public static SceneObject? FindPressed(Transform? part)
    {
        while (part is not null && !part.Owner.Components.Any(HandlesPresses)) part = part.Parent;
        return part?.Owner;
    }

    private static bool HandlesPresses(Component component) =>
        component is Behaviour { ActiveAndEnabled: true } and (IPointerClickHandler or IPointerDownHandler);

    private static bool IsWithin(Transform part, Transform whole)
    {
        for (Transform? each = part; each is not null; each = each.Parent)
            if (each == whole) return true;
        return false;
    }
}
