using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>An area of the screen at which a tutorial points.</summary>
public abstract class AreaView(AreaTypeEnum type, Action? onClick)
{
    public AreaTypeEnum Type { get; set; } = type;

    public Action? OnClick { get; set; } = onClick;

    /// <summary>Whether the area is marked immediately, even while the camera is moving.</summary>
    public bool IsTravelling { get; init; }

    /// <summary>Returns the area for the overlay, or null while its target is missing or hidden.</summary>
    public OverlayArea? GetArea() => FindScreenCorners() is { } corners ? CreateArea(corners) : null;

    /// <summary>
    /// Returns the current corners on the screen, clockwise from the bottom left, or null while the target is missing or hidden.
    /// </summary>
    public abstract Vector2[]? FindScreenCorners();

    /// <summary>If the area is a single control in a list, scrolls the list until the control is visible.</summary>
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
