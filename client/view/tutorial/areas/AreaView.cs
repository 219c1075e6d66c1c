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
