namespace Cinderlot.Engine.Ui;

/// <summary>
/// A control that is clicked. A locked one stays silent, but the other click handlers of its object still hear the click.
/// </summary>
public class Button : Selectable, IPointerClickHandler
{
    /// <summary>Invoking it from code runs the listeners even while the button is locked.</summary>
    public Signal OnClick { get; } = new();

    /// <summary>
    /// Takes only the first press of a double click. For a button whose next press buys something new, which nobody can have seen by then.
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
