using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Names a control that has no words, once the mouse has rested on it.</summary>
public sealed class Tooltip : Behaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    private const float Delay = 0.5f;
    private const float Margin = 12;

    private double showAt = double.PositiveInfinity;
    private RectTransform? shown;
    private bool isHovered;
    private bool isPressed;

    public string Text { get; set; } = "";

    /// <summary>Stands below its control, for one at the upper edge of what is looked at.</summary>
    public bool Below { get; set; }

    /// <summary>Comes back after a press, for a picture that is pressed to learn what it is.</summary>
    public bool StaysAfterPress { get; set; }

    /// <summary>Also shown by a press that is held: a finger cannot rest on a picture as a mouse does.</summary>
    public bool AnswersHold { get; set; }

    /// <summary>Whether the last press was held until the name stood there.</summary>
    public bool WasAsked { get; private set; }

    /// <summary>The template of the plate, with a label that sizes it.</summary>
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
        WasAsked = false;
        if (AnswersHold) showAt = Stage.Clock.Real + Delay;
    }

    public void OnPointerUp(PointerEvent? pointer)
    {
        isPressed = false;

        // A list that is dragged takes the picture along, and would leave the name behind.
        bool isDragged = pointer?.Dragging == true;
        if (!WasAsked || isDragged) Hide();
        if (StaysAfterPress && isHovered && !isDragged) showAt = Stage.Clock.Real + Delay;
    }

    protected override void OnHidden() => Hide();

    protected override void OnFrame()
    {
        if (Stage.Clock.Real < showAt || Text == "" || Plate is null || GetInParents<Canvas>()?.Root is not { } screen) return;

        // Whoever has pressed and looks on does not ask for the name of what has come to lie under his mouse.
        if (!StaysAfterPress && !isPressed && Stage.Input.MouseRests) return;

        Hide();
        WasAsked = isPressed;
        shown = Plate.Copy(screen.Transform);
        shown.GetInChildren<TextLabel>()?.Text = Text;

        Rect control = RectTransform.RectIn(screen.Transform);
        Rect room = screen.RectTransform.Rect.Grown(-shown.Rect.Size / 2 - new Vector2(Margin));
        float reach = (control.Height + shown.Rect.Height) / 2 + Margin;
        bool above = !Below && control.Center.Y + reach <= room.Max.Y;
        Vector2 place = control.Center + new Vector2(0, above ? reach : -reach);
        shown.LocalPosition = new(Vector2.Min(Vector2.Max(place, room.Min), room.Max), 0);
    }

    private void Hide()
    {
        shown?.Owner.Destroy();
        shown = null;
        showAt = double.PositiveInfinity;
    }
}
