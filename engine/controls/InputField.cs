using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>A text field with a caret, a selection and clipboard support.</summary>
public class InputField : Selectable, IDragHandler
{
    private const float BlinkSeconds = 0.53f;
    private const double DoubleClickSeconds = 0.5;

    private readonly TextEditor editor = new();
    private string textBefore = "";
    private double lastEdit;
    private double lastPress;
    private bool selectsAll;

    /// <summary>Creates a field that rejects characters that the label's fonts do not contain.</summary>
    public InputField() => editor.CanShow = letter => Label?.CanShow($"{letter}") != false;

    public Signal<string> OnValueChanged { get; } = new();

    /// <summary>Raised by the Return key in a field with a single line, before the focus is lost.</summary>
    public Signal<string> OnSubmit { get; } = new();

    /// <summary>
    /// Raised by the Escape key. Before that, a field with a single line restores the text that it had when it received the focus.
    /// </summary>
    public Signal<string> OnCancel { get; } = new();

    public Signal<string> OnFocusLost { get; } = new();

    /// <summary>Shows the text. The label fills a masked parent and moves within it to keep the caret visible.</summary>
    public TextLabel? Label { get; set; }

    /// <summary>How a text that is too long is shown while the field has no focus.</summary>
    public TextOverflow Overflow { get; set; } = TextOverflow.Overflow;

    /// <summary>The label that is shown while the text is empty.</summary>
    public TextLabel? Placeholder { get; set; }

    /// <summary>Shows the caret and the selection. It is on the label's object, or on a child with the same rectangle.</summary>
    public CaretGraphic? Caret { get; set; }

    public InputKind Kind
    {
        get => editor.Kind;
        set => editor.Kind = value;
    }

    /// <summary>
    /// The maximum number of characters, or 0 for no limit. Like <see cref="Kind"/>, it limits only what the player enters, not texts that
    /// are set in code.
    /// </summary>
    public int CharacterLimit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    [AllowNull]
    public string Text
    {
        get => editor.Text;
        set => Edit(() => editor.Reset(value ?? ""));
    }

    public bool IsFocused => Stage.Input.Focus == this;

    private protected override bool TakesText => true;

    public void SetSilently(string? text)
    {
        editor.Reset(text ?? "");
        ShowText();
    }

    public override void OnPointerDown(PointerEvent? pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable) return;

        // The first press on a number selects it, and so does a double click. Otherwise, the player would enter 12 if he types 2 into a
        // field with 1.
        double sinceLastPress = Stage.Clock.Real - lastPress;
        selectsAll = Kind is InputKind.Integer or InputKind.Decimal && (!IsFocused || sinceLastPress < DoubleClickSeconds);
        lastPress = Stage.Clock.Real;
        Select();
        if (selectsAll) Edit(editor.SelectAll);
        else if (pointer is not null) PlaceCaret(pointer, select: false);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        // The number stays selected if the mouse moves during the press that has selected it.
        if (IsFocused && !selectsAll) PlaceCaret(pointer, select: true);
    }

    protected override void OnShown()
    {
        base.OnShown();
        ShowText();
    }

    protected override void OnLateFrame()
    {
        if (IsFocused) ShowCaret();
    }

    protected override void OnText(string text) => Edit(() => editor.Insert(text));

    protected override bool OnKey(KeyStroke stroke)
    {
        switch (stroke.Key)
        {
            case >= Key.F1 and <= Key.F12: return false;
            case Key.Return when Kind == InputKind.Lines: OnText("\n"); break;
            case Key.Return or Key.Escape or Key.Tab:
                if (stroke.Key == Key.Return) OnSubmit.Invoke(Text);
                if (stroke.Key == Key.Escape)
                {
                    // Escape restores the old text only in fields with a single line. In other fields, the player could lose a long text by
                    // pressing a single key.
                    if (Kind != InputKind.Lines) Text = textBefore;
                    OnCancel.Invoke(Text);
                }

                if (IsFocused) Stage.Input.Focus = null;
                break;
            case Key.Up or Key.Down when Label is not null:
                SKPoint beside =
                    Label.Block.CaretAt(editor.Caret) + new SKPoint(0, stroke.Key == Key.Up ? -Label.LinePitch : Label.LinePitch);
                Edit(() => editor.MoveTo(Label.Block.IndexAt(beside), stroke.Shift));
                break;
            default: Edit(() => editor.Handle(stroke, Stage.Input.Clipboard)); break;
        }

        return true;
    }

    protected override void OnFocusChanged(bool focused)
    {
        editor.MoveTo(Text.Length);
        textBefore = Text;
        lastEdit = Stage.Clock.Real;
        if (!this.Exists()) return;

        ShowText();
        if (focused) return;

        Caret?.Show(null, []);
        Label?.Transform.Shift = Vector2.Zero;
        OnFocusLost.Invoke(Text);
    }

    private void PlaceCaret(PointerEvent pointer, bool select)
    {
        if (Label is not null) Edit(() => editor.MoveTo(Label.Block.IndexAt(pointer.PointIn(Label.Transform).ToSkia()), select));
    }

    private void Edit(Action change)
    {
        string before = Text;
        change();
        lastEdit = Stage.Clock.Real;
        ShowText();
        if (Text != before) OnValueChanged.Invoke(Text);
    }

    private void ShowText()
    {
        Placeholder?.Enabled = Text == "";
        if (Label is null) return;
        Label.ReadsTags = false;
        Label.AutoSize = false;
        Label.Wrap = Kind == InputKind.Lines;
        Label.Overflow = IsFocused ? TextOverflow.Overflow : Overflow;
        Label.Text = Text;
    }

    private void ShowCaret()
    {
        if (Label is null) return;
        SKPoint at = Label.Block.CaretAt(editor.Caret);
        SKRect box = Label.RectTransform.Rect.ToSkia();
        SKRect caret = SKRect.Create(at.X + 1, at.Y - Label.FontSize * 0.56f, 3, Label.FontSize * 1.12f);

        Vector2 least = new(box.Left - at.X, box.Top - caret.Top);
        Vector2 most = new(box.Right - caret.Right, box.Bottom - caret.Bottom);
        Label.Transform.Shift = Vector2.Min(Vector2.Min(Vector2.Max(Label.Transform.Shift, least), most), Vector2.Zero);

        bool lit = (int)((Stage.Clock.Real - lastEdit) / BlinkSeconds) % 2 == 0;
        (int start, int end) = editor.Selection;
        Caret?.Show(lit ? caret : null, start == end ? [] : [.. Label.Block.BoxesOf(start, end)]);
    }
}

/// <summary>Draws the caret and the selection of an input field.</summary>
public sealed class CaretGraphic : Graphic
{
    private const float SelectionAlpha = 0.3f;

    private SKRect? caret;
    private SKRect[] selection = [];

    protected internal override SKRect PaintBounds => selection.Aggregate(caret ?? selection.FirstOrDefault(), SKRect.Union);

    internal override bool MayOverflow => true;

    protected internal override void Paint(Painter painter)
    {
        foreach (SKRect box in selection)
            painter.Canvas.DrawRect(box, painter.Brush(painter.Tint.WithAlpha(painter.Tint.A * SelectionAlpha)));
        if (caret is { } bar) painter.Canvas.DrawRoundRect(bar, 1.5f, 1.5f, painter.Brush(painter.Tint));
    }

    internal void Show(SKRect? bar, SKRect[] boxes)
    {
        SetAndRepaint(ref caret, bar);
        if (!boxes.AsSpan().SequenceEqual(selection)) SetAndRepaint(ref selection, boxes);
    }
}
