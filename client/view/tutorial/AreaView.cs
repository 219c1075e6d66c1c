using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Something at which a screen wants its tutorial to point. It is measured at the moment it is sent.</summary>
public abstract class AreaView(AreaTypeEnum type, Action? onClick)
{
    public AreaTypeEnum Type { get; set; } = type;

    public Action? OnClick { get; set; } = onClick;

    public virtual OverlayArea GetArea(Camera camera) => new(OnClick, GetScreenCorners(camera), Type);

    protected abstract Vector2[] GetScreenCorners(Camera camera);
}

/// <summary>A control.</summary>
public class RectAreaView(RectTransform rect, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public RectTransform Rect { get; set; } = rect;

    protected override Vector2[] GetScreenCorners(Camera camera) => Rect.GetScreenCorners(camera);
}

/// <summary>A control that is to be held.</summary>
public sealed class HoldRectAreaView(RectTransform rect, AreaTypeEnum type, Action? onHoldStart = null, Action? onHoldRelease = null)
    : RectAreaView(rect, type, onHoldStart)
{
    public override OverlayArea GetArea(Camera camera) => new HoldOverlayArea(OnClick, onHoldRelease, GetScreenCorners(camera), Type);
}

/// <summary>A region that is to be dragged.</summary>
public sealed class AreaWithBorderArrowsView(RectTransform rect) : RectAreaView(rect, AreaTypeEnum.BorderArrows);

/// <summary>A picture in the world.</summary>
public sealed class SpriteAreaView(Renderer sprite, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    protected override Vector2[] GetScreenCorners(Camera camera)
    {
        (Vector2 min, Vector2 max) = (sprite.Bounds.Min, sprite.Bounds.Min + sprite.Bounds.Size);
        Vector2[] corners = [min, new(min.X, max.Y), max, new(max.X, min.Y)];
        return Array.ConvertAll(corners, corner => camera.WorldToScreen(new(corner, 0)).XY());
    }
}

/// <summary>Nothing: the whole screen is shaded.</summary>
public sealed class EmptyAreaView() : AreaView(AreaTypeEnum.Fader, null)
{
    protected override Vector2[] GetScreenCorners(Camera camera) => [.. Enumerable.Repeat(new Vector2(-5, Screen.Height / 2), 4)];
}
