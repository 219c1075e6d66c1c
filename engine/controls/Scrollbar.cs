using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Shows and changes the position in a list with a handle on a rail. The position is 1 at the top or at the right end.</summary>
public class Scrollbar : Selectable, IDragHandler
{
    private const float ShortestHandle = 48;

    private float current = 1;
    private float grip;

    /// <summary>
    /// Raised whenever the position is set. Also raised if the position stays the same, because the list may have grown and must then
    /// scroll.
    /// </summary>
    internal event Action<float>? Requested;

    public Signal<float> OnValueChanged { get; } = new();
    public Axis Axis { get; set; } = Axis.Vertical;

    /// <summary>The handle, which moves within its parent.</summary>
    public RectTransform? Handle { get; set; }

    /// <summary>The visible share of the list.</summary>
    public float Size
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            PlaceHandle();
        }
    } = 0.2f;

    public float Value
    {
        get => current;
        set
        {
            Follow(value);
            Requested?.Invoke(current);
        }
    }

    private RectTransform Rail => Handle?.Transform.Parent as RectTransform ?? RectTransform;
    private float HandleShare => Math.Min(1, Math.Max(Size, ShortestHandle / Math.Max(1, Rail.Rect.Size.Along(Axis))));

    public override void OnPointerDown(PointerEvent? pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer is null) return;

        // While the player drags the handle, it keeps its distance from the pointer. A press beside the handle first moves the handle's
        // centre to the pointer.
        grip = ShareAt(pointer) - current * (1 - HandleShare);
        if (grip < 0 || grip > HandleShare) grip = HandleShare / 2;
        OnDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsInteractable && HandleShare < 1) Value = (ShareAt(pointer) - grip) / (1 - HandleShare);
    }

    /// <summary>Shows the current position of the list without moving it.</summary>
    internal void Follow(float value)
    {
        float before = current;
        if (!float.IsNaN(value)) current = Math.Clamp(value, 0, 1);
        PlaceHandle();
        if (current != before) OnValueChanged.Invoke(current);
    }

    private float ShareAt(PointerEvent pointer) => ((pointer.PointIn(Rail) - Rail.Rect.Min) / Rail.Rect.Size).Along(Axis);

    private void PlaceHandle()
    {
        if (Handle is null) return;
        float start = current * (1 - HandleShare);
        Handle.AnchorMin = Vector2.Zero.With(Axis, start);
        Handle.AnchorMax = Vector2.One.With(Axis, start + HandleShare);
    }
}
