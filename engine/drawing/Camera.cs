using System.Numerics;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// Defines which part of a scene is visible. It looks along the z axis without perspective. Screen coordinates are pixels from the lower
/// left.
/// </summary>
public sealed class Camera : Behaviour
{
    /// <summary>
    /// Half the height of the visible area, in world units. With the default value, one unit is as large as 100 units of the UI, unless the
    /// window is narrower than 9:16.
    /// </summary>
    public float OrthographicSize { get; set => SetAndRedraw(ref field, value); } = 9.6f;

    /// <summary>
    /// Whether this camera shows the objects that are not on a canvas. If several such cameras are active, the last one is used.
    /// </summary>
    public bool IsMain { get; set; } = true;

    public float Aspect => (float)Stage.Display.Width / Stage.Display.Height;

    internal float PixelsPerUnit => Stage.Display.Height / (2 * OrthographicSize);

    /// <summary>Converts world coordinates to pixels from the upper left.</summary>
    internal Matrix3x2 WorldToPixels => Matrix3x2.CreateTranslation(-Transform.Position.XY())
        * Matrix3x2.CreateScale(PixelsPerUnit, -PixelsPerUnit) * Matrix3x2.CreateTranslation(ScreenMiddle);

    private Vector2 ScreenMiddle => Stage.Display.SafeArea.Center;

    /// <summary>Converts a world position to screen pixels. Z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        Vector3 seen = point - Transform.Position;
        return new(seen.XY() * PixelsPerUnit + ScreenMiddle, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector2 point) =>
        new Vector3((point - ScreenMiddle) / PixelsPerUnit, 0) + Transform.Position;

    protected override void OnShown()
    {
        if (IsMain) Stage.Display.MainCameras.Add(this);
    }

    protected override void OnHidden() => Stage.Display.MainCameras.Remove(this);
}
