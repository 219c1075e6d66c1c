using System.Numerics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>Does what a player does, through the same way as a window: what is covered, hidden or locked is not reached.</summary>
public static class SimulatedPlayer
{
    /// <summary>The point of the screen at these shares of the object's box, from its lower left; by default its middle.</summary>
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

    /// <summary>Presses the right button of the mouse.</summary>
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
