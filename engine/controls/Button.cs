namespace Cinderlot.Engine.Ui;

/// <summary>
/// A control that can be clicked. While it is locked, it ignores clicks, but other click handlers of its object still get them.
/// </summary>
public class Button : Selectable, IPointerClickHandler
{
    /// <summary>Raised by a click. If code invokes it, the listeners run even while the button is locked.</summary>
    public Signal OnClick { get; } = new();

    /// <summary>
    /// Whether only the first click of a double click counts. Use this if the next click would buy something new that the player cannot
    /// have seen yet.
    /// </summary>
    public bool OncePerDoubleClick { get; set; }

    public virtual void OnPointerClick(PointerEvent? pointer)
    {
        if (IsInteractable) OnClick.Invoke();
    }

    protected override bool OnKey(KeyStroke stroke)
    {
        if (stroke.Key is not (Key.Return or Key.Space)) return false;
        OnPointerClick(null);
        return true;
    }
}
