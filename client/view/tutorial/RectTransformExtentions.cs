using System.Numerics;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>
/// Positions a rectangle over an area of the screen. The corners are in screen coordinates, clockwise from the bottom left.
/// </summary>
public static class RectTransformExtentions
{
    public static void SetScreenCorners(this RectTransform target, Vector2[] corners, Camera camera)
    {
        Vector2[] local = Array.ConvertAll(corners, corner => target.Parent!.PointToLocal(camera.ScreenToWorld(corner)).XY());
        target.SetSize(Axis.Horizontal, local[3].X - local[0].X);
        target.SetSize(Axis.Vertical, local[1].Y - local[0].Y);
        target.LocalPosition = new Vector3((local[0] + local[2]) / 2, 0);
    }
}
