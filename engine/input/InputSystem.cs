using System.Numerics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Receives input from the window or a simulated player, and processes it in the next frame. A press that arrives in the same frame as an
/// earlier click waits at least one frame longer. Positions are pixels from the lower left.
/// </summary>
public sealed class InputSystem
{
    public const int MouseId = -1;

    /// <summary>The position of a pointer that has left the window.</summary>
    public static readonly Vector2 Nowhere = new(-100_000);

    private readonly Stage stage;
    private readonly Queue<(Action Happen, bool IsPress)> arrived = new();
    private readonly Pointer mouse;
    private readonly Dictionary<int, Pointer> fingers = [];
    private readonly DoubleClickGuard doubleClicks = new();
    private readonly List<Touch> touches = [];
    private readonly HashSet<Key> keysDown = [];
    private long hoveredRevision;
    private bool hasClicked;

    internal InputSystem(Stage stage) => (this.stage, mouse) = (stage, new Pointer(this, MouseId));

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>
    /// The position of the mouse, or null while it is outside the window. If it was dragged there, the position can be outside the screen.
    /// </summary>
    public Vector2? MousePosition => mouse.Position == Nowhere ? null : mouse.Position;

    /// <summary>Whether the mouse is still where it was last clicked. Another control may have appeared there.</summary>
    public bool MouseRests => mouse.Rests;

    /// <summary>Whether several fingers can be used at the same time. If false, all fingers except the first are ignored.</summary>
    public bool MultiTouchEnabled { get; set; } = true;

