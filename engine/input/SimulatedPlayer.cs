using System.Numerics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Simulates a player's input in the same way as a window does. It therefore cannot click covered or hidden controls.
/// </summary>
public static class SimulatedPlayer
{
    /// <summary>
    /// Returns the screen position of a point on the object. The coordinates are fractions of the object's width and height, from the lower
    /// left corner. By default, the point is the centre.
    /// </summary>
    public static Vector2 ScreenPoint(this Component target, float x = 0.5f, float y = 0.5f)
    {
        Rect box = (target.Transform as RectTransform)?.Rect ?? default;
        Camera camera = target.GetInParents<Canvas>()?.Camera ?? target.Stage.Display.MainCamera;
        return camera.WorldToScreen(target.Transform.PointToWorld(new(box.Min + box.Size * new Vector2(x, y), 0))).XY();
    }

    public static void Click(this Stage stage, Component target) => stage.Click(target.ScreenPoint());

    public static void Click(this Stage stage, Vector2 point)
    {
        stage.Input.PressPointer(point);
        stage.RunFrames();
        stage.Input.ReleasePointer(point);
        stage.RunFrames();
    }

    public static void ClickRight(this Stage stage, Vector2 point)
    {
        stage.Input.PressMenuButton(point);
        stage.RunFrames();
    }

    public static void Drag(this Stage stage, Vector2 from, Vector2 to, int frames = 10)
    {
        stage.Input.PressPointer(from);
        for (int i = 0; i <= frames; i++)
        {
            stage.Input.MovePointer(Vector2.Lerp(from, to, (float)i / frames));
            stage.RunFrames();
        }

        stage.Input.ReleasePointer(to);
        stage.RunFrames();
    }

    public static void Press(this Stage stage, Key key, bool shift = false, bool control = false)
    {
        stage.Input.PressKey(new(key, shift, control));
        stage.RunFrames();
    }

    public static void Type(this Stage stage, string text)
    {
        stage.Input.TypeText(text);
        stage.RunFrames();
    }
}
