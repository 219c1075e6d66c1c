using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Lets the player choose a number by dragging a handle horizontally.</summary>
public class Slider : Selectable, IDragHandler
{
    private float current;

    public Signal<float> OnValueChanged { get; } = new();

    /// <summary>The filled part of the slider, from its left end to the handle.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>The handle, which moves within its parent.</summary>
    public RectTransform? Handle { get; set; }

    // Min, Max and WholeNumbers can change the slider's value. This raises no event, because the player has not chosen the new value.
    public float Min { get; set => Limit(ref field, value); }
    public float Max { get; set => Limit(ref field, value); } = 1;
    public bool WholeNumbers { get; set => Limit(ref field, value); }

    public float Value
    {
        get => current;
        set
        {
            float before = current;
            SetSilently(value);
            if (current != before) OnValueChanged.Invoke(current);
        }
    }

    private float Share => Max > Min ? (current - Min) / (Max - Min) : 0;

    public void SetSilently(float value)
    {
        if (float.IsNaN(value)) return;
        current = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
        Fill?.AnchorMax = Fill.AnchorMax with { X = Share };
        if (Handle is not null)
        {
            Handle.AnchorMin = Handle.AnchorMin with { X = Share };
            Handle.AnchorMax = Handle.AnchorMax with { X = Share };
        }
    }

    public override void OnPointerDown(PointerEvent? pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer is not null) OnDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        RectTransform rail = Handle?.Transform.Parent as RectTransform ?? RectTransform;
        Vector2 along = (pointer.PointIn(rail) - rail.Rect.Min) / rail.Rect.Size;
        if (IsInteractable) Value = float.Lerp(Min, Max, along.X);
    }

    protected override void OnShown()
    {
        base.OnShown();
        SetSilently(current);
    }

    private void Limit<T>(ref T slot, T value)
    {
        slot = value;
        SetSilently(current);
    }
}