    /// <summary>The number of steps by which the mouse wheel was turned in this frame.</summary>
    public Vector2 WheelDelta { get; private set; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    public IKeyboardFocus? Focus
    {
        get;
        set
        {
            if (field == value) return;
            (IKeyboardFocus? before, field) = (field, value);
            before?.OnFocusChanged(false);
            if (field == value) value?.OnFocusChanged(true);
        }
    }

    /// <summary>Whether the game has received any input from the player in this frame.</summary>
    internal bool WasUsed { get; private set; }

    internal float DragThreshold => Math.Max(6, stage.Display.Height / 120f);

    /// <summary>Whether the key was pressed in this frame and the control with the focus has not used it.</summary>
    public bool KeyWentDown(Key key) => keysDown.Contains(key);

    /// <summary>Returns all UI objects that can receive a click at this position, starting with the topmost.</summary>
    public List<SceneObject> HitTestAll(Vector2 point)
    {
        List<SceneObject> hits = [];
        stage.Display.List.Refresh();
        foreach (ref readonly DrawItem item in stage.Display.List.Items)
        {
            if (IsHit(item, point)) hits.Insert(0, item.Drawable.Owner);
        }

        return hits;
    }

    public Graphic? HitTest(Vector2 point)
    {
        stage.Display.List.Refresh();
        ReadOnlySpan<DrawItem> items = stage.Display.List.Items;
        for (int i = items.Length - 1; i >= 0; i--)
        {
            if (IsHit(items[i], point)) return (Graphic)items[i].Drawable;
        }

        return null;
    }

    public void MovePointer(Vector2 point, int id = MouseId) => Receive(() =>
    {
        if (Find(id) is not { } pointer) return;
        if (pointer.IsDown) UpdateTouch(pointer, TouchPhase.Moved, point);
        pointer.Move(point);
    });

    public void PressPointer(Vector2 point, int id = MouseId) => Receive(isPress: true, handle: () =>
    {
        if (Find(id) is { IsDown: true } || (!MultiTouchEnabled && fingers.Count > 0)) return;
        Pointer pointer = Find(id) ?? new Pointer(this, id);
        pointer.Move(point);
        if (doubleClicks.IsBlocked(pointer.Target, point, DragThreshold))
        {
            if (id != MouseId) pointer.Move(Nowhere);
            return;
        }

        if (id != MouseId) fingers[id] = pointer;
        touches.Add(new(id, TouchPhase.Began, point, Vector2.Zero));
        pointer.Press(point);
    });

    public void ReleasePointer(Vector2 point, int id = MouseId) => Receive(() =>
    {
        if (Find(id) is { IsDown: true } pointer) Release(pointer, point);
    });

    /// <summary>Handles a finger that the system uses for its own gesture. It is released at its last position without a click.</summary>
    public void CancelFinger(int id) => Receive(() =>
    {
        if (!fingers.TryGetValue(id, out Pointer? finger)) return;
        finger.Cancel();
        Release(finger, finger.Position);
    });

    public void CancelAllFingers() => Receive(() =>
    {
        foreach (int id in fingers.Keys) CancelFinger(id);
    });

    /// <summary>Presses the right mouse button.</summary>
    public void PressMenuButton(Vector2 point) => Receive(() => mouse.PressMenuButton(point));

    public void TurnWheel(Vector2 notches) => Receive(() =>
    {
        WheelDelta += notches;
        mouse.Scroll(notches);
    });

    public void PressKey(KeyStroke stroke, bool isRepeat = false) => Receive(isPress: true, handle: () =>
    {
        stage.Scenes.CreateAll();
        if (Focus?.OnKey(stroke) != true && !isRepeat) keysDown.Add(stroke.Key);
    });

    public void TypeText(string text) => Receive(() => Focus?.OnText(text));

    internal void Deliver()
    {
        keysDown.Clear();
        WheelDelta = Vector2.Zero;
        AgeTouches();
        doubleClicks.PassFrame(stage.Clock.RealDelta);
        WasUsed = arrived.Count > 0;
        if (Focus is { CanKeepFocus: false }) Focus = null;

        // After a slow frame, several inputs may wait. A press is processed only after the screen has shown the result of the previous
        // click.
        hasClicked = false;
        while (arrived.TryPeek(out (Action Happen, bool IsPress) next) && !(next.IsPress && hasClicked))
        {
            arrived.Dequeue();
            Log.RunSafely(next.Happen);
        }

        // The hovered objects are searched again if the scene has changed, because a window may have opened under a mouse or finger that
        // has not moved.
        if (hoveredRevision == stage.Revision || stage.IsPaused) return;
        if (mouse.Position != Nowhere) mouse.Hover();
        foreach (Pointer finger in fingers.Values) finger.Hover();
        hoveredRevision = stage.Revision;
    }

    private void Receive(Action handle, bool isPress = false) => arrived.Enqueue((handle, isPress));

    private bool IsHit(in DrawItem item, Vector2 point)
    {
        var pixel = new Vector2(point.X, stage.Display.Height - point.Y);
        if (item is not { TakesHits: true, Drawable: Graphic { HitTarget: true } graphic } || !item.Clip.Box.Contains(pixel.X, pixel.Y))
            return false;
        if (!Matrix3x2.Invert(item.Matrix, out Matrix3x2 toOwn)) return false;

        try
        {
            return graphic.IsHit(Vector2.Transform(pixel, toOwn) * new Vector2(1, -1));
        }
        catch (Exception failure)
        {
            // The transparent pixels of an image are unknown, because its file cannot be read at the moment.
            graphic.RetryLater(failure);
            return false;
        }
    }

    private void Release(Pointer pointer, Vector2 point)
    {
        hasClicked = true;

        // A click can open any window, so all windows must exist before the click is handled. The end of a drag opens no window, so it need
        // not wait for them.
        if (!pointer.IsDragging) stage.Scenes.CreateAll();
        UpdateTouch(pointer, TouchPhase.Ended, point);

        // If the server's response has just unlocked a button with OncePerDoubleClick while it was held down, releasing it does not click,
        // because the player has not seen the result yet.
        if (doubleClicks.IsBlocked(pointer.Target, point, DragThreshold)) pointer.ForgetClick();
        doubleClicks.Remember(pointer.Release(point), point);
        if (fingers.Remove(pointer.Id)) pointer.Move(Nowhere);
    }

    private Pointer? Find(int id) => id == MouseId ? mouse : fingers.GetValueOrDefault(id);

    private void UpdateTouch(Pointer pointer, TouchPhase phase, Vector2 point)
    {
        int index = touches.FindLastIndex(touch => touch.FingerId == pointer.Id);
        Touch touch = touches[index];

        // A tap within a single frame is listed twice, so that both its start and its end are visible.
        if (touch.Phase == TouchPhase.Began && phase == TouchPhase.Ended)
            touches.Add(new(pointer.Id, phase, point, point - touch.Position));
        else if (touch.Phase != TouchPhase.Began) touches[index] = new(pointer.Id, phase, point, touch.Delta + point - touch.Position);
    }

    private void AgeTouches()
    {
        touches.Clear();
        if (mouse.IsDown) touches.Add(new(MouseId, TouchPhase.Stationary, mouse.Position, Vector2.Zero));
        foreach (Pointer finger in fingers.Values) touches.Add(new(finger.Id, TouchPhase.Stationary, finger.Position, Vector2.Zero));
    }

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
