using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>How a scroll view behaves at the ends of its content.</summary>
public enum ScrollMovement
{
    Elastic,
    Clamped,
    Unrestricted,
}

/// <summary>
/// Scrolls its content within the content's parent, the viewport. Supports dragging with inertia, the mouse wheel and scrollbars.
/// </summary>
public class ScrollView : Behaviour, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    private const float RestSpeed = 4;

    // The highest speed at which players can still aim at something in the moving content. It is about a tenth of the screen's width
    // per second.
    private const float FastestToAimAt = 100;

    private const float WheelGlideSeconds = 0.05f;

    private Vector2 dragOrigin;
    private Vector2 wheelDistance;
    private Vector2 lastPosition;
    private Vector2 lastNormalized = new(float.NaN);
    private bool isDragged;
    private (Vector2 Position, long UntilFrame) requested = (new(float.NaN), -1);

    public Signal<Vector2> OnValueChanged { get; } = new();
    public RectTransform? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; }

    /// <summary>Whether content that is smaller than the viewport is at the bottom instead of the top.</summary>
    public bool RestsBelow { get; set; }

    /// <summary>The time in seconds in which content that was dragged beyond its end springs back most of the way.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool Inertia { get; set; } = true;

    /// <summary>The share of the speed that is left one second after the player has released the content.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>The distance for each step of the mouse wheel.</summary>
    public float Sensitivity { get; set; } = 160;

    public Scrollbar? HorizontalBar { get; set => Connect(ref field, value, ScrollSideways); }
    public Scrollbar? VerticalBar { get; set => Connect(ref field, value, ScrollUpOrDown); }

    /// <summary>Whether a scrollbar is hidden while all of the content is visible.</summary>
    public bool HidesBars { get; set; } = true;

    /// <summary>The width that the viewport leaves free for the vertical scrollbar while the scrollbar is visible.</summary>
    public float BarGutter { get; set; }

    [SetByCode]
    public Vector2 Velocity { get; set; }

    public RectTransform Viewport => Content?.Parent as RectTransform ?? RectTransform;

    /// <summary>The horizontal position: 0 is the left end, 1 the right one.</summary>
    [SetByCode]
    public float HorizontalNormalizedPosition
    {
        get => Normalized(Axis.Horizontal);
        set => SetNormalizedPosition(value, Axis.Horizontal);
    }

    /// <summary>The vertical position: 0 is the bottom, 1 the top.</summary>
    [SetByCode]
    public float VerticalNormalizedPosition
    {
        get => Normalized(Axis.Vertical);
        set => SetNormalizedPosition(value, Axis.Vertical);
    }

    private Vector2 FreeAxes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private Rect ContentBox =>
        new(Content!.LocalPosition.XY() + Content.Rect.Min * Content.LocalScale.XY(), Content.Rect.Size * Content.LocalScale.XY());

    private Vector2 Hidden => Vector2.Max(Vector2.Zero, ContentBox.Size - Viewport.Rect.Size);

    /// <summary>
    /// How far the content is from its lower left end. Content that is smaller than the viewport is measured from its resting position.
    /// </summary>
    private Vector2 Scrolled => new(
        Viewport.Rect.Min.X - ContentBox.Min.X,
        RestsBelow ? Viewport.Rect.Min.Y - ContentBox.Min.Y : Viewport.Rect.Max.Y - ContentBox.Max.Y + Hidden.Y);

    /// <summary>
    /// Scrolls just as far as necessary to show a part of the content. If the part is too large, its upper left corner is shown.
    /// </summary>
    /// <param name="part">An object in the content.</param>
    /// <param name="box">The area to show, in the coordinates of the part. If null, this is the whole part.</param>
    public void Reveal(RectTransform part, Rect? box = null)
    {
        if (Content is null) return;

        Rect target = box ?? part.Rect;
        Rect sight = Viewport.Rect;
        Rect place = Rect.FromCorners(PlaceOf(target.Min), PlaceOf(target.Max));
        Vector2 low = sight.Min - place.Min;
        Vector2 high = sight.Max - place.Max;
        var distance = new Vector2(
            low.X > 0 ? low.X : Math.Min(0, Math.Max(high.X, low.X)), high.Y < 0 ? high.Y : Math.Max(0, Math.Min(low.Y, high.Y)));
        Vector2 scrolled = Scrolled - distance;
        if (Horizontal && distance.X != 0 && Hidden.X > 0) HorizontalNormalizedPosition = Math.Clamp(scrolled.X / Hidden.X, 0, 1);
        if (Vertical && distance.Y != 0 && Hidden.Y > 0) VerticalNormalizedPosition = Math.Clamp(scrolled.Y / Hidden.Y, 0, 1);

        Vector2 PlaceOf(Vector2 point) => Viewport.PointToLocal(part.PointToWorld(new(point, 0))).XY();
    }

    /// <summary>Stops all movement. Returns whether the content moved too fast for the player to aim at anything in it.</summary>
    internal bool Stop()
    {
        bool wasFast = Velocity.Length() > FastestToAimAt;
        Velocity = wheelDistance = Vector2.Zero;
        return wasFast;
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (Content is null) return;
        isDragged = true;
        wheelDistance = Vector2.Zero;
        requested.UntilFrame = -1;
        dragOrigin = pointer.PointIn(Viewport) - Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragged || Content is null) return;
        Vector2 distance = (pointer.PointIn(Viewport) - dragOrigin - Content.AnchoredPosition) * FreeAxes;
        Vector2 back = DistanceBack(distance);

        // Beyond an end, the content follows the pointer less and less.
        Vector2 resistance = Movement == ScrollMovement.Elastic
            ? back / (new Vector2(2) + Vector2.Abs(back) / Viewport.Rect.Size * 2)
            : Vector2.Zero;
        MoveBy(distance + back - resistance);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => isDragged = false;

    public virtual void OnScroll(PointerEvent pointer)
    {
        Velocity = Vector2.Zero;
        requested.UntilFrame = -1;
        wheelDistance += (Vertical ? -pointer.Delta : new Vector2(pointer.Delta.Y - pointer.Delta.X, 0)) * Sensitivity * FreeAxes;
    }

    /// <summary>Moves the content. Dragging, the mouse wheel, scrollbars and code all use this method.</summary>
    protected virtual void SetContentPosition(Vector2 position) => Content?.AnchoredPosition = position;

    protected virtual void SetNormalizedPosition(float value, Axis axis)
    {
        // Repeat the requested position for two frames. If bindings add rows in this time, the list still ends up at this position, for
        // example at its end.
        Vector2 earlier = requested.UntilFrame >= Stage.Clock.Frame ? requested.Position : new(float.NaN);
        requested = (earlier.With(axis, value), Stage.Clock.Frame + 2);
        Velocity = Velocity.With(axis, 0);
        wheelDistance = wheelDistance.With(axis, 0);
        MoveTo(value, axis);
    }

    protected override void OnHidden()
    {
        isDragged = false;
        Velocity = Vector2.Zero;
        wheelDistance = Vector2.Zero;
    }

    protected override void OnLateFrame()
    {
        if (Content is null) return;
        float seconds = Stage.Clock.RealDelta;
        if (requested.UntilFrame >= Stage.Clock.Frame)
        {
            MoveTo(requested.Position.X, Axis.Horizontal);
            MoveTo(requested.Position.Y, Axis.Vertical);
        }
        else if (seconds > 0 && isDragged)
        {
            Velocity = Inertia
                ? Vector2.Lerp(Velocity, (Content.AnchoredPosition - lastPosition) / seconds, Math.Min(1, seconds * 20))
                : default;
        }
        else
        {
            Glide(seconds);
        }

        lastPosition = Content.AnchoredPosition;
        Report();
    }

    private static void Connect(ref Scrollbar? slot, Scrollbar? bar, Action<float> scroll)
    {
        slot?.Requested -= scroll;
        slot = bar;
        slot?.Requested += scroll;
    }

    private void ScrollSideways(float value) => SetNormalizedPosition(value, Axis.Horizontal);

    private void ScrollUpOrDown(float value) => SetNormalizedPosition(value, Axis.Vertical);

    private void MoveBy(Vector2 distance)
    {
        if (distance != Vector2.Zero) SetContentPosition(Content!.AnchoredPosition + distance);
    }

    private void MoveTo(float normalized, Axis axis)
    {
        if (Content is not null && !float.IsNaN(normalized))
            MoveBy(Vector2.Zero.With(axis, (Scrolled - Hidden * normalized).Along(axis)));
    }

    private float Normalized(Axis axis) =>
        Content is not null && Hidden.Along(axis) > 0.01f ? Scrolled.Along(axis) / Hidden.Along(axis) : axis == Axis.Vertical ? 1 : 0;

    /// <summary>
    /// Returns how far the content must move back if the given movement would take it beyond the scroll limits. Zero within the limits.
    /// </summary>
    private Vector2 DistanceBack(Vector2 distance)
    {
        Vector2 scrolled = Scrolled - distance;
        return Movement == ScrollMovement.Unrestricted ? default : (scrolled - Vector2.Clamp(scrolled, Vector2.Zero, Hidden)) * FreeAxes;
    }

    private void Glide(float seconds)
    {
        Vector2 step = wheelDistance.Length() < 1 ? wheelDistance : wheelDistance * (1 - MathF.Exp(-seconds / WheelGlideSeconds));
        if (step != Vector2.Zero) MoveBy(step + DistanceBack(step));
        wheelDistance -= step;

        Velocity = Velocity.Length() < RestSpeed ? default : Velocity * MathF.Pow(Deceleration, seconds);
        Vector2 distance = Velocity * FreeAxes * seconds;
        Vector2 back = DistanceBack(distance);
        if (back.Length() > 0.01f)
        {
            bool springs = Movement == ScrollMovement.Elastic && back.Length() > 0.5f;
            float left = springs ? MathF.Exp(-seconds / Elasticity) : 0;
            distance += back * (1 - left);
            Velocity *= new Vector2(back.X == 0 ? 1 : left * left * left, back.Y == 0 ? 1 : left * left * left);
        }

        MoveBy(distance);
    }

    private void Report()
    {
        var normalized = new Vector2(HorizontalNormalizedPosition, VerticalNormalizedPosition);
        ShowOn(HorizontalBar, Axis.Horizontal);
        ShowOn(VerticalBar, Axis.Vertical);
        if (normalized == lastNormalized) return;

        bool isFirst = float.IsNaN(lastNormalized.X);
        lastNormalized = normalized;
        if (!isFirst) OnValueChanged.Invoke(normalized);
    }

    private void LeaveRoom(float width)
    {
        RectTransform viewport = Viewport;
        if (viewport.SizeDelta.X == -width) return;

        viewport.SizeDelta = viewport.SizeDelta with { X = -width };
        viewport.AnchoredPosition = viewport.AnchoredPosition with { X = -width * viewport.Pivot.X };
    }

    private void ShowOn(Scrollbar? bar, Axis axis)
    {
        if (bar is null) return;
        float seen = Viewport.Rect.Size.Along(axis);
        float hidden = Hidden.Along(axis);
        if (HidesBars) bar.Owner.SetActive(hidden > 0.01f);
        if (axis == Axis.Vertical && BarGutter > 0) LeaveRoom(hidden > 0.01f ? BarGutter : 0);
        bar.Size = seen > 0 ? seen / (seen + hidden) : 1;
        bar.Follow(Normalized(axis));
    }
}
