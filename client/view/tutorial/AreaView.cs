using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Something at which a lesson points.</summary>
public abstract class AreaView(AreaTypeEnum type, Action? onClick)
{
    public AreaTypeEnum Type { get; set; } = type;

    public Action? OnClick { get; set; } = onClick;

    /// <summary>Marked at once, though the picture still moves.</summary>
    public bool IsTravelling { get; init; }

    /// <summary>Its mark for the overlay, or null while nothing can be seen of it.</summary>
    public OverlayArea? GetArea() => FindScreenCorners() is { } corners ? CreateArea(corners) : null;

    /// <summary>Where it is now, from the bottom left corner clockwise; null while nothing can be seen of it.</summary>
    public abstract Vector2[]? FindScreenCorners();

    /// <summary>Scrolls the list in which it stands.</summary>
    public virtual void BringIntoSight()
    {
    }

    protected virtual OverlayArea CreateArea(Vector2[] corners) => new(OnClick, corners, Type);

    private protected static Vector2[] CornersOf(Rect box, Camera camera)
    {
        Vector2 min = box.Min;
        Vector2 max = box.Max;
        Vector2[] corners = [min, new(min.X, max.Y), max, new(max.X, min.Y)];
        return Array.ConvertAll(corners, corner => camera.WorldToScreen(new(corner, 0)).XY());
    }
}

/// <summary>A control, as far as its list shows it.</summary>
public class RectAreaView(RectTransform? rect, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public RectTransform? Rect { get; set; } = rect;

    public override Vector2[]? FindScreenCorners()
    {
        if (!Rect.Exists() || !Rect.Owner.ActiveInHierarchy) return null;

        Rect box = Type == AreaTypeEnum.Fader ? WithFlags(Rect) : Rect.WorldRect;
        for (Transform? each = Rect; each is not null; each = each.Parent)
        {
            if (each.Get<Canvas>() is { Enabled: false }) return null;
            if (each != Rect && each.Get<RectMask>() is { } mask) box = box.Intersection(mask.RectTransform.WorldRect);
        }

        return box.Width > 0 && box.Height > 0 ? CornersOf(box, Rect.GetInParents<Canvas>()!.Camera) : null;
    }

    public override void BringIntoSight()
    {
        if (Rect.Exists()) Rect.GetInParents<ScrollView>()?.Reveal(Rect);
    }

    /// <summary>
    /// A flag stands out over the corner of its button, and the shade would run through its letters. The light leaves the same margin at
    /// the other sides; below the button lies its own lip, and soon the flag of the next one.
    /// </summary>
    private static Rect WithFlags(RectTransform target)
    {
        Rect box = target.WorldRect;
        if (target.Get<Button>() is null) return box;

        IEnumerable<Vector2> overhangs = target.GetAllInChildren<CommonNewNotificationView>()
            .Where(flag => flag.Value)
            .Select(flag => flag.Get<RectTransform>()!.WorldRect.Max - box.Max);
        float margin = overhangs.Select(over => Math.Max(over.X, over.Y)).Append(0).Max();
        return new(box.Position - new Vector2(margin, 0), box.Size + new Vector2(margin * 2, margin));
    }
}

/// <summary>The box around several controls or pictures, as far as they are to be seen.</summary>
public sealed class GroupAreaView(IEnumerable<Component> targets, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    private readonly AreaView[] parts = [.. targets.Select(AreaView (target) =>
        target is Renderer sprite ? new SpriteAreaView(sprite, type) : new RectAreaView(target.RectTransform, type))];

    /// <summary>Left free around them, as a share of the screen's height.</summary>
    public float Margin { get; init; }

    public override Vector2[]? FindScreenCorners()
    {
        Vector2[] corners = [.. parts.SelectMany(part => part.FindScreenCorners() ?? [])];
        if (corners.Length == 0) return null;

        var margin = new Vector2(Margin * Screen.Height);
        Vector2 min = corners.Aggregate(Vector2.Min) - margin;
        Vector2 max = corners.Aggregate(Vector2.Max) + margin;
        return [min, new(min.X, max.Y), max, new(max.X, min.Y)];
    }
}

/// <summary>A control that is to be held.</summary>
public sealed class HoldRectAreaView(RectTransform? rect, AreaTypeEnum type, Action? onHoldStart = null, Action? onHoldRelease = null)
    : RectAreaView(rect, type, onHoldStart)
{
    protected override OverlayArea CreateArea(Vector2[] corners) => new HoldOverlayArea(OnClick, onHoldRelease, corners, Type);
}

/// <summary>A region that is to be dragged.</summary>
public sealed class AreaWithBorderArrowsView(RectTransform? rect) : RectAreaView(rect, AreaTypeEnum.BorderArrows);

/// <summary>A picture in the world.</summary>
public sealed class SpriteAreaView(Renderer? sprite, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public override Vector2[]? FindScreenCorners() =>
        sprite.Exists() && sprite.Owner.ActiveInHierarchy ? CornersOf(sprite.Bounds, sprite.Stage.Display.MainCamera) : null;
}

/// <summary>A place in the world, such as a cell of the map.</summary>
public sealed class WorldAreaView(Rect box, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public override Vector2[] FindScreenCorners() => CornersOf(box, Stage.Current.Display.MainCamera);
}

/// <summary>Nothing: the whole screen is shaded.</summary>
public sealed class EmptyAreaView() : AreaView(AreaTypeEnum.Fader, null)
{
    public override Vector2[] FindScreenCorners() => [.. Enumerable.Repeat(new Vector2(-5, Screen.Height / 2), 4)];
}
