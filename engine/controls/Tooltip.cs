using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Shows a text about a control, such as its name or a description, when the mouse rests on it.</summary>
public sealed class Tooltip : Behaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    private const float Delay = 0.5f;
    private const float Margin = 12;

    private double showAt = double.PositiveInfinity;
    private RectTransform? shown;
    private bool isHovered;
    private bool isPressed;

    public string Text { get; set; } = "";

    /// <summary>Whether the tooltip appears below its control even if there is room above.</summary>
    public bool Below { get; set; }

    /// <summary>
    /// Whether the tooltip appears again after a click. Use this for images that players click to find out what they are.
    /// </summary>
    public bool StaysAfterPress { get; set; }

    /// <summary>Whether a long press also shows the tooltip, because a finger cannot rest on a control like a mouse.</summary>
    public bool AnswersHold { get; set; }

    /// <summary>Whether the last press was long enough to show the tooltip.</summary>
    public bool WasOpenedByPress { get; private set; }

    /// <summary>The template of the tooltip, with a label for the text.</summary>
    public RectTransform? Plate { get; set; }

    public void OnPointerEnter(PointerEvent? pointer)
    {
        isHovered = pointer?.PointerId == InputSystem.MouseId;
        if (isHovered) showAt = Stage.Clock.Real + Delay;
    }

    public void OnPointerExit(PointerEvent? pointer)
    {
        isHovered = false;
        Hide();
    }

    public void OnPointerDown(PointerEvent? pointer)
    {
        Hide();
        isPressed = true;
        WasOpenedByPress = false;
        if (AnswersHold) showAt = Stage.Clock.Real + Delay;
    }

    public void OnPointerUp(PointerEvent? pointer)
    {
        isPressed = false;

        // If the player drags the list that contains the control, the control moves away from the tooltip, so the tooltip is hidden.
        bool isDragged = pointer?.Dragging == true;
        if (!WasOpenedByPress || isDragged) Hide();
        if (StaysAfterPress && isHovered && !isDragged) showAt = Stage.Clock.Real + Delay;
    }

    protected override void OnHidden() => Hide();

    protected override void OnFrame()
    {
        if (Stage.Clock.Real < showAt || Text == "" || Plate is null || GetInParents<Canvas>()?.Root is not { } screen) return;

        // While the mouse stays where it was last clicked, another control may appear under it. The player has not pointed at that control.
        if (!StaysAfterPress && !isPressed && Stage.Input.MouseRests) return;

        Hide();
        WasOpenedByPress = isPressed;
        shown = Plate.Copy(screen.Transform);
        shown.GetInChildren<TextLabel>()?.Text = Text;

        Rect control = RectTransform.RectIn(screen.Transform);
        Rect area = screen.RectTransform.Rect.Grown(-shown.Rect.Size / 2 - new Vector2(Margin));
        float reach = (control.Height + shown.Rect.Height) / 2 + Margin;
        bool above = !Below && control.Center.Y + reach <= area.Max.Y;
        Vector2 place = control.Center + new Vector2(0, above ? reach : -reach);
        shown.LocalPosition = new(Vector2.Min(Vector2.Max(place, area.Min), area.Max), 0);
    }

    private void Hide()
    {
        shown?.Owner.Destroy();
        shown = null;
        showAt = double.PositiveInfinity;
    }
}
