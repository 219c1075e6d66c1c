using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>The state of a touch in the current frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger on the screen, or the mouse while its button is pressed.</summary>
public readonly record struct Touch(int FingerId, TouchPhase Phase, Vector2 Position, Vector2 Delta);

/// <summary>Tracks the mouse or one finger, and calls the handlers of the objects under it.</summary>
internal sealed class Pointer(InputSystem input, int id)
{
    private SceneObject? hit;
    private List<SceneObject> hovered = [];
    private SceneObject? pressed;
    private SceneObject? clickable;
    private SceneObject? draggable;
    private Vector2 pressPosition;

    public int Id => id;
    public Vector2 Position { get; private set; } = InputSystem.Nowhere;
    public bool IsDown { get; private set; }
    public bool IsDragging { get; private set; }

    /// <summary>Whether the pointer is still where it was last clicked. False after a drag.</summary>
    public bool Rests { get; private set; }

    /// <summary>The object that a press would reach now.</summary>
    public SceneObject? Target => Nearest<IPointerDownHandler>() ?? Nearest<IPointerUpHandler>() ?? Nearest<IPointerClickHandler>();

    public void Move(Vector2 position)
    {
        Vector2 delta = position - Position;
        Position = position;
        Rests &= Vector2.Distance(position, pressPosition) < input.DragThreshold;
        Hover();
        if (!IsDown || draggable is null) return;

        if (!IsDragging && Vector2.Distance(position, pressPosition) >= input.DragThreshold) BeginDrag(delta);
        if (IsDragging) Send<IDragHandler>(draggable, (handler, pointer) => handler.OnDrag(pointer), delta);
    }

    public void Press(Vector2 position)
    {
        Move(position);
        IsDown = true;
        pressPosition = position;
        draggable = Nearest<IDragHandler>();
        RemoveOutsideFocus();

        // If a finger touches a list that scrolls fast, it stops the list and does not click the row that happens to be there.
        if (draggable?.Get<ScrollView>()?.Stop() == true && id != InputSystem.MouseId)
        {
            BeginDrag(Vector2.Zero);
            return;
        }

        clickable = Nearest<IPointerClickHandler>();
        pressed = Target;
        Send<IPointerDownHandler>(pressed, (handler, pointer) => handler.OnPointerDown(pointer));
    }

    /// <summary>Prevents a click when the pointer is released.</summary>
    public void ForgetClick() => clickable = null;

    /// <summary>Turns the current press into a drag. Nothing is clicked when the pointer is released.</summary>
    public void Cancel()
    {
        if (!IsDragging) BeginDrag(Vector2.Zero);
        ForgetClick();
    }

    /// <returns>The object that was pressed, or null after a drag or if the pointer was released on another object.</returns>
    public SceneObject? Release(Vector2 position)
    {
        Move(position);
        SceneObject? tapped = !IsDragging && pressed == Target ? pressed : null;
        bool clicks = clickable is not null && clickable == Nearest<IPointerClickHandler>();
        Send<IPointerUpHandler>(pressed, (handler, pointer) => handler.OnPointerUp(pointer));
        if (clicks) Send<IPointerClickHandler>(clickable, (handler, pointer) => handler.OnPointerClick(pointer));
        if (IsDragging) Send<IEndDragHandler>(draggable, (handler, pointer) => handler.OnEndDrag(pointer));
        IsDown = false;
        Rests = !IsDragging;
        IsDragging = false;
        pressed = null;
        clickable = null;
        draggable = null;
        return tapped;
    }

    public void PressMenuButton(Vector2 position)
    {
        Move(position);
        RemoveOutsideFocus();
        Send<IMenuButtonHandler>(Nearest<IMenuButtonHandler>(), (handler, pointer) => handler.OnMenuButton(pointer));
    }

    public void Scroll(Vector2 notches) =>
        Send<IScrollHandler>(Nearest<IScrollHandler>(), (handler, pointer) => handler.OnScroll(pointer), notches);

    public void Hover()
    {
        SceneObject? top = input.HitTest(Position)?.Owner;
        if (top == hit) return;

        List<SceneObject> before = hovered;
        hit = top;
        hovered = [];
        for (Transform? each = top?.Transform; each is not null; each = each.Parent) hovered.Add(each.Owner);
        foreach (SceneObject left in before.Except(hovered))
            Send<IPointerExitHandler>(left, (handler, pointer) => handler.OnPointerExit(pointer));
        foreach (SceneObject entered in hovered.Except(before))
            Send<IPointerEnterHandler>(entered, (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    private static IEnumerable<T> Handlers<T>(SceneObject? target) =>
        target?.Components.Where(component => component is Behaviour { ActiveAndEnabled: true } && component.Exists()).OfType<T>() ?? [];

    private void RemoveOutsideFocus()
    {
        if (input.Focus is not Component focused || !hovered.Contains(focused.Owner)) input.Focus = null;
    }

    private void BeginDrag(Vector2 delta)
    {
        IsDragging = true;
        if (pressed != draggable)
        {
            Send<IPointerUpHandler>(pressed, (handler, pointer) => handler.OnPointerUp(pointer));
            pressed = null;
        }

        if (clickable != draggable) clickable = null;
        Send<IBeginDragHandler>(draggable, (handler, pointer) => handler.OnBeginDrag(pointer), delta);
    }

    private SceneObject? Nearest<T>() => hovered.Find(each => Handlers<T>(each).Any());

    private void Send<T>(SceneObject? target, Action<T, PointerEvent> call, Vector2 delta = default)
    {
        var pointer = new PointerEvent(id, Position) { Delta = delta, PressPosition = pressPosition, Dragging = IsDragging };

        // The handlers are copied to an array first, because a click that hides its own button must still reach the button's other
        // handlers.
        foreach (T handler in Handlers<T>(target).ToArray()) Log.RunSafely(handler, handler => call(handler, pointer));
    }
}
